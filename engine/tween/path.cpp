/*
 * Turns a path into a curve that can be walked at an even speed. The constructor collects the
 * points and adds up the distances between small steps; At looks up a fraction of the total in
 * that table, and AtStep makes a point of the step found. _stepsPerPoint links steps to points, so
 * it is set before the first AtStep.
 */
#include "engine/tween/path.h"

#include <algorithm>

#include "engine/core/hermite.h"

namespace engine {

MeasuredPath::MeasuredPath(const vec3& start, const Path& path) : _smooth(path.smooth) {
  _points.push_back(start);
  for (const vec3& point : path.points) {
    // Points that coincide with the last one kept are dropped, so no segment is without length.
    if (glm::distance(point, _points.back()) > 1e-5f) _points.push_back(point);
  }
  _stepsPerPoint = _smooth ? std::max(path.resolution, 1) : 1;
  const std::size_t steps = (_points.size() - 1) * static_cast<std::size_t>(_stepsPerPoint);
  _lengths.push_back(0);
  for (std::size_t i = 1; i <= steps; ++i) {
    const float step = glm::distance(AtStep(static_cast<float>(i - 1)), AtStep(static_cast<float>(i)));
    _lengths.push_back(_lengths.back() + step);
  }
}

vec3 MeasuredPath::At(float fraction) const {
  if (Length() <= 0) return _points.empty() ? vec3(0) : _points.front();
  const auto last = static_cast<float>(_lengths.size() - 1);
  if (fraction < 0 || fraction > 1) {
    const vec3 end = fraction < 0 ? _points.front() : _points.back();
    const vec3 before = fraction < 0 ? AtStep(0.1f) : AtStep(last - 0.1f);
    const float beyond = fraction < 0 ? -fraction : fraction - 1;
    return end + glm::normalize(end - before) * beyond * Length();
  }
  const float length = fraction * Length();
  // With lengths 0, 2 and 6, half the way is 3: next is the 6, and the step is 1 + (3 - 2) / 4 =
  // 1.25. The bounds leave an entry on both sides.
  const auto next = std::upper_bound(_lengths.begin() + 1, _lengths.end() - 1, length);
  const float from = *std::prev(next);
  const float inStep = *next > from ? (length - from) / (*next - from) : 1;
  return AtStep(static_cast<float>(std::prev(next) - _lengths.begin()) + inStep);
}

vec3 MeasuredPath::AtStep(float step) const {
  const float along = step / static_cast<float>(_stepsPerPoint);
  const int last = static_cast<int>(_points.size()) - 2;
  const int index = std::clamp(static_cast<int>(along), 0, std::max(last, 0));
  const float t = along - static_cast<float>(index);
  if (last < 0) return _points.front();
  const auto from = static_cast<std::size_t>(index);
  return _smooth ? CatmullRom(_points, from, Knots::Uniform).At(t)
                 : _points[from] + (_points[from + 1] - _points[from]) * t;
}

}  // namespace engine
