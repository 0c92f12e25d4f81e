/*
 * Puts the camera straight onto its point of the spline, undamped; without a path it stays put.
 */
#include "engine/cameras/camera_dolly.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(CameraDolly, CameraBody, _path, _position, SetPathPosition)

vec3 CameraDolly::Move(const vec3& from, const SceneObject*, float) {
  return _path ? _path->Line().At(_position) : from;
}

}  // namespace engine
