#pragma once

#include "engine/cameras/camera_body.h"
#include "engine/data/enumeration.h"

namespace engine {

/// Keeps a virtual camera at a distance from what it follows.
class CameraFollow : public CameraBody {
  REFLECTED(CameraFollow)
 public:
  ENUM_IN_CLASS(Axes, World, Target)

  /// Seconds, for each axis, until the camera has caught up but for a hundredth; 0 holds it tight.
  const vec3& Damping() const { return _damping; }
  void SetDamping(const vec3& seconds) { _damping = seconds; }
  const vec3& Offset() const { return _offset; }
  void SetOffset(const vec3& offset) { _offset = offset; }

  vec3 Move(const vec3& from, const SceneObject* follow, float seconds) override;

 private:
  vec3 _offset{0, 0.3f, -0.6f};
  vec3 _damping{1};
  Axes _axes = Axes::World;  // Target: the offset turns with what is followed
};

}  // namespace engine
