#pragma once

#include <algorithm>
#include <cmath>

#include "engine/core/math.h"

namespace engine {

/// A cubic Hermite segment between two numbers or points, for `t` from 0 to 1.
template <class V>
struct Hermite {
  V from, to, startTangent, endTangent;

  V At(float t) const {
    const float back = t - 1;
    return from * ((1 + 2 * t) * back * back) + to * (t * t * (3 - 2 * t)) + startTangent * (t * back * back) +
           endTangent * (t * t * back);
  }
  V Slope(float t) const {
    return (to - from) * (6 * t * (1 - t)) + startTangent * ((t - 1) * (3 * t - 1)) + endTangent * (t * (3 * t - 2));
  }
};

/// How far apart the knots of a Catmull-Rom spline lie. Centripetal ones, at the square roots of the points' distances,
/// make no loops where near points follow far ones.
enum class Knots { Centripetal, Uniform };

/// The segment of a Catmull-Rom spline between two points, given their neighbours.
template <class V>
Hermite<V> CatmullRom(const V& before, const V& from, const V& to, const V& after, Knots knots = Knots::Centripetal) {
  const auto interval = [knots](const V& a, const V& b) {
    return knots == Knots::Uniform ? 1.0f : std::max(std::sqrt(glm::distance(a, b)), 1e-4f);
  };
  const float in = interval(before, from), here = interval(from, to), out = interval(to, after);
  return {from, to, here * ((from - before) / in - (to - before) / (in + here)) + (to - from),
          here * ((after - to) / out - (after - from) / (here + out)) + (to - from)};
}

/// The segment from one point of a list to the next. Beyond its ends the list goes straight on.
template <class Points>
auto CatmullRom(const Points& points, std::size_t index, Knots knots = Knots::Centripetal) {
  const auto &from = points[index], &to = points[index + 1];
  return CatmullRom(index > 0 ? points[index - 1] : 2.0f * from - to, from, to,
                    index + 2 < points.size() ? points[index + 2] : 2.0f * to - from, knots);
}

}  // namespace engine
