#pragma once

#include "engine/core/math.h"

namespace engine {

/// Where a camera stands, which way it looks, and how much it sees.
struct CameraPose {
  vec3 position{0};
  quat rotation{1, 0, 0, 0};
  float fieldOfView = 40;  // degrees, from the lower edge to the upper one
};

/// The pose after a part of the way. Between two level cameras the horizon stays level.
CameraPose Mix(const CameraPose& from, const CameraPose& to, float way);

/// The share of a distance that is covered within `seconds`, when all but a hundredth is covered within `damping`.
float DampedShare(float damping, float seconds);

}  // namespace engine
