/*
 * Moves the camera part of the way to its place beside the followed object, damped separately on
 * each axis.
 */
#include "engine/cameras/camera_follow.h"

#include "engine/cameras/camera_pose.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(CameraBody, Component)
REFLECT(CameraFollow, CameraBody, _offset, _damping, _axes)

vec3 CameraFollow::Move(const vec3& from, const SceneObject* follow, float seconds) {
  if (!follow) return from;
  const quat axes = _axes == Axes::Target ? follow->Rotation() : quat(1, 0, 0, 0);
  // Offset and damping apply in the chosen axes, so the way is turned into them here and back
  // below.
  vec3 way = glm::conjugate(axes) * (follow->Position() - from) + _offset;
  for (int axis = 0; axis < 3; ++axis) way[axis] *= DampingFraction(_damping[axis], seconds);
  return from + axes * way;
}

}  // namespace engine
