/*
 * Opens and closes screens on a shared panel and checks what is active, how far a fade has come
 * and whether input is blocked. The panel component is asked for a screen by id; it fades itself
 * in first and then the screen, and undoes this when the last screen closes. The tests watch the
 * fades by running the game for parts of a second, so their waits depend on how long the fades
 * take. Input stays blocked while a screen is open and must be free again once the panel is gone.
 */
#include <gtest/gtest.h>

#include <regex>

#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "tests/kit/test_game.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

namespace UI {

using AlphaScreen = AbstractMarluneScreen<AlphaShowBehavior, AlphaHideBehavior>;
// Adds nothing to the alpha screen; it gives the scene text a concrete type to name. The id in the
// text tells two such screens apart.
class TestScreen : public AlphaScreen {
  REFLECTED(TestScreen)
};
REFLECT(TestScreen, AlphaScreen)

namespace {

// The screens are children of the panel, so they can be seen only while it is active too. Debug
// has a sprite whose alpha can be read; About has a button in the middle that closes the topmost
// screen.
constexpr const char* kScene = R"({"objects": [
  {"name": "Camera", "position": [0, 0, -10], "components": [{"type": "engine.Camera"},
    {"type": "engine.UiCamera", "_nativeResolution": [800, 600], "_alwaysTouchable": true}]},
  {"name": "Panel", "components": [{"type": "UI.CanvasGroup"},
    {"type": "UI.MarluneScreens", "_showBehavior": {"_canvasGroup": "."}, "_hideBehavior": {"_canvasGroup": "."}}],
   "children": [
    {"name": "Debug", "components": [{"type": "UI.CanvasGroup"}, {"type": "engine.SpriteRenderer"},
      {"type": "UI.TestScreen", "_marluneScreenId": "DebugScreen",
       "_showBehavior": {"_canvasGroup": "."}, "_hideBehavior": {"_canvasGroup": "."}}]},
    {"name": "About", "components": [{"type": "UI.CanvasGroup"},
      {"type": "UI.TestScreen", "_marluneScreenId": "AboutMarlune",
       "_showBehavior": {"_canvasGroup": "."}, "_hideBehavior": {"_canvasGroup": "."}}],
     "children": [{"name": "Close", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "UI.UniversalButton", "_action": ["Panel:CloseLastScreen"]}]}]}]}]})";

TEST(StudioScreens, OpenOverEachOtherAndCloseByTheirOwnButton) {
  TestGame game;
  game.Open(kScene);
  engine::Screen::SetSize({800, 600});
  auto* panel = static_cast<MarluneScreens*>(game.Find("Panel")->Get<MarluneScreens>());
  const engine::SceneObject &debug = *game.Find("Debug"), &about = *game.Find("About");
  // Reads each object's own switch and not its parent's, so a screen left on inside a closed panel
  // would show up in the text.
  const auto shown = [&] {
    return std::string(panel->Owner()->ActiveSelf() ? "panel " : "") + (debug.ActiveSelf() ? "debug " : "") +
           (about.ActiveSelf() ? "about" : "");
  };
  const auto clearness = [&] { return debug.Get<engine::SpriteRenderer>()->Values().GetFloat("_Alpha", 1); };
  EXPECT_EQ(shown(), "");

  panel->ShowScreen(MarluneScreenId::DebugScreen);
  // After 0.2 seconds the panel is still fading in and the screen has not begun. At 0.6 the screen
  // is on its way, and by 0.9 it is done.
  game.Run(0.2f);
  EXPECT_EQ(clearness(), 0) << "the panel comes first";
  game.Run(0.4f);
  EXPECT_GT(clearness(), 0.2f);
  EXPECT_LT(clearness(), 0.8f);
  game.Run(0.3f);
  EXPECT_EQ(clearness(), 1);
  EXPECT_FALSE(InputBlockManager::IsInputEnabled());

  // Debug is switched off while About covers it but stays open underneath. A second entry for
  // About would make the first tap below uncover About again instead of Debug.
  panel->ShowScreen(MarluneScreenId::AboutMarlune);
  panel->ShowScreen(MarluneScreenId::AboutMarlune);  // it is there already
  game.Run(0.7f);
  EXPECT_EQ(shown(), "panel about");

  for (const char* left : {"panel debug ", "panel debug "}) {  // the second tap finds no button
    // Pixel 400, 300 is the middle of the screen, where the Close button lies while About is
    // active.
    engine::Input::PutFinger(1, {400, 300});
    game.Frame();
    engine::Input::LiftFinger(1, {400, 300});
    game.Run(0.7f);
    EXPECT_EQ(shown(), left);
  }
  // Closed and wanted again at once: the last wish holds.
  panel->CloseLastScreen();
  // Short enough to catch the closing halfway. The second that follows would let a leftover fade
  // finish and switch the screen off.
  game.Run(0.1f);
  panel->ShowScreen(MarluneScreenId::DebugScreen);
  game.Run(1);
  EXPECT_EQ(shown(), "panel debug ");
  EXPECT_EQ(clearness(), 1);
  panel->CloseLastScreen();
  // One screen is open, so this second call finds nothing to close and must do no harm.
  panel->CloseLastScreen();
  game.Run(1);
  EXPECT_EQ(shown(), "");
  EXPECT_FALSE(panel->IsAnyScreenOpened());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
  engine::Screen::Reset();
}

