#pragma once

#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// A lump of minced meat that is split by a swipe; each half is then rolled into a ball, the left one first.
class IMeatBalls : public Gameplays::Swipe::ISwipeable {
 public:
  /// Stands at the half that is being rolled.
  virtual engine::Ref<engine::SceneObject> CameraFocusWp() const = 0;
  virtual void Init(engine::Ref<engine::SceneObject> productWp) = 0;
  virtual void PlayShake() = 0;
  /// The halves move apart.
  virtual void MeatBallsReaction(engine::Action<> onCompleteCallback) = 0;
  virtual engine::Ref<engine::SceneObject> GetCurrentTipWp() const = 0;
  /// On to the right half.
  virtual void IncreaseProductNumber() = 0;
  virtual void PlayProgressSfx() = 0;
  virtual void StopProgressSfx() = 0;
  /// How round the current half is, from 0 to 1.
  virtual void SetProductState(float value) = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
