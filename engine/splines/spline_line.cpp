/*
 * Chains Hermite segments through the points and measures them in short chords, so that a fraction
 * of the length can be looked up as a segment and a parameter. At() and Direction() share that
 * lookup in Find(), which needs at least one segment; both answer for themselves when there is
 * none.
 */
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
  for (std::size_t i = 0; i + 1 < points.size(); ++i) _segments.push_back(CatmullRom(points, i));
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

std::pair<const SplineLine::Segment*, float> SplineLine::Find(float fraction) const {
  const float length = glm::clamp(fraction, 0.0f, 1.0f) * Length();
  // The search leaves out both ends, so `next` has a step before it and is never past the last. If
  // it lands on index 20, `step` is 19: segment 1, and the parameter is (3 + inStep) / 16.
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
  // Where the slope vanishes the chord serves; its ends differ, as the constructor dropped
  // coinciding points.
  return length > 1e-6f ? slope / length : glm::normalize(segment->to - segment->from);
}

}  // namespace engine
