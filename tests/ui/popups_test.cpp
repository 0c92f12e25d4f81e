/*
 * Checks the stack of popups: which one is on top, which come back, when a close is granted and
 * whether input is free again. The fixture makes up small popup templates and a config as JSON,
 * and it writes the show, hide and close events of the manager into notes. Tests call the manager
 * directly and run the game for short, chosen times, because opening, closing and the late close
 * button take time. The input block and the screen size are static state, which the fixture resets
 * at the end.
 */
#include <gtest/gtest.h>

#include "app/loading/level_changer.h"
#include "app/logging/debug_service.h"
#include "app/profile/uwg_compliance_controller.h"
#include "app/saves/saves_service.h"
#include "engine/platform/preferences.h"
#include "engine/platform/screen.h"
#include "services/ads/i_monetization_controller.h"
#include "tests/kit/test_game.h"
#include "ui/popups/popup_manager.h"
#include "ui/popups/popup_screen_window.h"
#include "ui/touch/input_block_manager.h"

namespace UI {
namespace {

class Popups : public testing::Test {
 protected:
  Popups() {
    engine::Resources::AddData("PopupCamera", R"({"components": [{"type": "UI.PopupManager", "_popupCamera": "."},
        {"type": "UI.PopupCamera", "camera": "View", "toolkitCamera": "View", "dummySprite": "Dummy",
         "dummyCollider": "Dummy"}],
        "children": [{"name": "View", "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
          {"name": "Dummy", "components": [{"type": "engine.SpriteRenderer"}, {"type": "engine.BoxCollider"},
            {"type": "UI.SpriteRendererUniversalSprite", "_spriteRenderer": "."}]}]})");
    engine::Resources::AddData("Window", R"({"components": [{"type": "UI.PopupScreenWindow", "_window": "Frame",
        "_closeButton": "Close"}], "children": [{"name": "Frame", "children": [{"name": "Close"}]}]})");
    engine::Resources::AddData("Plain", R"({"components": [{"type": "UI.PopupScreenWindow", "_window": "Frame"}],
        "children": [{"name": "Frame"}]})");
    engine::Resources::AddData("Full", R"({"components": [{"type": "UI.PopupScreenFullscreen", "_elems": ["Page"],
        "_closeButton": "Close", "_settings": {"_popupType": "fullscreen", "_cameraFit": "FitWidth"}}],
        "children": [{"name": "Page"}, {"name": "Close"}]})");
    engine::Resources::AddData("Empty", "{\"children\": []}");
    // Leads Rate to a path with no data and Push to an object that is no popup, and leaves out
    // None, which gives three ways of failing to open.
    engine::Resources::AddData("Configs/PopupsConfig", R"([{"PopupId": "Settings", "ResourcesPath": "Window"},
        {"PopupId": "ConfirmExit", "ResourcesPath": "Plain"}, {"PopupId": "BurgerGrid", "ResourcesPath": "Plain"},
        {"PopupId": "PopupParentControlAge", "ResourcesPath": "Full"},
        {"PopupId": "Rate", "ResourcesPath": "Nowhere"}, {"PopupId": "Push", "ResourcesPath": "Empty"}])");
    engine::Container& services = engine::Engine::Current().Services();
    services.Bind<App::LevelChanger>();
    services.Bind<App::SavesService>();
    services.BindInterfaces<App::DebugService>();
    services.Bind<App::UwgComplianceController>();
    services.BindInterfaces<Services::DummyMonetizationController>();
    PopupsInstaller::Install(services, services.GetAssets().Load<engine::Template>("PopupCamera"));
    game.Open(R"({"objects": [{"name": "Popups", "components": [{"type": "UI.CommonPopupInstaller"}]}]})");
    manager = services.Resolve<PopupManager>();
    // Each event adds its name and id, so that one string proves both the order and the number of
    // events.
    manager->OnPopupShow += {manager, [this](PopupId id) { notes += "show " + engine::EnumName(id) + ", "; }};
    manager->OnPopupHide += {manager, [this](PopupId id) { notes += "hide " + engine::EnumName(id) + ", "; }};
    manager->OnPopupClose += {manager, [this](PopupId id) { notes += "close " + engine::EnumName(id) + ", "; }};
  }
  ~Popups() override {
    InputBlockManager::Reset();
    engine::Screen::Reset();
  }

  TestGame game;
  PopupManager* manager;
  std::string notes;
};

