/*
 * Keeps track of the live camera behavior and passes each new default blend to the camera brain.
 */
#include "gameplays/camera/main_camera_controller.h"

#include "engine/cameras/camera_brain.h"
#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/virtual_camera_behaviors.h"

namespace Kitchen {

REFLECT(MainCameraController, Component, _brain)
REFLECT(SetCameraTargetWithOffset, Component, _lookAtWp, _camera)

void MainCameraController::SetCurrentCameraBehavior(AbstractVirtualCameraBehavior* behavior) {
  _currentCameraBehavior = behavior;
}

void MainCameraController::SetBrainBlendDefinition(const engine::CameraBlend& blend) {
  _brain->SetDefaultBlend(blend);
  // Listeners hear of the style only once the brain has the blend.
  OnBrainBlendDefinitionUpdated(blend.style);
}

}  // namespace Kitchen
