/*
 * Drives the debug panel as a tester would: Press taps controls by their visible text, and Shown
 * looks up a text to prove what is displayed. The panel, its pages and the services live in one
 * game, so bound services, resources and the screen size are set before Start. Opening the panel
 * blocks the game's input and closing it must release the block, which several tests check through
 * InputBlockManager.
 */
#include "debug/debug_panel.h"

#include "app/logging/debug_service.h"
#include "app/scenes/abstract_gameplay_scene_controller.h"
#include "debug/construction/construction_elements.h"
#include "debug/panel/debug_game_actions.h"
#include "debug/panel/panel_view.h"
#include "debug/popups_default_params.h"
#include "engine/data/assets.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "services/push/push_controller.h"
#include "tests/debug/panel_fixture.h"
#include "tests/debug/test_ads.h"
#include "ui/popups/popup_manager.h"

// Adds nothing to the abstract controller; it gives a scene description a concrete type to name,
// so that a game can be won in the test of the Win shortcut.
class WinnableScene : public App::AbstractGameplaySceneController {
  REFLECTED(WinnableScene)
};
REFLECT(WinnableScene, App::AbstractGameplaySceneController)

namespace {

using DebugPanelTest = PanelFixture;

TEST_F(DebugPanelTest, APlayerGetsItOnlyByHoldingTheHiddenButtonAndTappingIt) {
  game.OpenScene("Village");
  game.Run(1);  // the welcome has begun
  // The welcome blocks input at first, so the test waits up to 60 seconds for it to be released
  // before opening a popup.
  ASSERT_TRUE(game.RunUntil([] { return UI::InputBlockManager::IsInputEnabled(); }, 60));
  Service<UI::PopupManager>().ShowPopup(UI::PopupId::Settings);
  game.Run(1);
  const engine::vec2 hidden = game.PlaceOf(*game.Find("DebugActivation"));
  Panel().SetState(true);
  // Two short taps, a 9 second hold and a 10.5 second hold each leave the panel closed. It is the
  // tap after the long hold that brings up the Debug button.
  for (const float seconds : {0.05f, 0.05f, 9.0f, 10.5f}) {
    Touch(hidden, hidden, seconds);
    EXPECT_FALSE(Panel().Owner()->ActiveInHierarchy()) << seconds;
  }
  Touch(hidden, hidden);
  Press({"Debug"});
  EXPECT_FALSE(UI::InputBlockManager::IsInputEnabled());
  Press({"Close"});
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
}

TEST_F(DebugPanelTest, TheGameFeelsNoTouchThatBeginsOnItExceptOnTheAnalyticsOverlay) {
  Start();
  // Reports whether the game's input sees a finger put down at the place. The answer is taken
  // before the finger is lifted; lifting it then completes a real tap, so the first probe also
  // opens the panel.
  const auto reachesTheGame = [&](engine::vec2 place) {
    engine::Input::PutFinger(1, place);
    game.Frame();
    const bool felt = !engine::Input::Touches().empty() || engine::Input::MouseHeld();
    engine::Input::LiftFinger(1, place);
    game.Run(0.1f);
    return felt;
  };
  EXPECT_FALSE(reachesTheGame(game.PlaceOf(*game.Find("OpenDebugPanel"))));
  EXPECT_FALSE(reachesTheGame({640, 360})) << "it is open now";
  // The overlay stays on screen after the panel closes, and touches on it must pass through to the
  // game.
  Press({"Analytics", "Log overlay", "Close"});
  EXPECT_TRUE(reachesTheGame(game.PlaceOf(*game.Find("AnalyticsOverlay"))));
}

TEST_F(DebugPanelTest, ItStillClosesAfterTheSettingsWereCleared) {
  Start();
  for (const char* row : {"Clear PlayerPrefs", "Clear Cache"}) {
    // The row tapped in the previous round switched the panel off, so it is enabled again. Being
    // disabled while still open is the state under test: Close must still work and free the input.
    Panel().SetEnabled(true);
    game.Frame();
    Press({"Debug", "Settings", row});
    EXPECT_FALSE(Panel().Enabled());
    Press({"Close"});
    EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
    EXPECT_FALSE(Panel().Owner()->ActiveSelf());
  }
}

TEST_F(DebugPanelTest, TheLogShowsTheTagsThatAreOnNewestFirstAndScrolls) {
  Start();
  auto& log = Service<App::IDebugService>();
  for (int line = 0; line < 20; ++line) log.Log("SOUP", "stirred " + std::to_string(line));
  Press({"Debug", "Logs"});
  // The tag starts switched off, so none of the 20 lines show. Once it is on, lines logged before
  // the switch appear as well.
  EXPECT_FALSE(Shown("stirred"));
  Shown("SOUP")->Owner()->GetInParents<engine::CanvasScrollView>()->SetOffset(1e6f);
  game.Frame();
  Press({"SOUP"});
  log.Log("SOUP", "served");
  game.Run(0.1f);
  const engine::Text* text = Shown("stirred");
  ASSERT_TRUE(text);
  // Newest first means that "served", logged last, stands before "stirred 19" in the text.
  EXPECT_LT(text->GetText().find("served"), text->GetText().find("stirred 19"));

  const auto* scroll = text->Owner()->GetInParents<engine::CanvasScrollView>();
  const engine::vec2 middle = game.PlaceOf(*scroll->Owner());
  Touch(middle, middle + engine::vec2(0, 40));
  // A drag of 40 must scroll by more than 20; the exact distance is left open.
  EXPECT_GT(scroll->Offset(), 20);
  Press({"Close"});
  log.Log("SOUP", "eaten");
  game.Frame();
  EXPECT_EQ(text->GetText().find("eaten"), std::string::npos) << "a closed panel builds no text";
}

TEST_F(DebugPanelTest, WithoutAnAdsModuleItsPageIsEmpty) {
  Start();
  Press({"Debug", "Ads"});
  EXPECT_EQ(Panel().ModuleView().Owner()->GetAllInChildren<engine::Text>().size(), 1u) << "only the title";
}

TEST_F(DebugPanelTest, AdZonesComeOnceTheyAreReadyAndATapGoesByTheirState) {
  // The ads service is bound before Start, unlike in the test above, where the page holds nothing
  // but its title.
  game.Engine().Services().BindInterfacesAndSelf<TestAds>();
  engine::Preferences::SetInt("FORCED_MEDIATION_MODE", 2);
  Start();
  TestAds& ads = Service<TestAds>();
  ads.ready = false;
  Press({"Debug", "Ads"});
  EXPECT_TRUE(Shown("AdMob")) << "the stored mode";
  EXPECT_FALSE(Shown("strip"));
  ads.ready = ads.banner->loaded = ads.banner->showed = true;
  // Going to another page and back makes the zones appear now that the ads are ready. The banner
  // counts as already showed, yet a tap shows it again.
  Press({"Scenes", "Ads", "strip"});
  EXPECT_EQ(ads.shown, "strip ") << "a banner may be shown again";

  Press({"Banner", "Rewarded"});
  const struct {
    bool on, loaded, loading, showed;
    float red;
    const char* effect;
  } cases[] = {{true, false, false, false, 1, "load"},
               {true, false, true, false, 1, ""},
               {true, true, false, false, 0.57f, "clip "},
               {true, true, false, true, 0.08f, ""},
               {false, true, false, false, 1, ""}};
  for (const auto& one : cases) {
    ads.rewards = one.on, ads.waterfall = true, ads.shown = "";
    ads.video->loaded = one.loaded, ads.video->loading = one.loading, ads.video->showed = one.showed;
    Press({"clip"});
    // exchange sets the counter back to 0, so a load in one case isn't counted in the next.
    const bool loads = std::exchange(ads.video->loads, 0) > 0;
    EXPECT_EQ(ads.shown + (loads ? "load" : ""), one.effect) << &one - cases;
    // The flag is set before the tap and must be cleared exactly when the tap starts a load.
    EXPECT_EQ(ads.waterfall, !loads);
    EXPECT_EQ(Shown("clip")->Owner()->Parent()->Get<engine::SpriteRenderer>()->GetColor().r, one.red);
  }
}

TEST_F(DebugPanelTest, TheConstructionPageIsBuiltAtTheFirstOpeningAndBearsALateElement) {
  engine::Resources::AddData("ConstructionPage", R"({"type": "Debug.ConstructionDebugConfig", "_header": "Workshop",
      "_constructionElements": [{"type": "Debug.AgeSwitchingConstructionElement"}]})");
  Start();
  auto& page = Service<Debug::ConstructionDebugConfig>();
  EXPECT_FALSE(page.WasConstructed());
  Press({"Debug"});
  EXPECT_TRUE(page.WasConstructed());
  // This element isn't in the page's data and is asked for after the page was built. The page
  // supplies it anyway and returns the same object on the second request.
  const auto& late = page.GetConstructionElement<Debug::ProjectSettingsConstructionElement>();
  EXPECT_EQ(&page.GetConstructionElement<Debug::ProjectSettingsConstructionElement>(), &late);
  Press({"Close", "Debug", "Workshop", "-"});
  EXPECT_TRUE(Shown("-1"));
  // The panel has been opened twice by now; a single counter shows that the page wasn't built
  // again.
  EXPECT_EQ(Panel().ModuleView().Content()->GetAllInChildren<Debug::DebugBaseCounter>().size(), 1u);
}

