#pragma once

#include "engine/data/enumeration.h"
#include "gameplays/tutorial/tutorial_layer.h"

namespace App {
class SceneCameras;
}
namespace Kitchen::Mascot {
class Mascot;
}

namespace Gameplays {

/// To which side of the picture the mascot points.
ENUM(MaskotTutorialLayerAction, None = 0, ShowToLeft = 1, ShowToRight = 2)

struct MaskotTutorialLayerSettings : AbstractTutorialSettings {
  REFLECTED_RECORD(MaskotTutorialLayerSettings)
  MaskotTutorialLayerSettings() = default;
  MaskotTutorialLayerSettings(engine::Ref<engine::SceneObject> maskotWP, MaskotTutorialLayerAction maskotAction)
      : _maskotWP(maskotWP), _maskotAction(maskotAction) {}

  engine::SceneObject* MaskotWP() const { return _maskotWP.Get(); }
  MaskotTutorialLayerAction MaskotAction() const { return _maskotAction; }

 private:
  engine::Ref<engine::SceneObject> _maskotWP;  // where it stands; its scale is the mascot's
  MaskotTutorialLayerAction _maskotAction = MaskotTutorialLayerAction::None;
};

/// Brings the mascot, who points at what to touch, when the wiggling has not helped.
class MaskotTutorialLayer : public AbstractTutorialLayer<MaskotTutorialLayerSettings> {
  REFLECTED(MaskotTutorialLayer)
 public:
  static constexpr float TimeToShowMaskot = 3.5f;

 protected:
  float WaitBeforeHint() const override { return TimeToShowMaskot; }
  bool AvailableToShow() const override;
  void ActivateInner() override;
  void DeactivateInner() override;

 private:
  engine::Injected<Kitchen::Mascot::Mascot> _mascot;
  engine::Injected<App::SceneCameras> _sceneCameras;
};

}  // namespace Gameplays
