#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

/// A smooth line through some points, measured, so that equal parts of it are equally long. It makes no loops where two
/// points lie close together.
class SplineLine {
 public:
  SplineLine() = default;
  explicit SplineLine(const std::vector<vec3>& points);

  float Length() const { return _lengths.empty() ? 0 : _lengths.back(); }
  /// The place at a part of the length, from 0 to 1.
  vec3 At(float part) const;
  /// The way ahead there, of length 1.
  vec3 Direction(float part) const;

 private:
  /// From one point to the next.
  struct Piece {
    vec3 from, to, leaving, arriving;
    vec3 At(float t) const;
    vec3 Slope(float t) const;
  };
  /// Which piece a part of the length lies in, and how far along it.
  std::pair<const Piece*, float> Find(float part) const;

  vec3 _start{0};
  std::vector<Piece> _pieces;
  std::vector<float> _lengths;  // from the start to each step, kSteps for a piece
};

}  // namespace engine
