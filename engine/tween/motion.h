#pragma once

#include <cmath>
#include <cstddef>
#include <new>
#include <type_traits>
#include <utility>

#include "engine/core/math.h"

namespace engine {

/// What a tween moves, and how it shows a part of the way.
class Motion {
 public:
  virtual ~Motion() = default;
  /// Called when the movement starts: reads where things stand. Gives the length of the way ahead.
  virtual float Begin(bool relative) = 0;
  /// `way` is the eased part of the way, from 0 to 1 and a little beyond where the ease swings over; `time` is the part
  /// of the time.
  virtual void Show(float way, float time) = 0;
};

// Values in between, sums and distances, for every kind of value that a tween can run.

template <class T>
requires std::is_arithmetic_v<T> T Between(T from, T to, float way) {
  if constexpr (std::is_integral_v<T>) return static_cast<T>(std::nearbyint(from + double(to - from) * way));
  return from + (to - from) * way;
}
template <class V>
requires(V::length() > 0) V Between(const V& from, const V& to, float way) {
  return from + (to - from) * way;
}
inline Color Between(const Color& from, const Color& to, float way) {
  return Mix(from, to, way);
}
inline quat Between(const quat& from, const quat& to, float way) {
  return glm::slerp(from, to, way);
}  // the short way

template <class T>
T Sum(const T& a, const T& b) {
  return a + b;
}
inline Color Sum(const Color& a, const Color& b) {
  return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a};
}
inline quat Sum(const quat& a, const quat& b) {
  return a * b;
}  // turned further about its own axes

template <class T>
requires std::is_arithmetic_v<T>
float Distance(T a, T b) {
  return static_cast<float>(std::abs(a - b));
}
template <class V>
requires(V::length() > 0) float Distance(const V& a, const V& b) {
  return glm::distance(a, b);
}
inline float Distance(const Color& a, const Color& b) {
  return glm::distance(vec4(a.r, a.g, a.b, a.a), vec4(b.r, b.g, b.b, b.a));
}
float Distance(const quat& a, const quat& b);  // degrees

/// A value behind a getter and a setter on its way to a target.
template <class T, class Get, class Set>
class ValueMotion final : public Motion {
 public:
  ValueMotion(Get get, Set set, const T& goal) : _get(std::move(get)), _set(std::move(set)), _goal(goal) {}

  float Begin(bool relative) override {
    _from = _get();
    _to = relative ? Sum(_from, _goal) : _goal;
    return Distance(_from, _to);
  }
  void Show(float way, float) override { _set(way == 1 ? _to : Between(_from, _to, way)); }

 private:
  [[no_unique_address]] Get _get;
  [[no_unique_address]] Set _set;
  T _goal, _from{}, _to{};
};

/// Keeps a motion, inside itself when it is small: thousands of running tweens then lie side by side in memory.
class MotionHolder {
 public:
  MotionHolder() = default;
  MotionHolder(const MotionHolder&) = delete;
  ~MotionHolder() { Clear(); }

  template <class M>
  void Set(M motion) {
    Clear();
    if constexpr (sizeof(M) <= sizeof(_room) && alignof(M) <= alignof(Motion*)) {
      _motion = new (_room) M(std::move(motion));
    } else {
      _motion = new M(std::move(motion));
    }
  }
  void Clear() {
    Motion* motion = std::exchange(_motion, nullptr);
    if (static_cast<void*>(motion) == _room) {
      motion->~Motion();
    } else {
      delete motion;
    }
  }
  Motion* Get() const { return _motion; }

 private:
  Motion* _motion = nullptr;
  alignas(Motion*) std::byte _room[72];
};

}  // namespace engine
