#pragma once

#include <optional>
#include <vector>

namespace engine {

/// A value over time, as a cubic Hermite spline through keys: an authored ease, the way a sauce layer rises. Before its
/// first and after its last key it stays level.
class Curve {
 public:
  /// Without slopes of its own a key gets monotone (Fritsch-Butland) ones: a peak or a dip is never overshot.
  struct Key {
    float time = 0, value = 0;
    std::optional<float> inSlope, outSlope;  // value per unit of time on the left and on the right of the key
  };

  /// A straight line from (0, 0) to (1, 1).
  Curve();
  explicit Curve(std::vector<Key> keys);

  float operator()(float time) const;

  const std::vector<Key>& Keys() const { return _keys; }
  float Length() const { return _keys.empty() ? 0 : _keys.back().time; }

 private:
  struct Slopes {
    float in, out;
  };

  std::vector<Key> _keys;  // by time
  std::vector<Slopes> _slopes;
};

}  // namespace engine
