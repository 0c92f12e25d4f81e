#pragma once

#include <vector>

#include "engine/data/enumeration.h"
#include "engine/tween/sequence.h"
#include "gameplays/tutorial/tutorial_layer.h"

namespace Gameplays {

/// How a thing wiggles: with a little hop, rocking like a knife in its cut, or turning as it lies seen from above.
ENUM(ShakeTweenID, Default = 0, Knife = 1, ColoringFromTop = 2)

struct ShakeTutorialLayerSettings : AbstractTutorialSettings {
  REFLECTED_RECORD(ShakeTutorialLayerSettings)
  static constexpr const char* ShakeObjectName = "TutorialShake";

  ShakeTutorialLayerSettings() = default;
  /// Hangs all children of each object under a carrier named ShakeObjectName; those that come later follow before the
  /// next wiggle. Only the carrier wiggles, so the object stays where the game puts it; what is to be seen wiggling
  /// must be on its children.
  ShakeTutorialLayerSettings(const std::vector<engine::Ref<engine::SceneObject>>& animationObjects, float shakePower,
                             Gameplays::ShakeTweenID shakeTweenId = Gameplays::ShakeTweenID::Default);

  std::vector<engine::Ref<engine::SceneObject>> AnimationObjects;  // the carriers
  Gameplays::ShakeTweenID ShakeTweenID = Gameplays::ShakeTweenID::Default;
  float ShakePower = 1;  // 1 hops by 2 cm and tilts by 2 degrees
};

namespace ShakeTweenLibrary {

engine::Tween Default(const engine::Ref<engine::SceneObject>& carrier, float power);
engine::Tween Knife(const engine::Ref<engine::SceneObject>& carrier, float power);
engine::Tween ColoringFromTop(const engine::Ref<engine::SceneObject>& carrier, float power);

using Maker = engine::Tween (*)(const engine::Ref<engine::SceneObject>& carrier, float power);
Maker Get(ShakeTweenID id);

}  // namespace ShakeTweenLibrary

/// Wiggles the things that the child should touch, one after another, again and again.
class ShakeTutorialLayer : public AbstractTutorialLayer<ShakeTutorialLayerSettings> {
  REFLECTED(ShakeTutorialLayer)
 public:
  static constexpr float TimeToShow = 0.5f;
  static constexpr float DelayBetweenAnimations = 1;
  static constexpr float TimeToComeDown = 0.15f;              // from a hop that a touch has ended
  static constexpr std::size_t MaxAnimationObjectsCount = 4;  // more take turns by halves

  /// A wiggle that plays ends with its settings.
  void ResetSettings() override;
  void Forget(const engine::SceneObject& thing) override;

 protected:
  float WaitBeforeHint() const override { return TimeToShow; }
  bool AvailableToShow() const override { return !_settings->AnimationObjects.empty(); }
  void ActivateInner() override;
  void DeactivateInner() override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> ChooseObjects() const;

  engine::Sequence _shakeSequence;
  std::vector<engine::Ref<engine::SceneObject>> _shaking;  // in this round; newer settings may not list them
  bool _firstHalf = true;
};

}  // namespace Gameplays
