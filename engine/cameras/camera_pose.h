#pragma once

#include "engine/core/math.h"

namespace engine {

/// Where a camera stands, which way it looks, and how much it sees.
struct CameraPose {
  static constexpr float kNoSubject = 30;  // metres: as good as a view of the whole village

  vec3 position{0};
  quat rotation{1, 0, 0, 0};
  float fieldOfView = 40;              // degrees, from the lower edge to the upper one
  float subjectDistance = kNoSubject;  // metres to what the shot is about
};

/// Interpolates two poses. Between two level cameras the horizon stays level.
CameraPose Mix(const CameraPose& from, const CameraPose& to, float weight);

/// Exponential damping: the fraction of a distance covered within `seconds`, when 99 % takes `damping` seconds.
float DampingFraction(float damping, float seconds);

}  // namespace engine
