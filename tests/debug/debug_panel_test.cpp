#include "debug/debug_panel.h"

#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "debug/panel/debug_game_actions.h"
#include "debug/panel/panel_view.h"
#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/platform/application.h"
#include "engine/platform/device.h"
#include "engine/platform/input.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "engine/text/text.h"
#include "services/ads/ads_diagnostics.h"
#include "services/push/push_controller.h"
#include "tests/kit/fresh_saves.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"

namespace {

struct TestAdServers : Services::IMediationTestSuiteController, engine::Service {
  bool EnableDebugServers() const override { return debug; }
  void SetEnableDebugServers(bool enabled) override { debug = enabled, ++picks; }
  bool debug = true;
  int picks = 0;
};

/// The panel in a player's build, worked by real taps.
class DebugPanelTest : public testing::Test {
 protected:
  ~DebugPanelTest() override {
    engine::Preferences::DeleteAll();
    engine::Time::SetScale(1);
    engine::Screen::Reset();
    UI::InputBlockManager::Reset();
  }

  template <class T>
  T& Service() {
    return *game.Engine().Services().Resolve<T>();
  }
  Debug::DebugPanel& Panel() { return Service<Debug::DebugPanel>(); }
  void Start(const std::string& scene = "Logo") {
    game.OpenScene(scene);
    Panel().SetEnabled(true);
    game.Run(0.1f);
  }
  /// The shown label that has this in its text.
  engine::Text* Shown(const std::string& part) {
    for (engine::Text* text : Panel().Owner()->GetAllInChildren<engine::Text>()) {
      if (text->GetText().find(part) != std::string::npos) return text;
    }
    return nullptr;
  }
  void Touch(engine::vec2 from, engine::vec2 to, float seconds = 0.05f) {
    engine::Input::PutFinger(1, from);
    game.Run(seconds);
    engine::Input::MoveFinger(1, to);
    game.Frame();
    engine::Input::LiftFinger(1, to);
    game.Run(0.1f);
  }
  void Press(std::initializer_list<std::string> labels) {
    for (const std::string& label : labels) {
      const engine::Text* text = Shown(label);
      ASSERT_TRUE(text) << label;
      Touch(game.PlaceOf(*text->Owner()), game.PlaceOf(*text->Owner()));
    }
  }

