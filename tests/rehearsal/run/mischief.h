#pragma once

#include "engine/core/math.h"

namespace Rehearsal {

class Child;

/// What the wild child does beside cooking. It leaves popups alone, so that it never says yes to leaving.
class Mischief {
 public:
  explicit Mischief(Child& child) : _child(child) {}

  /// Between two moves: now and then a tap or a drag anywhere, also out of the window.
  void PerhapsScribble();
  /// Something new is on offer: that is when mischief can do harm, so both hands come soon.
  void GetExcited();
  /// Before each frame: the other hand comes down whenever it likes, also on the settings button and the back key.
  void Update(float seconds);
  void LiftOtherFinger();

 private:
  engine::vec2 Anywhere(float beyond = 0);
  void PutOtherFinger(const engine::vec2& place, const engine::vec2& speed, float seconds);

  Child& _child;
  double _nextScribble = 0;
  float _secondsLeft = 1;  // until the other hand lifts, or comes again
  bool _down = false;
  engine::vec2 _place{0}, _speed{0};
};

}  // namespace Rehearsal
