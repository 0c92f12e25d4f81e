/*
 * Rehearses burgers in the running game and turns every failure that a rehearsal returns into a
 * test failure. The parameterized test plays each burger that has a recipe with several tempers;
 * the last test leaves in the middle of a step. Both collect the steps in a stream, which is shown
 * only when something goes wrong.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "engine/core/log.h"
#include "tests/rehearsal/run/rehearsal.h"

namespace {

using Rehearsal::Temper;

struct Sitting {
  App::BurgerId burger;
  Temper child;
  int ratio;

  // Used as the test's name too, where gtest allows only letters, digits and underscores and wants
  // no duplicates. A whole number for the ratio keeps a decimal point out.
  std::string Name() const {
    return engine::Concat(engine::EnumName(burger), "_", engine::EnumName(child), "_ratio", ratio);
  }
  friend void PrintTo(const Sitting& sitting, std::ostream* out) { *out << sitting.Name(); }
};

/// A burger joins as soon as it has a recipe.
std::vector<Sitting> AllSittings() {
  std::vector<Sitting> all;
  for (const App::BurgerId burger : Rehearsal::BurgersWithRecipe()) {
    // Six sittings for each burger, so two burgers make twelve tests. Only the eager child plays
    // with both ratios.
    all.insert(all.end(), {{burger, Temper::eager, 0},
                           {burger, Temper::eager, 1},
                           {burger, Temper::idle, 1},
                           {burger, Temper::wild, 1},
                           {burger, Temper::slow, 1},
                           {burger, Temper::hesitant, 1}});
  }
  return all;
}

class WholeBurger : public testing::TestWithParam<Sitting> {};

TEST_P(WholeBurger, IsOrderedCookedAndHandedOver) {
  const Sitting& sitting = GetParam();
  std::ostringstream steps;
  const Rehearsal::Result result =
      Rehearsal::Rehearse({.burgers = {sitting.burger},
                           .ratio = float(sitting.ratio),
                           .child = sitting.child,
                           .fromLogo = sitting.child != Temper::hesitant},  // it only has an eye on the food
                          steps);
  for (const std::string& failure : result.failures) ADD_FAILURE() << failure;
  if (!HasFailure()) return;
  std::cout << steps.str() << "To see it: build/rehearsal --burger " << engine::EnumName(sitting.burger) << " --ratio "
            << sitting.ratio << " --child " << engine::EnumName(sitting.child) << " --pictures DIR\n";
}

// gtest calls AllSittings before any test runs, so listing the burgers can't rely on a test's
// setup.
INSTANTIATE_TEST_SUITE_P(Rehearsed, WholeBurger, testing::ValuesIn(AllSittings()),
                         [](const auto& info) { return info.param.Name(); });

TEST(GivenUpBurger, CountsNothingFallsSilentAndIsCookedAtTheNextVisit) {
  // Each of these has a sound that loops.
  for (const char* step :
       {"G_ColdProcessing_CuttingPieces", "G_ColdProcessing_Mince_Feed", "C_HotProcessing_Grill_Grilling"}) {
    std::ostringstream steps;
    // The loop binds to a data member of the returned temporary, which keeps the whole result
    // alive until the loop ends.
    for (const std::string& failure : Rehearsal::Rehearse({.fps = 15, .leaveIn = step}, steps).failures) {
      ADD_FAILURE() << step << ": " << failure;
    }
    // Proves that the step was reached and left; otherwise a run that never gave up could pass.
    EXPECT_NE(steps.str().find("(gives up)"), std::string::npos) << steps.str();
  }
}

}  // namespace
