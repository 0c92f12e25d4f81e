#include "engine/splines/spline_line.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr int kSteps = 16;

}  // namespace

SplineLine::SplineLine(const std::vector<vec3>& all) {
  std::vector<vec3> points;
  for (const vec3& point : all) {
    if (points.empty() || glm::distance(point, points.back()) > 1e-5f) points.push_back(point);
  }
  if (!points.empty()) _start = points.front();
  const std::size_t last = points.empty() ? 0 : points.size() - 1;
  for (std::size_t i = 0; i < last; ++i) {
    const vec3 from = points[i], to = points[i + 1];
    const vec3 before = i > 0 ? points[i - 1] : 2.0f * from - to;
    const vec3 after = i + 1 < last ? points[i + 2] : 2.0f * to - from;
    // Centripetal Catmull-Rom: the knot intervals are the square roots of the distances.
    const float in = std::sqrt(glm::distance(before, from)), here = std::sqrt(glm::distance(from, to)),
                out = std::sqrt(glm::distance(to, after));
    const vec3 speed = (to - from) / here;
    _segments.push_back({from, to, here * ((from - before) / in - (to - before) / (in + here) + speed),
                         here * (speed - (after - from) / (here + out) + (after - to) / out)});
  }
  _lengths.push_back(0);
  for (const Segment& segment : _segments) {
    vec3 at = segment.from;
    for (int step = 1; step <= kSteps; ++step) {
      const vec3 next = segment.At(static_cast<float>(step) / kSteps);
      _lengths.push_back(_lengths.back() + glm::distance(at, next));
      at = next;
    }
  }
}

vec3 SplineLine::Segment::At(float t) const {
  const float back = t - 1;
  return from * ((1 + 2 * t) * back * back) + to * (t * t * (3 - 2 * t)) + startTangent * (t * back * back) +
         endTangent * (t * t * back);
}

vec3 SplineLine::Segment::Slope(float t) const {
  return (to - from) * (6 * t * (1 - t)) + startTangent * ((t - 1) * (3 * t - 1)) + endTangent * (t * (3 * t - 2));
}

std::pair<const SplineLine::Segment*, float> SplineLine::Find(float fraction) const {
  const float length = glm::clamp(fraction, 0.0f, 1.0f) * Length();
  const auto next = std::lower_bound(_lengths.begin() + 1, _lengths.end() - 1, length);
  const float from = *std::prev(next);
  const auto step = static_cast<std::size_t>(next - _lengths.begin()) - 1;
  const float inStep = *next > from ? (length - from) / (*next - from) : 0;
  return {&_segments[step / kSteps], (static_cast<float>(step % kSteps) + inStep) / kSteps};
}

vec3 SplineLine::At(float fraction) const {
  if (_segments.empty()) return _start;
  const auto [segment, t] = Find(fraction);
  return segment->At(t);
}

vec3 SplineLine::Direction(float fraction) const {
  if (_segments.empty()) return kForward;
  const auto [segment, t] = Find(fraction);
  const vec3 slope = segment->Slope(t);
  const float length = glm::length(slope);
  return length > 1e-6f ? slope / length : glm::normalize(segment->to - segment->from);
}

}  // namespace engine
