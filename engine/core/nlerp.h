#pragma once

#include <algorithm>

#include "engine/core/math.h"

namespace engine {

/// Normalised linear interpolation, the short way round. The share is clamped to 0..1.
inline quat Nlerp(const quat& from, const quat& to, float share) {
  return glm::normalize(glm::lerp(from, glm::dot(from, to) < 0 ? -to : to, std::clamp(share, 0.0f, 1.0f)));
}

}  // namespace engine