TEST_F(DebugPanelTest, RemindersAndSubmodulesGetTheirRows) {
  engine::Resources::AddData("Configs/AppInfo", R"({"SubmoduleVersions": [
      {"Name": "core", "Branch": "main", "LastCommitTime": "2023-02-03T14:05:09Z"}]})");
  game.Engine().Services().Bind<Services::PushController>().FromNewObject("PushController");
  Start();
  Press({"Debug", "Settings", "Create Test Pushes", "Create All Pushes", "AppInfo"});
  // The day comes before the month, and 14:05:09 is written on a 12-hour clock without AM or PM.
  EXPECT_TRUE(Shown("core[main]: \n\t03/02/2023 02:05:09"));
  // The page is already open here, so its text must follow the notification without another tap.
  Service<Services::PushController>().OnRuntimePushOpened("hungry");
  EXPECT_TRUE(Shown("LastNotificationData: hungry"));
}

TEST_F(DebugPanelTest, PopupsStandInTheOrderOfTheirIdsAndGetTheArgumentsLeftForThem) {
  Start();
  Press({"Debug", "Popups"});
  std::string rows;
  for (const auto* text : Panel().ModuleView().Content()->GetAllInChildren<engine::Text>())
    rows += text->GetText() + " ";
  EXPECT_EQ(rows, "Settings ConfirmExit BurgerGrid Rate Push PopupParentControlAge ");

  bool left = false;
  // Arguments stored under a popup's id are handed over when its row is tapped. The flag proves
  // it: it turns true only through this action, which LeaveButton runs.
  Service<Debug::PopupsDefaultParams>().Params[UI::PopupId::ConfirmExit] =
      engine::Arguments(engine::Action<>(&Panel(), [&] { left = true; }));
  Press({"ConfirmExit"});
  game.Run(1.5f);
  game.Tap("LeaveButton");
  EXPECT_TRUE(game.RunUntil([&] { return left; }));
}

