/*
 * Bends a progress from 0 to 1 into the curve that an Ease names. Most curves are built from a few
 * slow-starting shapes, which Out mirrors and InOut joins in the middle. The overshoot matters to
 * the Back curves alone.
 */
#include "engine/tween/ease.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;

float Square(float t) {
  return t * t;
}
float Cube(float t) {
  return t * t * t;
}
float Fourth(float t) {
  return Square(t * t);
}
float Fifth(float t) {
  return Square(t * t) * t;
}
float Circle(float t) {
  // Beyond 1 the root would be taken of a negative number and give NaN, so t has to stay in range.
  return 1 - std::sqrt(1 - t * t);
}
float Back(float t, float overshoot) {
  // Dips below 0 before it rises: with an overshoot of 3, t = 0.5 gives 0.25 * (2 - 3) = -0.25. At
  // t = 1 it is 1 for any overshoot.
  return t * t * ((overshoot + 1) * t - overshoot);
}

/// An ease that ends slowly is one that starts slowly, run backwards; In-Out is a half of each.
template <class In>
float Out(In in, float t) {
  return 1 - in(1 - t);
}
template <class In>
float InOut(In in, float t) {
  // Each half runs the shape at double speed and half height, so they meet at 0.5. For Square,
  // 0.25 gives 0.125 and 0.75 gives 0.875.
  return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

}  // namespace

float Eased(Ease ease, float t, float overshoot) {
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::InSine:
      return 1 - std::cos(t * kPi / 2);
    case Ease::OutSine:
      return std::sin(t * kPi / 2);
    case Ease::InOutSine:
      return (1 - std::cos(t * kPi)) / 2;
    case Ease::InQuad:
      return Square(t);
    case Ease::OutQuad:
      // The same as Out(Square, t), multiplied out: 1 - (1 - t)² = t * (2 - t).
      return t * (2 - t);
    case Ease::InOutQuad:
      return InOut(Square, t);
    case Ease::InCubic:
      return Cube(t);
    case Ease::OutCubic:
      return Out(Cube, t);
    case Ease::InOutCubic:
      return InOut(Cube, t);
    case Ease::InQuart:
      return Fourth(t);
    case Ease::OutQuart:
      return Out(Fourth, t);
    case Ease::InOutQuart:
      return InOut(Fourth, t);
    case Ease::InQuint:
      return Fifth(t);
    case Ease::OutQuint:
      return Out(Fifth, t);
    case Ease::InOutQuint:
      return InOut(Fifth, t);
    case Ease::InCirc:
      return Circle(t);
    case Ease::OutCirc:
      return Out(Circle, t);
    case Ease::InOutCirc:
      return InOut(Circle, t);
    case Ease::InBack:
      return Back(t, overshoot);
    case Ease::OutBack:
      return 1 - Back(1 - t, overshoot);
    // Both halves swing further, or a short half would hardly show it.
    case Ease::InOutBack:
      return InOut([overshoot](float half) { return Back(half, overshoot * 1.525f); }, t);
  }
  // Reached only by a value outside the listed eases, which then runs linearly.
  return t;
}

}  // namespace engine