  FreshSaves saves;
  TestGame game{TestGame::With::GameResources};
};

TEST_F(DebugPanelTest, APlayerGetsItOnlyByHoldingTheHiddenButtonAndTappingIt) {
  game.OpenScene("Village");
  game.Run(1);  // the welcome has begun
  ASSERT_TRUE(game.RunUntil([] { return UI::InputBlockManager::IsInputEnabled(); }, 60));
  Service<UI::PopupManager>().ShowPopup(UI::PopupId::Settings);
  game.Run(1);
  const engine::vec2 hidden = game.PlaceOf(*game.Find("DebugActivation"));
  Panel().SetState(true);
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

TEST_F(DebugPanelTest, EveryRowDoesWhatItSays) {
  Start("Village");
  Press({"Debug", "Settings", "FPS metre"});
  game.Run(2);
  EXPECT_TRUE(Shown("16.7 ms (60 fps)"));
  EXPECT_TRUE(Shown("---------------<nobr>  Other  </nobr>----------------"));
  Press({"Speedhack"});
  EXPECT_EQ(engine::Time::Scale(), 5);
  Press({"Speedhack", "FPS metre"});
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_FALSE(Shown(" fps)"));

  engine::Application::SetLaunchLink("burger://menu");
  Press({"AppInfo"});
  EXPECT_FALSE(Shown("Speedhack"));
  for (const char* row : {"link</nobr>: burger://menu", "Approved</nobr>: False", " UTC"})
    EXPECT_TRUE(Shown(row)) << row;
  engine::Application::SetLaunchLink("");

  std::string link;
  engine::Device::SetLinkOpener([&](const std::string& address) { return link = address, true; });
  Press({"Logs", "Send logs"});
  engine::Device::SetLinkOpener([](const std::string&) { return true; });
  EXPECT_TRUE(link.starts_with("mailto:"));

  Press({"Custome", "+", "-", "-"});
  EXPECT_TRUE(Shown("-1"));
  Press({"Close"});

  auto& popups = Service<UI::PopupManager>();
  for (const UI::PopupId id : engine::EnumValues<UI::PopupId>()) {
    if (!popups.IsPopupExist(id)) continue;
    Press({"Debug", "Popups"});
    for (engine::Text* row : Panel().ModuleView().Content()->GetAllInChildren<engine::Text>()) {
      if (row->GetText() == engine::EnumName(id)) Touch(game.PlaceOf(*row->Owner()), game.PlaceOf(*row->Owner()));
    }
    game.Run(1.5f);
    EXPECT_EQ(popups.LastPopupId(), id) << engine::EnumName(id);
  }

  const auto& levels = Service<App::LevelChanger>();
  Press({"Debug", "Scenes", "Undefined"});
  EXPECT_TRUE(game.log.Saw("no scene for the level"));
  for (const App::LevelId level :
       {App::LevelId::KitchenBurger, App::LevelId::Dev, App::LevelId::Village, App::LevelId::Logo}) {
    Press({"Debug", "Scenes", engine::EnumName(level)});
    EXPECT_TRUE(game.RunUntil([&] { return levels.CurrentLevel() == level; }));
  }
  engine::Preferences::SetInt("TERMSOFUSE_ANSWERED", 0);
  Press({"Debug", "Settings", "Restart logo"});
  EXPECT_TRUE(engine::Preferences::GetInt("TERMSOFUSE_ANSWERED", 1));
}

TEST_F(DebugPanelTest, ItStillClosesAfterTheSettingsWereCleared) {
  Start();
  for (const char* row : {"Clear PlayerPrefs", "Clear Cache"}) {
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
  EXPECT_FALSE(Shown("stirred"));
  Shown("SOUP")->Owner()->GetInParents<engine::CanvasScrollView>()->SetOffset(1e6f);
  game.Frame();
  Press({"SOUP"});
  log.Log("SOUP", "served");
  game.Run(0.1f);
  const engine::Text* text = Shown("stirred");
  ASSERT_TRUE(text);
  EXPECT_LT(text->GetText().find("served"), text->GetText().find("stirred 19"));

  const auto* scroll = text->Owner()->GetInParents<engine::CanvasScrollView>();
  const engine::vec2 middle = game.PlaceOf(*scroll->Owner());
  Touch(middle, middle + engine::vec2(0, 40));
  EXPECT_GT(scroll->Offset(), 20);
  Press({"Close"});
  log.Log("SOUP", "eaten");
  game.Frame();
  EXPECT_EQ(text->GetText().find("eaten"), std::string::npos) << "a closed panel builds no text";
}

TEST_F(DebugPanelTest, ADropdownRunsItsFirstPickOnceAndThenWhatIsTapped) {
  game.Engine().Services().BindTo<Services::IMediationTestSuiteController, TestAdServers>();
  Start();
  auto* servers = dynamic_cast<TestAdServers*>(&Service<Services::IMediationTestSuiteController>());
  EXPECT_EQ(servers->picks, 1);
  Press({"Debug", "Settings", "...", "Release"});
  EXPECT_EQ(servers->picks, 2);
  EXPECT_FALSE(servers->debug);
}

TEST_F(DebugPanelTest, RemindersAndSubmodulesGetTheirRows) {
  engine::Resources::AddData("Configs/AppInfo", R"({"SubmoduleVersions": [
      {"Name": "core", "Branch": "main", "LastCommitTime": "2023-02-03T14:05:09Z"}]})");
  game.Engine().Services().Bind<Services::PushController>().FromNewObject("PushController");
  Start();
  Press({"Debug", "Settings", "Create Test Pushes", "Create All Pushes", "AppInfo"});
  EXPECT_TRUE(Shown("core[main]: \n\t03/02/2023 02:05:09"));
  Service<Services::PushController>().OnRuntimePushOpened("hungry");
  EXPECT_TRUE(Shown("LastNotificationData: hungry"));
}

TEST_F(DebugPanelTest, CountersAndChangingLabelsAreReadAgainAfterATap) {
  Start();
  Press({"Debug", "Scenes"});
  auto* page = Panel().Owner()->Find("ScenesModule")->Get<Debug::AbstractDebugModule>();
  int buns = 41;
  const engine::Action<> more(page, [&] { ++buns; }), fewer(page, [&] { --buns; });
  Debug::DebugBaseCounter* counter = Service<Debug::DebugFactory>().CreateBaseCounter();
  counter->Init([&] { return buns; }, more, fewer);
  page->AddItem(counter->Owner());
  Debug::DebugBaseButton* button = Service<Debug::DebugFactory>().CreateBaseButton();
  button->Init([&] { return "Buns " + std::to_string(buns); }, more);
  page->AddItem(button->Owner());
  game.Frame();
  Press({"+", "+", "-"});
  EXPECT_TRUE(Shown("42"));
  Press({"Buns 41"});
  EXPECT_TRUE(Shown("Buns 43"));
}

TEST_F(DebugPanelTest, AScenesShortcutsGoWithItAlsoInTheVerticalLayout) {
  engine::Screen::SetSize({720, 1280});
  Start();
  EXPECT_EQ(Panel().PanelOrientationValue(), Debug::DebugPanel::PanelOrientation::Vertical);
  Debug::DebugGameActions& actions = *Panel().GameActions();
  int won = 0;
  actions.Register(&actions, "Win", {&actions, [&] { won += 1; }});
  actions.Register(&actions, "Win", {&actions, [&] { won += 10; }});
  actions.Unregister(&actions, "Win");
  actions.Unregister(&Panel(), "Win");
  Press({"Debug", "Win"});
  EXPECT_EQ(won, 10);
  Press({"Scenes", "Logo", "Debug"});
  EXPECT_FALSE(Shown("Win"));
}

}  // namespace
