/*
 * Moves the game's clocks by one frame and answers wall time from the steady clock or, when
 * driven, from the frames.
 */
#include "engine/core/time.h"

#include <chrono>

namespace engine {

double Time::Wall() {
  if (_wallDriven) return _unscaledNow;
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void Time::Advance(float unscaledDelta) {
  _unscaledDelta = unscaledDelta;
  // A scale set during a frame takes effect at the next Advance.
  _delta = unscaledDelta * _scale;
  _now += _delta;
  _unscaledNow += unscaledDelta;
  ++_frame;
}

void Time::Reset() {
  _delta = _unscaledDelta = 0;
  _scale = 1;
  _now = _unscaledNow = 0;
  _frame = 0;
  _wallDriven = false;
}

}  // namespace engine
