#pragma once

#include <vector>

#include "engine/cameras/virtual_camera.h"

namespace Kitchen {

using VirtualCameras = std::vector<engine::Ref<engine::VirtualCamera>>;

/// Lets all shots of a step keep up with what the step is about.
inline void FollowWith(const VirtualCameras& cameras, const engine::Ref<engine::SceneObject>& target) {
  for (const auto& camera : cameras) camera->SetFollow(target.Get());
}

}  // namespace Kitchen