TEST_F(DebugPanelTest, CountersAndChangingLabelsAreReadAgainAfterATap) {
  Start();
  Press({"Debug", "Scenes"});
  auto* page = game.Get<Debug::AbstractDebugModule>("ScenesModule");
  int buns = 41;
  const engine::Action<> more(page, [&] { ++buns; }), fewer(page, [&] { --buns; });
  Debug::DebugBaseCounter* counter = Service<Debug::DebugFactory>().CreateBaseCounter();
  counter->Init([&] { return buns; }, more, fewer);
  page->AddItem(counter->Owner());
  Debug::DebugBaseButton* button = Service<Debug::DebugFactory>().CreateBaseButton();
  button->Init([&] { return "Buns " + std::to_string(buns); }, more);
  page->AddItem(button->Owner());
  game.Frame();
  // The counter goes 41, 42, 43, 42. The button still reads "Buns 41" afterwards, because its
  // label is read again after its own tap, which then takes the value to 43.
  Press({"+", "+", "-"});
  EXPECT_TRUE(Shown("42"));
  Press({"Buns 41"});
  EXPECT_TRUE(Shown("Buns 43"));
}

TEST_F(DebugPanelTest, WinEndsAGameAsWonAndClosesThePanel) {
  game.Open(R"({"objects": [{"name": "Game", "components": [
      {"type": "UI.CommonPopupInstaller"}, {"type": "WinnableScene"}]}]})");
  Panel().SetEnabled(true);
  game.Run(0.1f);
  Press({"Debug", "Win"});
  // Win has to reach the scene's controller through the panel, and the same tap closes the panel
  // and frees the input.
  EXPECT_EQ(engine::EnumName(game.Get<WinnableScene>("Game")->CurrentGameState()), "Win");
  EXPECT_TRUE(UI::InputBlockManager::IsInputEnabled());
  EXPECT_FALSE(Panel().GameActions()->Owner()->ActiveSelf());
}

TEST_F(DebugPanelTest, AScenesShortcutsGoWithItAlsoInTheVerticalLayout) {
  // The size is set before Start because the panel picks its vertical layout from a screen that is
  // taller than wide.
  engine::Screen::SetSize({720, 1280});
  Start();
  EXPECT_EQ(Panel().PanelOrientationValue(), Debug::DebugPanel::PanelOrientation::Vertical);
  Debug::DebugGameActions& actions = *Panel().GameActions();
  int won = 0;
  actions.Register(&actions, "Win", {&actions, [&] { won += 1; }});
  actions.Register(&actions, "Win", {&actions, [&] { won += 10; }});
  // Two actions are registered under one owner and name, and this removes the first of them. The
  // call with another owner removes nothing, so the tap adds 10, not 1 or 11.
  actions.Unregister(&actions, "Win");
  actions.Unregister(&Panel(), "Win");
  Press({"Debug", "Win"});
  EXPECT_EQ(won, 10);
  const auto& list = Panel().CurrentPanelView().ModulesListScrollableObject();
  EXPECT_EQ(list.GetItemLength(*list.Items().front()), 220) << "the list runs sideways";
  // Opening another scene drops the remaining shortcut, although it was not unregistered by hand.
  Press({"Scenes", "Logo", "Debug"});
  EXPECT_FALSE(Shown("Win"));
}

}  // namespace
