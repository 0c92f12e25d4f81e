#pragma once

#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// Dumps the minced meat onto the board, and presses it into a patty. Each reading of its swipe takes the next one.
class IPressCutlet : public Gameplays::Swipe::ISwipeable {
 public:
  virtual engine::Ref<engine::SceneObject> ProcessedCutlet() const = 0;
  /// As one heap, or as the lump that meat balls are made of.
  virtual void DumpMeat(bool isMeatBall) = 0;
  /// The heap that can be pressed takes the place of the one that fell.
  virtual void ShowMeat() = 0;
  /// Calls back when the ring has landed. The swipes start over.
  virtual void ShowRing(engine::Action<> callback) = 0;
  virtual void ShowPress() = 0;
  virtual void PlayPressAnimation(engine::Action<> callback) = 0;
  /// Press and ring leave, and the patty springs up.
  virtual void CompletePress() = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