TEST_F(Popups, TheOneBelowComesBack) {
  manager->ShowPopup(PopupId::ConfirmExit);
  EXPECT_FALSE(InputBlockManager::IsInputEnabled());
  game.Run(0.5f);
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
  manager->ShowPopup(PopupId::BurgerGrid);
  game.Run(1);
  EXPECT_EQ(manager->LastPopupId(), PopupId::BurgerGrid);
  manager->ClosePopup();
  manager->ClosePopup();  // a second quick press finds it closing already
  game.Run(1);
  EXPECT_EQ(manager->LastPopupId(), PopupId::ConfirmExit);
  manager->ClosePopup();
  game.Run(1);
  EXPECT_FALSE(manager->IsAnyPopupsOpened());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
  EXPECT_FALSE(manager->PopupCamera()->CameraEnabled());
  // The new popup is announced before the one below hides, and on the way back ConfirmExit is
  // shown before BurgerGrid is closed.
  EXPECT_EQ(notes,
            "show ConfirmExit, show BurgerGrid, hide ConfirmExit, show ConfirmExit, close BurgerGrid, "
            "close ConfirmExit, ");
}

TEST_F(Popups, ARequestDuringACloseIsNotLost) {
  manager->ShowPopup(PopupId::ConfirmExit);
  game.Run(1);
  manager->ShowPopup(PopupId::BurgerGrid);
  game.Run(1);
  // The request comes from inside the callback of the close, when ConfirmExit is the one due to
  // come back; Settings has to end on top.
  manager->ClosePopup({manager, [this] { manager->ShowPopup(PopupId::Settings); }});
  game.Run(2);
  EXPECT_EQ(manager->LastPopupId(), PopupId::Settings);
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

TEST_F(Popups, OneThatCanNotBeMadeLeavesTheShownOneThere) {
  manager->ShowPopup(PopupId::ConfirmExit);
  game.Run(1);
  manager->ShowPopup(PopupId::None);
  EXPECT_TRUE(game.log.Saw("Popup with id: None not found in dictionary"));
  manager->ShowPopup(PopupId::Rate);
  EXPECT_TRUE(game.log.Saw("there is no Nowhere"));
  manager->ShowPopup(PopupId::Push);
  game.Run(1);
  EXPECT_TRUE(game.log.Saw("AbstractPopupScreen component not found with path: Empty"));
  EXPECT_EQ(manager->LastPopupId(), PopupId::ConfirmExit);
  // No failed request may have removed the window that was there, or left the input shut.
  EXPECT_TRUE(manager->Owner()->GetInChildren<PopupScreenWindow>());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

TEST_F(Popups, TheFadeOfTheLastOneLetsNoFingerThroughTheNext) {
  manager->ShowPopup(PopupId::ConfirmExit);
  game.Run(1);
  manager->ClosePopup();
  // Stops at the moment no popup counts as open, when the fade may still be running. Its end must
  // not switch off the collider that the next popup needs.
  ASSERT_TRUE(game.RunUntil([&] { return !manager->IsAnyPopupsOpened(); }));
  manager->ShowPopup(PopupId::PopupParentControlAge);
  game.Run(1);
  EXPECT_TRUE(manager->PopupCamera()->BlockColliderEnabled());
}

TEST_F(Popups, AnOpenOneFollowsTheShapeOfTheWindow) {
  // 1600 x 720 is 2.22 to 1 and fits by height; 800 x 600 is 1.33 to 1 and fits by width, and one
  // frame is enough for the change.
  engine::Screen::SetSize({1600, 720});
  manager->ShowPopup(PopupId::PopupParentControlAge);
  game.Run(1);
  EXPECT_EQ(manager->PopupCamera()->ToolkitCamera()->CurrentAutoScale(), engine::AutoScale::FitHeight);
  engine::Screen::SetSize({800, 600});
  game.Frame();
  EXPECT_EQ(manager->PopupCamera()->ToolkitCamera()->CurrentAutoScale(), engine::AutoScale::FitWidth);
}

TEST_F(Popups, OneThatBreaksWhileItComesCallsBackAndGoes) {
  const auto lose = [this](const char* piece) { engine::World::Destroy(game.Find(piece)); };
  for (const PopupId id : {PopupId::ConfirmExit, PopupId::PopupParentControlAge}) {
    int called = 0;
    manager->ShowPopup(id, {manager, [&] { ++called; }});
    // Takes away a part the popup refers to before any time has run: Frame of the plain window,
    // Page of the fullscreen one.
    lose(id == PopupId::ConfirmExit ? "Frame" : "Page");
    game.Run(7);
    EXPECT_EQ(called, 1);
    EXPECT_FALSE(manager->IsAnyPopupsOpened());
    EXPECT_TRUE(InputBlockManager::IsInputEnabled());
    EXPECT_TRUE(notes.ends_with("close " + engine::EnumName(id) + ", "));
    game.log.Saw("");
  }
}

TEST_F(Popups, TheCloseButtonComesLateAndThenStays) {
  manager->ShowPopup(PopupId::Settings);
  game.Run(3.9f);
  // Asked at 3.9 s, before the close button is there, so the popup is still open at 3.95. At 4.15
  // it is covered by another one.
  manager->ClosePopup();
  game.Run(0.05f);
  EXPECT_TRUE(manager->IsAnyPopupsOpened());
  game.Run(0.2f);
  manager->ShowPopup(PopupId::ConfirmExit);
  game.Run(1);
  manager->ClosePopup();
  game.Run(0.5f);
  // Settings has been back for less than 0.5 s, yet it closes: a button that has come once does
  // not make anyone wait again.
  manager->ClosePopup();
  game.Run(0.5f);
  EXPECT_FALSE(manager->IsAnyPopupsOpened());
}

TEST_F(Popups, AFullscreenOneComesInTwoSteps) {
  const auto sizeOf = [this](const char* part) { return game.Find(part)->LocalScale().x; };
  bool shown = false;
  manager->ShowPopup(PopupId::PopupParentControlAge, {manager, [&] { shown = true; }});
  game.Run(0.15f);
  EXPECT_EQ(sizeOf("Page"), 0);
  game.Run(0.3f);
  EXPECT_EQ(sizeOf("Page"), 1);
  EXPECT_TRUE(shown);
  // Brings the time to 0.15 + 0.3 + 3.35 = 3.8 s. The close asked for here is refused and the
  // popup is still there at 4.1; the one asked for then is granted.
  game.Run(3.35f);
  manager->ClosePopup();
  game.Run(0.3f);
  EXPECT_TRUE(manager->IsAnyPopupsOpened()) << "its close button still grows";
  manager->ClosePopup();
  game.Run(0.3f);
  EXPECT_FALSE(manager->IsAnyPopupsOpened());
}

TEST_F(Popups, OneThatHidesBeforeItIsUpBeginsAnew) {
  manager->ShowPopup(PopupId::PopupParentControlAge);
  game.Run(0.1f);
  manager->ShowPopup(PopupId::ConfirmExit);
  manager->ShowPopup(PopupId::BurgerGrid);  // the newest wish counts
  game.Run(1);
  EXPECT_EQ(manager->LastPopupId(), PopupId::BurgerGrid);
  manager->ClosePopup();
  game.Run(0.3f);
  EXPECT_EQ(manager->LastPopupId(), PopupId::PopupParentControlAge);
  // The page starts again from 0 instead of going on, and so does the wait for its close button: a
  // close asked for 3 s later is still refused.
  EXPECT_EQ(game.Find("Page")->LocalScale().x, 0);
  game.Run(3);
  manager->ClosePopup();
  game.Run(0.3f);
  EXPECT_TRUE(manager->IsAnyPopupsOpened()) << "its close button still grows";
}

TEST_F(Popups, AnotherSceneEndsThemAll) {
  manager->ShowPopup(PopupId::ConfirmExit);
  game.Run(0.1f);
  // The load starts in the middle of a change from one popup to the next; neither may stay, nor
  // the block on the input.
  manager->ShowPopup(PopupId::BurgerGrid);
  engine::Engine::Current().Services().Resolve<App::LevelChanger>()->OnStartLoad(App::LevelId::Village);
  game.Run(1);
  EXPECT_FALSE(manager->IsAnyPopupsOpened());
  EXPECT_TRUE(InputBlockManager::IsInputEnabled());
}

TEST_F(Popups, HiddenOnesCanBeDroppedUnseen) {
  const auto depths = [this] {
    std::string all;
    for (const auto* popup : manager->Owner()->GetAllInChildren<AbstractPopupScreen>(true)) {
      all += engine::Concat(static_cast<int>(popup->Owner()->LocalPosition().z), " ");
    }
    return all;
  };
  for (const PopupId id :
       {PopupId::Settings, PopupId::PopupParentControlAge, PopupId::BurgerGrid, PopupId::ConfirmExit}) {
    manager->ShowPopup(id);
    game.Run(1);
  }
  notes.clear();
  // Each later popup lies 5 nearer: 80 for Settings down to 65 for ConfirmExit, the visible one.
  EXPECT_EQ(depths(), "80 75 70 65 ");
  // Drops the 70 of BurgerGrid, which lies right under the top. The frame lets the removal take
  // effect before the children are read again.
  manager->RemovePenultPopupFromStack();
  manager->RemovePopupFromStack(3);  // there is none
  game.Frame();
  EXPECT_EQ(depths(), "80 75 65 ");
  manager->RemoveAllFromStack();
  manager->RemovePenultPopupFromStack();  // nothing lies below the last one
  game.Frame();
  EXPECT_EQ(depths(), "65 ");
  manager->ClosePopup();
  game.Run(1);
  EXPECT_FALSE(manager->IsAnyPopupsOpened());
  // Dropping hidden popups raises no event, so the cleared notes hold only the close of the last
  // one.
  EXPECT_EQ(notes, "close ConfirmExit, ");
}

TEST_F(Popups, TheStoredSwitchIsOnUntilItIsTurnedOff) {
  EXPECT_TRUE(PopupManager::IsPopupTryToCloseIgnored());
  PopupManager::SetIsPopupTryToCloseIgnored(false);
  EXPECT_FALSE(PopupManager::IsPopupTryToCloseIgnored());
  // The stored number is the reverse of the switch: 1 stands for turned off. It is deleted below
  // so that it does not reach other tests.
  EXPECT_EQ(engine::Preferences::GetInt("IS_POPUP_TRY_TO_CLOSE_IGNORED"), 1);
  engine::Preferences::Delete(PopupManager::DeterminePopupTryToClosePrefs);
}

TEST_F(Popups, NobodyWaitsForACloseButtonInTheStrictMode) {
  // Set before the show. The popup then becomes closable between 0.6 and 0.75 s, where
  // TheCloseButtonComesLateAndThenStays still finds it refusing at 3.9.
  game.Engine().Services().Resolve<App::UwgComplianceController>()->SetValue(true, "a test");
  manager->ShowPopup(PopupId::Settings);
  game.Run(0.6f);
  const auto* popup = manager->Owner()->GetInChildren<AbstractPopupScreen>();
  EXPECT_FALSE(popup->IsAvailableToClose());
  game.Run(0.15f);
  EXPECT_TRUE(popup->IsAvailableToClose());
}

}  // namespace
}  // namespace UI
