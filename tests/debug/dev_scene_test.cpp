/*
 * Drives the development scene as a player at a keyboard would: digit keys start mini-games, Space
 * breaks them off. The fixture opens the scene for each test, and the table of keys gives two of
 * the tests their loops. Progress is read in three independent ways: whether the controller has a
 * current gameplay, which gameplays say they are in progress, and whether the scenery of a starter
 * is active. They change at different moments, so the waits between a key and a check are part of
 * what is tested.
 */
#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "debug/dev_scene/abstract_gameplay_starter.h"
#include "debug/dev_scene/dev_scene_controller.h"
#include "engine/objects/scenes.h"
#include "engine/platform/input.h"
#include "gameplays/common/abstract_gameplay_controller.h"
#include "tests/kit/test_game.h"
#include "tests/rehearsal/child/child.h"

namespace Debug {
namespace {

using engine::Key;

class DevScene : public testing::Test {
 protected:
  void SetUp() override {
    game.OpenScene("Dev");
    game.Run(0.2f);
  }
  // Press and release fall into separate frames, so the scene sees the key go down and up, and a
  // second Hit of the same key counts as a new press.
  void Hit(Key key) {
    engine::Input::PressKey(key);
    game.Frame();
    engine::Input::ReleaseKey(key);
    game.Frame();
  }
  bool Idle() { return !game.Get<DEVSceneController>("Starters")->CurrentGameplay(); }
  /// The names of the mini-games in progress.
  std::string Running() {
    // The names are joined without a separator, so equality with one name also proves that no
    // second mini-game is in progress.
    std::string names;
    for (const auto* gameplay : game.Find("Starters")->GetAllInChildren<Gameplays::AbstractGameplayController>(true)) {
      if (gameplay->InProgress()) names += gameplay->Owner()->Name();
    }
    return names;
  }
  bool Shown(const char* path) { return game.Find("Starters")->Find(path)->ActiveSelf(); }

  TestGame game{TestGame::With::GameResources};
};

struct DevKey {
  Key key;
  const char* gameplay;
  const char* objects;
};
// Digit7 and Digit8 share a gameplay name; only the path of their objects tells them apart, which
// is why the traces print the path.
constexpr DevKey kDevKeys[] = {
    {Key::Digit1, "FridgeCollecting", "FridgeStarter/Fridge"}, {Key::Digit2, "RackCollecting", "RackStarter/Rack"},
    {Key::Digit3, "PeelingGameplay", "PeelingStarter/Bench"},  {Key::Digit4, "TapGoals", "TapStarter/Bench"},
    {Key::Digit5, "SwipeGameplay", "SwipeStarter/Bench"},      {Key::Digit6, "Slicing", "SlicingStarter/Bench"},
    {Key::Digit7, "DragNDropGameplay", "MincerStarter/Bench"}, {Key::Digit8, "DragNDropGameplay", "GrillStarter/Bench"},
    {Key::Digit9, "PaintingGameplay", "PaintingStarter/Bench"}};

TEST_F(DevScene, EachKeyStartsItsMiniGameAndSpaceBreaksItOff) {
  // Space with nothing to break off must not spoil the first start below.
  Hit(Key::Space);
  for (const auto& [key, gameplay, objects] : kDevKeys) {
    // The first pass presses Space in the pause before the gameplay is in progress, the second 1.2
    // seconds later, when it runs.
    for (const bool inThePause : {true, false}) {
      SCOPED_TRACE(engine::Concat(objects, inThePause ? ", before it has started" : ""));
      Hit(key);
      EXPECT_TRUE(Shown(objects));
      Hit(key == Key::Digit4 ? Key::Digit5 : Key::Digit4);  // neither starts nor waits its turn
      if (!inThePause) game.Run(1.2f);
      EXPECT_EQ(Running(), inThePause ? "" : gameplay);

      Hit(Key::Space);
      // Breaking off takes time: 0.8 seconds after Space the controller is still busy, after 2.3
      // in all it must be idle.
      game.Run(0.8f);
      EXPECT_FALSE(Idle());
      game.Run(1.5f);
      EXPECT_TRUE(Idle());
      EXPECT_EQ(Running(), "");
      EXPECT_FALSE(Shown(objects));
    }
  }
}

TEST_F(DevScene, EachMiniGameCanBePlayedToItsEndAfterABreakAndOnceMore) {
  Rehearsal::Child child(30);
  for (const auto& [key, gameplay, objects] : kDevKeys) {
    SCOPED_TRACE(objects);
    Hit(key);
    child.Wait(1.2f);
    Hit(Key::Space);
    child.Wait(2.5f);
    // Two full runs follow the break, so leftovers of either a broken or a finished run would
    // show.
    for (int run = 0; run < 2; ++run) {
      Hit(key);
      child.Wait(2);
      EXPECT_EQ(Running(), gameplay);
      if (key == Key::Digit4) {
        for (const char* food : {"TappedBun", "TappedTomato", "TappedBun", "TappedBun"}) {
          child.Tap(child.Aim(*game.Get<engine::Collider>(food)));
          child.Wait(0.2f);
        }
      }
      ASSERT_TRUE(child.PlayUntil([&] { return Idle(); }));
      EXPECT_EQ(child.TakeComplaints(), std::vector<std::string>());
      EXPECT_FALSE(Shown(objects));
    }
  }
}

TEST_F(DevScene, ASecondBreakDoesntEndTheNextMiniGame) {
  Hit(Key::Digit7);
  game.Run(1.2f);
  Hit(Key::Space);
  game.Run(0.8f);
  // The second Space lands while the first break is still under way. Were it kept for later, it
  // would end the game that Digit8 starts.
  Hit(Key::Space);
  ASSERT_TRUE(game.RunUntil([&] { return Idle(); }));
  Hit(Key::Digit8);
  game.Run(1.2f);
  EXPECT_FALSE(Idle());
}

TEST_F(DevScene, TheButtonStartsTheSceneAfresh) {
  Hit(Key::Digit6);
  game.Run(1.5f);
  game.Tap("Keys/Restart");
  game.Run(0.5f);
  EXPECT_TRUE(Idle());
  EXPECT_EQ(Running(), "");
}

TEST_F(DevScene, ItIsOpenedLikeAnyLevel) {
  auto* changer = engine::Scenes::Current().Services().Resolve<App::LevelChanger>();
  // The test already starts in Dev, so Village comes first to make the second load a real change
  // of level.
  for (const App::LevelId level : {App::LevelId::Village, App::LevelId::Dev}) {
    changer->StartLoadLevel(level, true);
    ASSERT_TRUE(game.RunUntil([&] { return changer->CurrentLevel() == level && !changer->IsLoadScreenShowed(); }));
  }
  Hit(Key::Digit5);
  EXPECT_TRUE(Rehearsal::Child(30).PlayUntil([&] { return Idle(); }));
}

}  // namespace
}  // namespace Debug
