/*
 * Checks the load screen as a curtain over a change of level, and then its two pages by
 * themselves. The first tests install a level changer with a screen template, start loads and look
 * at which page is up, whether touches get through and when the screen goes. The later ones open a
 * single page, call Show and Hide directly and follow the poses of its objects as frames pass.
 * They wait for a pose to be reached within a limit, or gather extremes over many frames, so they
 * do not hang on the exact course of an animation.
 */
#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/loading/load_screen_page_first.h"
#include "app/loading/load_screen_page_second.h"
#include "app/loading/project_load_screen_manager.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/toolkit2d/ui_item.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

using engine::SceneObject;

class LoadScreen : public testing::Test {
 protected:
  /// The game's own load screen, and two empty scenes.
  LevelChanger* Start(const char* screen = "loading/load_screen") {
    engine::Resources::AddData("project", "{}");  // the game's own services stay out
    for (const char* scene : {"scenes/Village", "scenes/KitchenBurger"}) {
      engine::Resources::AddData(scene, R"({"objects": []})");
    }
    engine::Container& services = game.Engine().Services();
    // Installed before the first scene opens; the template name decides whether the game's own
    // screen or a test's own is used.
    LevelChangerInstaller::Install<LoadscreenManager>(services, services.GetAssets().Load<engine::Template>(screen));
    game.OpenScene("Village");
    return services.Resolve<LevelChanger>();
  }
  /// One of its pages alone.
  template <class Page>
  Page* Open(const char* page) {
    engine::Resources::AddData("project", "{}");
    game.Open(engine::Concat(R"({"objects": [{"template": ")", page, R"("}]})"));
    return game.World().Find<Page>(true);
  }

  TestGame game{TestGame::With::GameResources};
};

TEST_F(LoadScreen, EachLoadShowsOneOfThePagesForAWhile) {
  LevelChanger* changer = Start();
  const SceneObject* saucer = game.Find("SaucerPage")->Find("Page");
  const SceneObject* ring = game.Find("RingPage")->Find("Page");
  bool saucerSeen = false, ringSeen = false;
  // The page is picked at random, so loads are repeated until both have been seen. At even odds,
  // 40 loads would miss one of them less than once in 10^11 runs.
  for (int load = 0; load < 40 && !(saucerSeen && ringSeen); ++load) {
    // The test starts in the village, so even loads go to the kitchen and each load really changes
    // the level.
    const LevelId next = load % 2 ? LevelId::Village : LevelId::KitchenBurger;
    changer->StartLoadLevel(next, true);
    // After 1.5 seconds the new scene is already in while a page still covers it; at 2.2 seconds,
    // after the second run, the screen is gone.
    game.Run(1.5f);
    EXPECT_EQ(changer->CurrentLevel(), next);
    EXPECT_NE(saucer->ActiveInHierarchy(), ring->ActiveInHierarchy());
    saucerSeen |= saucer->ActiveInHierarchy();
    ringSeen |= ring->ActiveInHierarchy();
    game.Run(0.7f);
    EXPECT_FALSE(changer->IsLoadScreenShowed());
    // Looks at the pages' own switches, because a hidden parent would make them inactive in the
    // hierarchy in any case.
    EXPECT_FALSE(saucer->ActiveSelf() || ring->ActiveSelf());
  }
  EXPECT_TRUE(saucerSeen && ringSeen);
}

TEST_F(LoadScreen, KeepsFingersOffTheSceneBehindIt) {
  LevelChanger* changer = Start();
  engine::Resources::AddData("scenes/Village", R"({"objects": [
      {"name": "View", "position": [0, 0, -10], "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
      {"name": "Bell", "components": [{"type": "engine.BoxCollider", "_size": 5}, {"type": "engine.UiItem"}]}]})");
  // Start has already opened the empty village, so it is loaded again to bring in the camera and
  // the bell.
  changer->LoadLevel(LevelId::Village);
  game.Run(0.1f);
  int rings = 0;
  game.Get<engine::UiItem>("Bell")->OnClick += {changer, [&] { ++rings; }};
  // Press and lift get a frame each, so that the input sees a finger go down and come up. The bell
  // lies in the middle of the view, where the finger lands.
  const auto tap = [&] {
    const engine::vec2 middle = engine::vec2(engine::Screen::Size()) / 2.0f;
    engine::Input::PutFinger(0, middle);
    game.Frame();
    engine::Input::LiftFinger(0, middle);
    game.Frame();
  };
  // Shows that the bell can be rung at all; without this the silence under the load screen would
  // mean nothing.
  tap();
  EXPECT_EQ(rings, 1);
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  tap();
  EXPECT_EQ(rings, 1);
}

TEST_F(LoadScreen, WithoutPagesTheLoadGoesOn) {
  engine::Resources::AddData("Bare", R"({"components": [{"type": "App.ProjectLoadScreenManager", "_screen": "Picture"}],
      "children": [{"name": "Picture", "active": false}]})");
  LevelChanger* changer = Start("Bare");
  changer->StartLoadLevel(LevelId::KitchenBurger, true);
  // A screen with no page to show is not held up: the load ends and the picture goes within half a
  // second.
  game.Run(0.5f);
  EXPECT_EQ(changer->CurrentLevel(), LevelId::KitchenBurger);
  EXPECT_FALSE(changer->IsLoadScreenShowed());
}

