/*
 * Turns zoom factors and move deltas into the real camera's field of view, position and rotation.
 * A zoom sets the field of view first, because the borders and the rotation are both worked out
 * from it, and then makes a move of zero to bring the camera back inside. A timed zoom takes the
 * same way, step by step, as a series of factors.
 */
#include "village/camera/village_virtual_camera_controller.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/tween/tween.h"

namespace Village {

using engine::vec3;

REFLECT(VillageVirtualCameraController, VillageCameraSimpleController)

void VillageVirtualCameraController::UpdateCameraZoom(float multiplier) {
  const float fov = _camera->FieldOfView();
  // The first step since the flag was cleared chooses the blend target; later steps keep it, even
  // if they cross the default range again.
  if (!std::exchange(_stateChangeRestrict, true)) _lerpSettings = GetLerpSettings(UpdateZoomUnclamped(fov, multiplier));
  _camera->SetFieldOfView(UpdateZoomClamped(fov, multiplier));
  UpdateCameraPositionAndRotation();
}

void VillageVirtualCameraController::UpdateCameraZoom(float targetFOV, float time) {
  _blockAnyInput = true;
  const auto get = [this] { return _camera->FieldOfView(); };
  const auto set = [this](float fov) { UpdateZoomInternal(fov); };
  const auto done = [this] {
    _blockAnyInput = _wasOutsideMagnetZone = false;
    _currentDepthSize = RecalculateCuttentDepthSize();
  };
  engine::Tween::Value(this, get, set, targetFOV, time).OnComplete({this, done});
}

void VillageVirtualCameraController::UpdateZoomInternal(float newFov) {
  // The factor that leads to newFov before any clamping: from 40 to 30 it is 0.75.
  UpdateCameraZoom(newFov / _camera->FieldOfView());
}

const VillageCameraSettings* VillageVirtualCameraController::GetLerpSettings(float unclampedZoom) const {
  // Both comparisons are strict, so a value right at an end of the default range blends towards
  // nothing.
  if (unclampedZoom > _defaultCameraSettings.DefaultFov) return &_overviewCameraSettings;
  if (unclampedZoom < _defaultCameraSettings.ZoomMinFOV()) return &_zoommedCameraSettings;
  return nullptr;
}

void VillageVirtualCameraController::UpdateCameraPositionAndRotation() {
  ApplyPositionAndRotation(_camera->Owner()->Position());
  MoveCameraByZero();
}

vec3 VillageVirtualCameraController::CalculateNewPosition(const vec3& delta) const {
  return CheckBorders(_camera->Owner()->Position() + delta, AdditionalMoveDelta(),
                      GetLerpValue(_camera->FieldOfView()));
}

void VillageVirtualCameraController::ApplyPositionAndRotation(const vec3& position) {
  _camera->Owner()->SetPosition(position);
  _camera->Owner()->SetEulerAngles(GetNewRotationSettings(position, GetLerpValue(_camera->FieldOfView())));
}

}  // namespace Village
