#pragma once

#include <vector>

#include "engine/core/hermite.h"

namespace engine {

/// A centripetal Catmull-Rom spline through some points, parameterized by arc length. Being centripetal, it makes no
/// loops where two points lie close together.
class SplineLine {
 public:
  SplineLine() = default;
  explicit SplineLine(const std::vector<vec3>& points);

  float Length() const { return _lengths.empty() ? 0 : _lengths.back(); }
  /// The point at a fraction of the length, from 0 to 1.
  vec3 At(float fraction) const;
  /// The unit tangent there.
  vec3 Direction(float fraction) const;

 private:
  using Segment = Hermite<vec3>;

  /// Which segment a fraction of the length lies in, and its parameter there.
  std::pair<const Segment*, float> Find(float fraction) const;

  vec3 _start{0};
  std::vector<Segment> _segments;
  std::vector<float> _lengths;  // from the start to each step, kSteps for a segment
};

}  // namespace engine
