#include "engine/core/curve.h"

#include <algorithm>

#include "engine/core/hermite.h"

namespace engine {
namespace {

float Rise(const Curve::Key& from, const Curve::Key& to) {
  const float time = to.time - from.time;
  return time > 0 ? (to.value - from.value) / time : 0;
}

}  // namespace

Curve::Curve() : Curve({{0, 0}, {1, 1}}) {}

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)) {
  std::stable_sort(_keys.begin(), _keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
  for (std::size_t i = 0; i < _keys.size(); ++i) {
    const bool first = i == 0, last = i + 1 == _keys.size();
    const float before = first ? 0 : Rise(_keys[i - 1], _keys[i]);
    const float after = last ? 0 : Rise(_keys[i], _keys[i + 1]);
    float smooth = 0;
    if (first || last) {
      smooth = before + after;
    } else if (before * after > 0) {  // the harmonic mean keeps it monotone; a peak or a dip is passed level
      smooth = 2 * before * after / (before + after);
    }
    _slopes.push_back({_keys[i].inSlope.value_or(smooth), _keys[i].outSlope.value_or(smooth)});
  }
}

float Curve::operator()(float time) const {
  if (_keys.empty()) return 0;
  if (time <= _keys.front().time) return _keys.front().value;
  if (time >= _keys.back().time) return _keys.back().value;
  const auto next =
      std::upper_bound(_keys.begin(), _keys.end(), time, [](float t, const Key& key) { return t < key.time; });
  const auto i = static_cast<std::size_t>(next - _keys.begin());
  const Key& from = _keys[i - 1];
  const Key& to = _keys[i];
  const float length = to.time - from.time;
  const Hermite<float> segment{from.value, to.value, length * _slopes[i - 1].out, length * _slopes[i].in};
  return segment.At((time - from.time) / length);
}

}  // namespace engine
