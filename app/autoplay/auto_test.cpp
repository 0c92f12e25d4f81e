/*
 * Turns the testers' settings into a queue of pairs, burger by burger with the percentages inside,
 * and hands them out one at a time. StartNewIteration picks the pair, CompleteIteration counts and
 * logs a play of it, and only the next StartNewIteration looks at that count.
 */
#include "app/autoplay/auto_test.h"

#include <charconv>

#include "app/logging/log_editor.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(AutoTestSettings, void, BurgerIds, InteractivePercents, Iterations)

/// The digits of its name: x40 is 0.4.
static float ShareOf(AutoTest::InteractivePercent percent) {
  const std::string name = engine::EnumName(percent);
  int digits = 0;
  if (!name.empty()) std::from_chars(name.data() + 1, name.data() + name.size(), digits);
  return float(digits) / 100;
}

AutoTest::AutoTest(const AutoTestSettings& settings) {
  for (const App::BurgerId burger : settings.BurgerIds) {
    for (const InteractivePercent percent : settings.InteractivePercents) {
      _iterations.emplace(burger, ShareOf(percent), settings.Iterations);
    }
  }
}

void AutoTest::StartNewIteration() {
  // A pair with 0 Iterations still gets one play in the driver's loop, since the count is looked
  // at only here.
  if (_currentIteration && !_currentIteration->Completed()) return;
  if (_iterations.empty()) {
    _currentIteration.reset();
    return engine::Time::SetScale(1);
  }
  _currentIteration = _iterations.front();
  _iterations.pop();
}

void AutoTest::CompleteIteration() {
  if (!_currentIteration) return;
  const int plays = _currentIteration->CountPlay();
  App::LogEditor(engine::Concat("AutoTest iteration #", plays, ", Burger = ", engine::EnumName(BurgerId()),
                                ", interactive = ", InterPercent()));
}

}  // namespace Debug
