/*
 * Acts out the mascot hint: places the mascot at the object from the settings, turns it to the
 * main camera and makes it point left or right, until an interrupt hides it.
 */
#include "gameplays/tutorial/maskot_tutorial_layer.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "gameplays/mascot/mascot.h"

namespace Gameplays {

REFLECT(MaskotTutorialLayerSettings, void, _maskotWP, _maskotAction)
REFLECT(MaskotTutorialLayer, engine::Service, _mascot, _sceneCameras)

bool MaskotTutorialLayer::AvailableToShow() const {
  // The base's Update asks this right before ActivateInner, which can therefore use the object and
  // the action without checking them.
  return _settings->MaskotWP() && _settings->MaskotAction() != MaskotTutorialLayerAction::None;
}

void MaskotTutorialLayer::ActivateInner() {
  using Kitchen::Mascot::StateId;
  const MaskotTutorialLayerAction action = _settings->MaskotAction();
  _mascot->ShowOnWp(_settings->MaskotWP());
  _mascot->LookAt(_sceneCameras->MainCamera().Camera()->Owner());
  _mascot->SwitchState(action == MaskotTutorialLayerAction::ShowToLeft    ? StateId::ShowOnLeftItem
                       : action == MaskotTutorialLayerAction::ShowToRight ? StateId::ShowOnRightItem
                                                                          : StateId::Idle);
}

void MaskotTutorialLayer::DeactivateInner() {
  _mascot->Hide();
}

}  // namespace Gameplays
