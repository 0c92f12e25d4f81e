#pragma once

#include <span>
#include <vector>

#include "engine/cameras/camera_pose.h"

namespace engine {

class SceneObject;

/// Points in the world whose convex hull holds what an object and all below it show now. Particles and trails fly too
/// far to count.
std::vector<vec3> VisibleExtent(const SceneObject& object);

/// The pose from which the points lie in the middle of the picture and fill `share` of its width or of its height,
/// whichever they reach first.
CameraPose FrameSubject(std::span<const vec3> points, const quat& rotation, float fieldOfView, float aspect,
                        float share);

}  // namespace engine
