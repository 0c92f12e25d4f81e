/*
 * Checks the row of logo windows at the start of the game and the way from there to the village.
 * The fixture builds scenes from a string of letters, one window for each, and the tests end the
 * windows by hand to see which comes next and when the controller reports its end. The two Logo
 * tests use the game's resources and follow the change of level by the clock. The second plays a
 * first start before it looks at a later one.
 */
#include <gtest/gtest.h>

#include "app/flow/flow_modules.h"
#include "engine/data/codecs.h"
#include "engine/sound/audio_source.h"
#include "services/startup/logo_controller.h"
#include "services/startup/window_logo_animation.h"
#include "tests/kit/test_game.h"
#include "tests/rehearsal/first_start.h"

namespace StartupTest {

/// Ends when the test says so.
class Question : public Logo::DefaultScreens::AbstractLogoWindow {
  REFLECTED(Question)
 public:
  bool NeedToShow() const override { return _needed; }

 private:
  // Filled from the scene's data by reflection. It stays true where the data does not name it, as
  // in the scene that leads straight to a level.
  bool _needed = true;
};
REFLECT(Question, Logo::DefaultScreens::AbstractLogoWindow, _needed)

using engine::SceneObject;

class Startup : public testing::Test {
 protected:
  /// A window for each letter, those in capitals are needed.
  void Open(const std::string& windows) {
    std::string objects, names;
    // "AbC" gives the roots A, b and C, each with a hidden Screen as its child, and the list "A",
    // "b", "C" for the controller; b is marked as not needed. Each object ends with a comma
    // because Startup always follows.
    for (const char letter : windows) {
      const std::string name(1, letter);
      objects +=
          engine::Concat(R"({"name": ")", name, R"(", "components": [{"type": "StartupTest.Question", "_needed": )",
                         std::isupper(letter) ? "true" : "false", R"(, "_window": ")", name,
                         R"(/Screen"}], "children": [{"name": "Screen", "active": false}]}, )");
      names += engine::Concat(names.empty() ? "" : ", ", '"', name, '"');
    }
    game.Open(engine::Concat(
        R"({"objects": [)", objects,
        R"({"name": "Startup", "components": [{"type": "Logo.DefaultScreens.LogoController", "_logoWindows": [)", names,
        "]}]}]}"));
    controller = game.Get<Logo::DefaultScreens::LogoController>("Startup");
    controller->OnEnd += {controller, [this] { ++ends; }};
  }
  void End(const char* window) { game.Get<Question>(window)->End(); }
  // Joins the names of the roots whose Screen is switched on, so two windows up at once would read
  // "AC" and fail the comparison.
  std::string Seen() {
    std::string seen;
    for (const SceneObject* root : game.World().Roots()) {
      if (const SceneObject* screen = root->Find("Screen"); screen && screen->ActiveSelf()) seen += root->Name();
    }
    return seen;
  }

  TestGame game;
  Logo::DefaultScreens::LogoController* controller = nullptr;
  int ends = 0;
};

TEST_F(Startup, ShowsTheNeededWindowsInTurnAndKeepsTheLastOneUp) {
  Open("AbC");
  controller->ShowNextWindow();
  EXPECT_EQ(Seen(), "A");
  End("A");
  // The b between them is passed over without being shown.
  EXPECT_EQ(Seen(), "C");
  EXPECT_EQ(ends, 0);
  End("C");
  EXPECT_EQ(Seen(), "C");  // until the next scene is there
  EXPECT_EQ(ends, 1);
}

TEST_F(Startup, EndsAtOnceWhenNoWindowIsNeeded) {
  // An empty list and a list without a needed window must behave alike: one end and nothing on the
  // screen.
  for (const char* windows : {"", "ab"}) {
    // Both rounds share the fixture, so the count of the first must not reach the second.
    ends = 0;
    Open(windows);
    controller->ShowNextWindow();
    EXPECT_EQ(ends, 1) << windows;
    EXPECT_EQ(Seen(), "");
  }
}

TEST(Logo, AFirstSceneMayLeadStraightToALevelOfItsChoice) {
  TestGame game(TestGame::With::GameResources);
  engine::Resources::AddData("scenes/Village", R"({"objects": []})");
  game.Open(R"({"objects": [{"name": "Startup", "children": [{"name": "Screen", "active": false}], "components": [
    {"type": "StartupTest.Question", "_window": "Screen"},
    {"type": "Logo.DefaultScreens.LogoController", "_logoWindows": ["."]},
    {"type": "Services.LogoCompleteLoader", "_logoController": ".", "_levelId": "Village"}]}]})");
  const auto* levels = game.Engine().Services().Resolve<App::LevelChanger>();
  game.Run(1);
  // The test never calls ShowNextWindow, so the window comes up through the scene's own
  // components.
  EXPECT_TRUE(game.Find("Screen")->ActiveSelf());
  EXPECT_NE(levels->CurrentLevel(), App::LevelId::Village);
  game.Get<Logo::DefaultScreens::LogoController>("Startup")->CompleteLogo();
  // Looked at before any time passes: completing the logo brings up no load screen, and a second
  // later the level is there.
  EXPECT_FALSE(levels->IsLoadScreenShowed());
  game.Run(1);
  EXPECT_EQ(levels->CurrentLevel(), App::LevelId::Village);
}

/// What a child sees at every later start.
TEST(Logo, TheBunGetsItsHatAndTheLoadScreenLeadsToTheVillage) {
  TestGame game(TestGame::With::GameResources);
  engine::Resources::AddData("scenes/Village", R"({"objects": []})");
  game.OpenScene("Logo");
  // The first start has to be played to its end, or the Logo scene opened below would not be a
  // later one.
  ASSERT_TRUE(PlayFirstStart(game));
  game.Run(3);
  game.OpenScene("Logo");
  const auto* levels = game.Engine().Services().Resolve<App::LevelChanger>();
  // Both pointers belong to the Logo scene, so they are not used once the village is loaded.
  const SceneObject* bun = game.Find("Logo")->Find("Bun");
  const SceneObject* hat = bun->Find("ChefHat");
  EXPECT_FALSE(bun->ActiveInHierarchy());
  // Counted from the opening of the scene, the bun and the sound are there after 1 second, the hat
  // after 3, the load screen between 5.5 and 5.7, and the village by 7.9. A change to the logo's
  // timing has to be followed here.
  game.Run(1);
  EXPECT_TRUE(bun->ActiveInHierarchy());
  EXPECT_FALSE(hat->ActiveInHierarchy());
  EXPECT_TRUE(game.Get<engine::AudioSource>("Logo")->IsPlaying());
  game.Run(2);
  EXPECT_TRUE(hat->ActiveInHierarchy());
  game.Run(2.5f);
  EXPECT_FALSE(levels->IsLoadScreenShowed());
  game.Run(0.2f);
  EXPECT_TRUE(levels->IsLoadScreenShowed());
  game.Run(2.2f);
  EXPECT_EQ(levels->CurrentLevel(), App::LevelId::Village);
  EXPECT_FALSE(levels->IsLoadScreenShowed());
}

}  // namespace StartupTest
