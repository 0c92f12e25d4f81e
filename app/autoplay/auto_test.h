#pragma once

#include <optional>
#include <queue>
#include <vector>

#include "app/ids.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace Debug {

struct AutoTestSettings;

/// One burger at one share of interactive steps, to be played several times.
class AutoTestIteration {
 public:
  AutoTestIteration(App::BurgerId burger, float interactivePercent, int targetIterationsCount)
      : BurgerId(burger), InteractivePercent(interactivePercent), _targetIterationsCount(targetIterationsCount) {}

  App::BurgerId BurgerId;
  float InteractivePercent;  // 0 to 1

  /// Gives the number of plays so far.
  int CountPlay() { return ++_iterationsCounter; }
  bool Completed() const { return _iterationsCounter >= _targetIterationsCount; }

 private:
  int _targetIterationsCount;
  int _iterationsCounter = 0;
};

/// A tester's queue of kitchen plays: every burger at every percentage. Whoever drives it does this:
///
///     for (run.StartNewIteration(); run.Enabled(); run.StartNewIteration()) {
///       Cook(run.BurgerId(), run.InterPercent());
///       run.CompleteIteration();
///     }
class AutoTest {
 public:
  ENUM_IN_CLASS(InteractivePercent, x00 = 0, x20 = 1, x40 = 2, x60 = 3, x80 = 4, x100 = 5)
  static constexpr const char* AutoTestSettingsFileName = "AutoPlaySettings.dat";

  explicit AutoTest(const AutoTestSettings& settings);

  bool Enabled() const { return _currentIteration.has_value(); }
  // These two throw unless it is enabled.
  App::BurgerId BurgerId() const { return _currentIteration.value().BurgerId; }
  float InterPercent() const { return _currentIteration.value().InteractivePercent; }

  /// Moves on when the current pair has been played often enough. After the last, the game is back at normal speed.
  void StartNewIteration();
  void CompleteIteration();

 private:
  std::queue<AutoTestIteration> _iterations;
  std::optional<AutoTestIteration> _currentIteration;
};

/// What the testers' file says.
struct AutoTestSettings {
  REFLECTED_RECORD(AutoTestSettings)
  AutoTestSettings() = default;
  AutoTestSettings(std::vector<App::BurgerId> burgerIds, std::vector<AutoTest::InteractivePercent> interactivePercents,
                   int iterations)
      : BurgerIds(std::move(burgerIds)), InteractivePercents(std::move(interactivePercents)), Iterations(iterations) {}

  std::vector<App::BurgerId> BurgerIds;
  std::vector<AutoTest::InteractivePercent> InteractivePercents;
  int Iterations = 0;  // of each burger at each percentage
};

}  // namespace Debug
