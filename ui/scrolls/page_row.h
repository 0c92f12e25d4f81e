#pragma once

#include <cmath>
#include <vector>

#include "engine/objects/scene_object.h"

namespace UI {

/// Where a page stands in a row of them, in hundredths of a unit.
inline float PagePlace(std::size_t page, float offset) {
  return std::nearbyint(offset * static_cast<float>(page) * 100) / 100;
}

inline void PlacePagesAlongX(const std::vector<engine::Ref<engine::SceneObject>>& pages, float offset) {
  for (std::size_t i = 0; i < pages.size(); ++i) {
    const engine::vec3& place = pages[i]->LocalPosition();
    pages[i]->SetLocalPosition({PagePlace(i, offset), place.y, place.z});
  }
}

}  // namespace UI
