/*
 * Keeps two hands busy: scribbles go through the child itself, while the other finger is sent
 * straight to the engine's input and moved on at each update. One countdown serves that finger
 * both ways, as the time until it lifts while it is down and as the pause before it returns while
 * it is up.
 */
#include "tests/rehearsal/run/mischief.h"

#include "engine/core/time.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "tests/rehearsal/child/child.h"
#include "tests/rehearsal/run/menus.h"
#include "ui/popups/popup_manager.h"

namespace Rehearsal {

static constexpr long kOtherFinger = 2;

// At beyond 0.3 on a 640 wide screen, x falls between -192 and 832.
engine::vec2 Mischief::Anywhere(float beyond) {
  return engine::vec2{_child.Chance(-beyond, 1 + beyond), _child.Chance(-beyond, 1 + beyond)} *
         engine::vec2(engine::Screen::Size());
}

void Mischief::PerhapsScribble() {
  if (engine::Time::UnscaledNow() < _nextScribble) return;
  if (IsPopupExpected()) return;  // it might hit "Leave"
  const engine::vec2 place = Anywhere();
  if (_child.Chance(0, 1) < 0.6f) {
    _child.Tap(place);
  } else {
    const engine::vec2 end = Anywhere(0.3f);
    _child.Stroke(place, end, _child.Chance(0.1f, 0.6f));
  }
  _nextScribble = engine::Time::UnscaledNow() + _child.Chance(0, 2);
}

void Mischief::GetExcited() {
  _nextScribble = 0;
  PerhapsScribble();
  // A finger that is already down keeps its time, since the countdown then says when it lifts.
  if (!_down) _secondsLeft = _child.Chance(0, 0.3f);
}

void Mischief::Update(float seconds) {
  _secondsLeft -= seconds;
  if (_down) {
    engine::Input::MoveFinger(kOtherFinger, _place += _speed * seconds);
    if (_secondsLeft > 0) return;
    LiftOtherFinger();
    _secondsLeft = _child.Chance(0.5f, 4);
  }
  // The pause is topped up while a popup is expected, so the hand stays away for about a second
  // afterwards too.
  if (IsPopupExpected()) _secondsLeft = std::max(_secondsLeft, 1.0f);
  if (_secondsLeft > 0) return;

  const float whim = _child.Chance(0, 1);
  if (whim < 0.15f) {
    engine::Input::PressKey(engine::Key::Escape);
    engine::Input::ReleaseKey(engine::Key::Escape);
    _secondsLeft = 2;
  } else if (whim < 0.3f) {
    const auto* settings = engine::World::Current().Find<UI::PopupOpenButton>();
    // Without a place the countdown stays spent, and the next update draws a new whim.
    if (const auto place = PlaceOfButton(settings ? settings->Owner() : nullptr)) PutOtherFinger(*place, {0, 0}, 0.1f);
  } else {
    const engine::vec2 place = Anywhere(), towards = Anywhere();
    // The speed is the whole way per second, so a drag of 0.5 seconds covers half of it.
    PutOtherFinger(place, whim < 0.6f ? engine::vec2(0) : towards - place, _child.Chance(0.03f, 0.8f));
  }
}

void Mischief::LiftOtherFinger() {
  if (std::exchange(_down, false)) engine::Input::LiftFinger(kOtherFinger, _place);
}

void Mischief::PutOtherFinger(const engine::vec2& place, const engine::vec2& speed, float seconds) {
  engine::Input::PutFinger(kOtherFinger, place);
  _down = true;
  _place = place, _speed = speed, _secondsLeft = seconds;
}

}  // namespace Rehearsal
