#pragma once

#include <string>
#include <vector>

#include "app/ids.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/test_game.h"

/// The kitchen with a recipe of the test's own, written as for UseRecipe.
///
///     KitchenGame game;
///     game.Cook(R"(["heat", "salt"])");
///     ASSERT_TRUE(game.Reaches("G_HotProcessing_Grill_PickProduct"));
class KitchenGame : private FreshSaves, public TestGame, public engine::Tracked {
 public:
  explicit KitchenGame(engine::Engine::Options options = {}) : TestGame(With::GameResources, std::move(options)) {}

  /// Opens the real kitchen; the first step starts with the next frame. At ratio 1 the child plays all that can be
  /// played, at 0 it watches.
  void Cook(std::string_view recipe, float interactiveRatio = 1);
  /// The same on the bare stage, without room and stations, with these objects on it: "{...}, {...}".
  void CookOnStage(std::string_view objects, std::string_view recipe, float interactiveRatio = 1);

  /// Frames until the top-level step has been entered.
  bool Reaches(const std::string& step, float limit = 30);
  /// Frames until the order is cooked.
  bool Finishes(float limit = 30);
  bool IsFinished();

  /// Of the open scene, or of the process.
  template <class T>
  T* Service() {
    return engine::Scenes::Current().Services().Resolve<T>();
  }

  std::vector<std::string> steps;  // the top-level ones entered so far
};