TEST(StudioScreens, OneShownAtOnceWhileItFadesStays) {
  TestGame game;
  game.Open(kScene);
  // The panel has to be on as well, because the check at the end asks for activity through all
  // parents.
  game.Get<MarluneScreens>("Panel")->ShowInstant();
  IMarluneScreen& screen = *game.Get<TestScreen>("Debug");
  screen.ShowInstant();
  screen.Hide();
  game.Run(0.2f);
  // Has to cancel the fade under way, which would otherwise switch the screen off when it ended.
  screen.ShowInstant();
  game.Run(1);
  EXPECT_TRUE(game.Find("Debug")->ActiveInHierarchy());
  EXPECT_EQ(game.Get<engine::SpriteRenderer>("Debug")->Values().GetFloat("_Alpha", 1), 1);
}

TEST(StudioScreens, WithoutTheirGroupsTheyComeAndGoAtOnce) {
  TestGame game;
  // Renames the component type to one that does not exist, so the groups are not created. The
  // "_canvasGroup" settings stay as they are and now point at nothing, which the log must mention.
  game.Open(std::regex_replace(kScene, std::regex("UI.CanvasGroup"), "UI.CanvasGroupx"));
  EXPECT_TRUE(game.log.Saw("CanvasGroup"));
  auto* panel = game.Get<MarluneScreens>("Panel");
  EXPECT_FALSE(panel->Owner()->ActiveSelf());
  panel->ShowScreen(MarluneScreenId::AboutMarlune);
  // A tenth of a second is less than the fades need in the first test, so a screen that is there
  // by now came without one.
  game.Run(0.1f);
  EXPECT_TRUE(game.Find("About")->ActiveInHierarchy());
  panel->CloseLastScreen();
  game.Run(0.1f);
  EXPECT_FALSE(panel->Owner()->ActiveSelf());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

TEST(StudioScreens, OneThatIsMissingChangesNothing) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Panel", "components": [{"type": "UI.CanvasGroup"},
      {"type": "UI.MarluneScreens", "_showBehavior": {"_canvasGroup": "."},
       "_hideBehavior": {"_canvasGroup": "."}}]}]})");
  auto* panel = game.Get<MarluneScreens>("Panel");
  try {
    panel->ShowScreen(MarluneScreenId::DebugScreen);
    // Without this line a call that throws nothing would pass the test.
    ADD_FAILURE() << "no error";
  } catch (const std::exception& error) {
    EXPECT_STREQ(error.what(), "Missing screen with id: DebugScreen");
  }
  // The failed call must leave no trace: a panel already switched on, or input already blocked,
  // would have no screen to close and free it again.
  EXPECT_FALSE(panel->Owner()->ActiveSelf());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

}  // namespace
}  // namespace UI
