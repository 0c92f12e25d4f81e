#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

/// Points to pass one after another, from wherever the object stands.
struct Path {
  std::vector<vec3> points;
  bool smooth = true;   // a Catmull-Rom spline; false: straight from one to the next
  int resolution = 10;  // steps between two points by which the curve's length is measured
};

/// How an object turns along a path.
struct PathLook {
  float ahead = 0.01f;      // it looks at the point of the path that lies this fraction of the whole length ahead
  vec3 forward = kForward;  // which of its axes looks there
};

/// A path from its start on, parameterized by arc length.
class MeasuredPath {
 public:
  MeasuredPath() = default;
  MeasuredPath(const vec3& start, const Path& path);

  /// The point at a fraction of the length; beyond both ends it goes straight on.
  vec3 At(float fraction) const;
  float Length() const { return _lengths.empty() ? 0 : _lengths.back(); }

 private:
  vec3 AtStep(float step) const;

  std::vector<vec3> _points;
  std::vector<float> _lengths;  // from the start to each step
  int _stepsPerPoint = 1;
  bool _smooth = true;
};

}  // namespace engine
