#pragma once

#include "village/camera/village_camera_simple_controller.h"

namespace Village {

/// Applies the child's gestures to the real camera. While a virtual camera is on, the brain overrules it: a flight ends
/// at the scene's start pose and switches its last shot off.
class VillageVirtualCameraController : public VillageCameraSimpleController {
  REFLECTED(VillageVirtualCameraController)
 public:
  void UpdateCameraZoom(float multiplier) override;
  /// Fingers are ignored meanwhile.
  void UpdateCameraZoom(float targetFOV, float time) override;
  void MoveCameraByDelta(const engine::vec3& delta) override { ApplyPositionAndRotation(CalculateNewPosition(delta)); }
  void MoveCameraByZero() override { MoveCameraByDelta(engine::vec3(0)); }

 private:
  void UpdateZoomInternal(float newFov);
  void UpdateCameraPositionAndRotation();
  engine::vec3 CalculateNewPosition(const engine::vec3& delta) const;
  void ApplyPositionAndRotation(const engine::vec3& position);
  /// None inside the default range.
  const VillageCameraSettings* GetLerpSettings(float unclampedZoom) const;
};

}  // namespace Village