TEST_F(LoadScreen, TheSaucerSwaysAndTheFoodStaysWhereItBelongs) {
  auto* page = Open<LoadScreenPageFirst>("loading/saucer_page");
  const SceneObject* flight = game.Find("Flight");
  const SceneObject* tilt = game.Find("Tilt");
  const SceneObject* tomato = game.Find("Tomato");
  const auto* light = game.Get<engine::SpriteRenderer>("Light1");
  const float bottom = game.Find("Bottom")->Position().y, top = game.Find("Top")->Position().y;
  // Taken before the first showing, as the height Hide has to bring the tomato back to.
  const float rest = tomato->Position().y;

  // Repeated because a showing must start well from whatever state the last Hide left behind. Each
  // wait goes on from where the one before it ended.
  for (int showing = 0; showing < 5; ++showing) {
    page->Show();
    EXPECT_TRUE(game.RunUntil([&] { return flight->Position().y > top - 0.001f; }, 2));
    // Forward stays along z while up leans to one side and then the other, so the saucer rolls in
    // the picture and does not turn away.
    EXPECT_TRUE(game.RunUntil([&] { return tilt->Forward().z > 0.99f && tilt->Up().x > 0.1f; }, 4));
    EXPECT_TRUE(game.RunUntil([&] { return tilt->Up().x < -0.1f; }, 4));
    EXPECT_TRUE(game.RunUntil([&] { return flight->Position().y < bottom + 0.001f; }, 4));
    EXPECT_TRUE(game.RunUntil([&] { return light->Alpha() < 0.3f; }, 2));
    EXPECT_TRUE(game.RunUntil([&] { return tomato->Position().y > rest + 0.03f; }, 3));
    // Called while the tomato is in mid-hop and the light may be dim, so both have to be put back,
    // not just stopped.
    page->Hide();
    EXPECT_FLOAT_EQ(tomato->Position().y, rest);
    EXPECT_FLOAT_EQ(light->Alpha(), 1);
    // The flight, unlike the tomato, is just checked for standing still where it was when the page
    // was hidden.
    const float height = flight->Position().y;
    game.Run(0.2f);
    EXPECT_FLOAT_EQ(flight->Position().y, height);
  }
}

TEST_F(LoadScreen, TheRingTurnsRoundAndRoundWithUprightFood) {
  auto* page = Open<LoadScreenPageSecond>("loading/ring_page");
  const SceneObject* ring = game.Find("Ring");
  const SceneObject* food = ring->Child(1);
  page->Show();
  game.Run(4);
  page->Hide();  // halfway
  page->Show();
  game.Frame();
  // Taken a frame after the second Show, so that a jump back to the start is not counted as a
  // step.
  engine::vec3 before = food->Position();
  float farthest = 0, smallest = 1, largest = 1;
  for (int frame = 0; frame < 1200; ++frame) {  // twice round
    game.Frame();
    farthest = std::max(farthest, glm::distance(before, food->Position()));
    before = food->Position();
    // The ring turns but the food does not turn with it: 0.999 allows a lean of about two and a
    // half degrees.
    EXPECT_GT(food->Up().y, 0.999f);
    smallest = std::min(smallest, food->LocalScale().x);
    largest = std::max(largest, food->LocalScale().x);
  }
  // Guards the next check, which food that stands still would pass as well.
  EXPECT_GT(farthest, 0);
  EXPECT_LT(farthest, 0.02f);  // it never jumps
  EXPECT_NEAR(smallest, 0.9f, 0.01f);
  EXPECT_NEAR(largest, 1.1f, 0.01f);
}

TEST_F(LoadScreen, DotsPopUpOneByOneAndVanishInTheSameOrder) {
  auto* page = Open<LoadScreenPageSecond>("loading/ring_page");
  const SceneObject* dots = game.Find("Dots");
  const auto shown = [&] {
    std::string row;
    // A dot counts as shown from half its size on, so its growth makes one change in the row and
    // not many.
    for (const SceneObject* dot : dots->Children()) row += dot->LocalScale().x > 0.5f ? 'o' : '.';
    return row;
  };
  page->Show();
  std::vector<std::string> rows;
  // Long enough to run a little into the second round, which is why the rows end with the first
  // dot again.
  for (int frame = 0; frame < 60 * 4 + 20; ++frame) {
    game.Frame();
    // Just the changes are kept: the empty row, five dots coming, five going and one coming again
    // make twelve rows, however long each lasts.
    if (rows.empty() || rows.back() != shown()) rows.push_back(shown());
  }
  EXPECT_EQ(rows, (std::vector<std::string>{".....", "o....", "oo...", "ooo..", "oooo.", "ooooo", ".oooo", "..ooo",
                                            "...oo", "....o", ".....", "o...."}));
}

}  // namespace
}  // namespace App
