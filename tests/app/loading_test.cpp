/*
 * Follows a level change through its events, with a bare load screen or none at all. Start has to
 * come first in each test: it installs the changer, opens the village and subscribes listeners
 * that write every step into one string. Comparing that string checks the order of the steps and
 * whether the screen was up at each of them. Further tests cover the least time on screen,
 * listeners that throw and a level without a scene.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "app/loading/level_changer.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

class Loading : public testing::Test {
 protected:
  /// Opens the village; a load screen only when asked for.
  void Start(bool withScreen, bool withMinimum = false) {
    for (const char* scene : {"scenes/Village", "scenes/KitchenBurger"}) {
      engine::Resources::AddData(scene, R"({"objects": []})");
    }
    engine::Resources::AddData("LoadScreen",
                               engine::Concat(R"({"children": [{"name": "Picture", "active": false}], "components": [
        {"type": "App.LoadscreenManager", "_screen": "Picture", "_requiredShowTimeEnabled": )",
                                              withMinimum ? "true" : "false", "}]}"));
    engine::Container& services = engine::Engine::Current().Services();
    LevelChangerInstaller::Install<LoadscreenManager>(
        services, withScreen ? services.GetAssets().Load<engine::Template>("LoadScreen") : nullptr);
    changer = services.Resolve<LevelChanger>();
    game.OpenScene("Village");
    // Subscribed after the village has opened, so the notes begin with the first load the test
    // itself starts.
    changer->OnLoadScreenShow += {changer, [this] { Note("show"); }};
    changer->OnStartLoad += {changer, [this](LevelId level) { Note("start " + engine::EnumName(level)); }};
    changer->OnEndLoad += {changer, [this](LevelId level) { Note("end " + engine::EnumName(level)); }};
    changer->OnLoadScreenHide += {changer, [this] { Note("hide"); }};
  }
  // "show" is told just before the screen counts as shown and "hide" just after it has stopped to,
  // so in a single load neither is marked as covered.
  void Note(const std::string& what) { notes += what + (changer->IsLoadScreenShowed() ? " (covered)" : "") + ", "; }

  TestGame game;
  LevelChanger* changer = nullptr;
  std::string notes;
};

TEST_F(Loading, ACoveredLoadTellsItsStepsInOrder) {
  Start(true);
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  changer->StartLoadLevel(LevelId::Village, true);  // dropped: one load at a time
  game.Run(1);
  EXPECT_EQ(notes, "show, start KitchenBurger (covered), end KitchenBurger (covered), hide, ");
  EXPECT_EQ(changer->CurrentLevel(), LevelId::KitchenBurger);
  EXPECT_EQ(changer->PreviousScene(), LevelId::Village);
}

TEST_F(Loading, TheScreenMayStayUpLongEnoughToBeLookedAt) {
  Start(true, true);
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  // The screen's least time lies between the two checks: still up at 1.9 seconds, gone at 2.2,
  // although the empty scene was loaded long before.
  game.Run(1.9f);
  EXPECT_TRUE(changer->IsLoadScreenShowed());
  game.Run(0.3f);
  EXPECT_FALSE(changer->IsLoadScreenShowed());
}

TEST_F(Loading, TheScreenStaysUpWhenTheNextLoadFollowsAtOnce) {
  Start(true, true);
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  game.Run(0.5f);
  changer->StartLoadLevel(LevelId::Village, true);
  // The least time counts anew from the second load: 2.4 seconds after the first the screen is
  // still up, and no "hide" was told in between.
  game.Run(1.9f);
  EXPECT_EQ(notes,
            "show, start KitchenBurger (covered), end KitchenBurger (covered), "
            "show (covered), start Village (covered), end Village (covered), ");
  game.Run(0.3f);
  EXPECT_TRUE(notes.ends_with("hide, "));
}

TEST_F(Loading, WithoutAScreenTheSceneLoadsAtOnce) {
  Start(false);
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  game.Frame();
  // The "show" step is told even with no screen, but nothing is covered and no "hide" follows; a
  // single frame is enough.
  EXPECT_EQ(notes, "show, start KitchenBurger, end KitchenBurger, ");
}

TEST_F(Loading, AListenerThatFailsDoesntStopIt) {
  Start(true);
  changer->OnLoadScreenShow += [] { throw std::runtime_error("no curtain"); };
  changer->OnStartLoad += [](LevelId) { throw std::runtime_error("no farewell"); };
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  game.Run(1);
  // Both exceptions end up in the log, and the load still runs through to the hiding of the
  // screen.
  EXPECT_TRUE(game.log.Saw("no curtain") && game.log.Saw("no farewell"));
  EXPECT_EQ(changer->CurrentLevel(), LevelId::KitchenBurger);
  EXPECT_FALSE(changer->IsLoadScreenShowed());
}

TEST_F(Loading, AMissingSceneLeavesTheGameWhereItIs) {
  Start(true);
  changer->StartLoadLevel(LevelId::Undefined, true);
  EXPECT_TRUE(game.log.Saw("there is no scene for the level Undefined"));
  // The refused load must not count as one in progress, or this one would be dropped.
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  game.Run(1);
  EXPECT_EQ(changer->CurrentLevel(), LevelId::KitchenBurger);
}

}  // namespace
}  // namespace App
