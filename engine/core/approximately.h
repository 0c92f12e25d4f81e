#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

/// Whether two floats are equal but for rounding.
inline bool Approximately(float a, float b) {
  const float tolerance = 1e-6f * std::max(std::abs(a), std::abs(b));
  // The first holds also where subnormals are flushed to zero.
  return a == b || std::abs(a - b) < std::max(tolerance, 8 * std::numeric_limits<float>::denorm_min());
}

}  // namespace engine
