#pragma once

#include <cmath>
#include <cstddef>
#include <new>
#include <type_traits>
#include <utility>

#include "engine/core/math.h"

namespace engine {

/// What a tween moves, and how it shows its progress.
class Motion {
 public:
  virtual ~Motion() = default;
  /// Called when the movement starts: reads where things stand. Gives the length of the way ahead.
  virtual float Begin(bool relative) = 0;
  /// `progress` is eased, from 0 to 1 and a little beyond where the ease overshoots; `time` is the fraction of the
  /// time.
  virtual void Show(float progress, float time) = 0;
};

// Interpolation, sums and distances, for every kind of value that a tween can run.

template <class T>
requires std::is_arithmetic_v<T> T Between(T from, T to, float progress) {
  if constexpr (std::is_integral_v<T>) return static_cast<T>(std::nearbyint(from + double(to - from) * progress));
  return from + (to - from) * progress;
}
template <class V>
requires(V::length() > 0) V Between(const V& from, const V& to, float progress) {
  return from + (to - from) * progress;
}
inline Color Between(const Color& from, const Color& to, float progress) {
  return Mix(from, to, progress);
}
inline quat Between(const quat& from, const quat& to, float progress) {
  return glm::slerp(from, to, progress);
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
  void Show(float progress, float) override { _set(progress == 1 ? _to : Between(_from, _to, progress)); }

 private:
  [[no_unique_address]] Get _get;
  [[no_unique_address]] Set _set;
  T _goal, _from{}, _to{};
};

/// Keeps a motion, with small-buffer optimization: thousands of running tweens then lie side by side in memory.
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
