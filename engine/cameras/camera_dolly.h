#pragma once

#include "engine/cameras/camera_body.h"
#include "engine/splines/spline.h"

namespace engine {

/// Lets a virtual camera ride along a spline.
class CameraDolly : public CameraBody {
  REFLECTED(CameraDolly)
 public:
  /// From 0 at the spline's start to 1 at its end.
  void SetPathPosition(float position) { _position = position; }

  vec3 Move(const vec3& from, const SceneObject* follow, float seconds) override;

 private:
  Ref<Spline> _path;
  float _position = 0;
};

}  // namespace engine
