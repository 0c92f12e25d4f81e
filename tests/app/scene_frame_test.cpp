/*
 * Checks what surrounds the play in a scene: its cameras and controllers, buttons, popups, the
 * back key and leaving the game. The fixture puts the services of the whole game into the engine's
 * container and registers the templates they need. Each test then opens a scene written as JSON,
 * where installers, if it has them, fill the scene's own container. Tests run the game for a while
 * after an action, so that moves, popups and level changes can finish before the result is read.
 */
#include <gtest/gtest.h>

#include "app/saves/saves_service.h"
#include "app/scenes/abstract_gameplay_scene_controller.h"
#include "app/scenes/back_button_controller.h"
#include "app/scenes/scene_buttons.h"
#include "app/scenes/scene_cameras.h"
#include "app/scenes/scene_controller.h"
#include "app/scenes/template_scene.h"
#include "debug/debug_panel.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "engine/platform/input.h"
#include "engine/toolkit2d/ui_camera.h"
#include "engine/toolkit2d/ui_item.h"
#include "services/ads/crosspromo.h"
#include "services/ads/i_monetization_controller.h"
#include "tests/kit/sound_game.h"
#include "tests/kit/stand_ins.h"
#include "ui/popups/popup_manager.h"
#include "ui/screens/marlune_screens.h"
#include "ui/touch/input_block_manager.h"

namespace SceneFrameTest {

using namespace App;

class Match : public AbstractGameplaySceneController {
  REFLECTED(Match)
 public:
  // Counts the presses that come through to the controller, after an ad or a popup had its chance
  // to use them.
  void BackButtonAction() override { ++backs; }
  int backs = 0;
};
REFLECT(Match, AbstractGameplaySceneController)

class Stage : public SceneController<Stage> {
  REFLECTED(Stage)
 protected:
  void OnCreated() override { ++made; }

 public:
  // Static, so the count can still be read whichever of the stages is destroyed.
  inline static int made = 0;
};
REFLECT(Stage, SceneController<Stage>)

/// A 2D layer with a button for the studio's other games, and an ad that may want the back key.
class Promoting : public AbstractSceneUiController,
                  public Services::ICrosspromoIconButton,
                  public Services::IBackButtonListiner {
  REFLECTED(Promoting)
 public:
  ICrosspromoIconButton* CrosspromoIconButton() override { return this; }
  // The assignment is intended: the call shows the button and reports success in one step.
  bool CheckForShow() override { return shown = true; }
  void Hide() override { shown = false; }
  // Claims the back key only while shown, so that once hidden it lets the next press through.
  bool ActivateForBackButton() const override { return shown; }
  void BackButtonClick() override { Hide(); }
  bool CrosspromoIconNeedToShow() override { return _needed; }

  bool shown = false;

 private:
  // Reflected, so a scene's JSON can turn it off.
  bool _needed = true;
};
REFLECT(Promoting, AbstractSceneUiController, _needed)

class PromotingInstaller : public engine::Installer {
  REFLECTED(PromotingInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    // Bound under an id, by which the back button's controller can tell the ad from other
    // listeners. The instance is the Promoting on the installer's own object, so both have to sit
    // together.
    container.BindTo<Services::IBackButtonListiner, Promoting>()
        .Id(BackButtonController::CrosspromoAdViewId)
        .From(Get<Promoting>());
  }
};
REFLECT(PromotingInstaller, Installer)

using AlphaScreen = UI::AbstractMarluneScreen<UI::AlphaShowBehavior, UI::AlphaHideBehavior>;
class Screen : public AlphaScreen {
  REFLECTED(Screen)
};
REFLECT(Screen, AlphaScreen)

/// A scene with all that leads it.
class SceneFrame : public testing::Test {
 protected:
  SceneFrame() : game("[]") {
    // In this data a component refers to an object by its name, and "." means the object that the
    // component itself is on.
    engine::Resources::AddData("Popups", R"({"components": [{"type": "UI.PopupManager", "_popupCamera": "."},
        {"type": "UI.PopupCamera", "camera": "View", "toolkitCamera": "View", "dummySprite": "Dummy",
         "dummyCollider": "Dummy"}],
        "children": [{"name": "View", "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]},
          {"name": "Dummy", "components": [{"type": "engine.SpriteRenderer"}, {"type": "engine.BoxCollider"},
            {"type": "UI.SpriteRendererUniversalSprite", "_spriteRenderer": "."}]}]})");
    engine::Resources::AddData("Screens", R"({"components": [{"type": "UI.CanvasGroup"}, {"type": "UI.MarluneScreens",
        "_showBehavior": {"_canvasGroup": "."}, "_hideBehavior": {"_canvasGroup": "."}}],
        "children": [{"name": "Screen", "components": [{"type": "UI.CanvasGroup"}, {"type": "SceneFrameTest.Screen",
          "_showBehavior": {"_canvasGroup": "."}, "_hideBehavior": {"_canvasGroup": "."}}]}]})");
    engine::Resources::AddData("Window", R"({"components": [{"type": "UI.PopupScreenWindow", "_window": "Frame",
        "_closeButtonShowTime": 0}], "children": [{"name": "Frame"}]})");
    // Both ids share one window template, so tests tell the popups apart by id and not by their
    // looks.
    engine::Resources::AddData("Configs/PopupsConfig", R"([{"PopupId": "Settings", "ResourcesPath": "Window"},
        {"PopupId": "ConfirmExit", "ResourcesPath": "Window"}])");
    services.BindInterfacesAndSelf<SavesService>();
    services.BindInterfaces<Services::DummyMonetizationController>();
    services.BindInterfacesAndSelf<UI::MarluneScreens>().FromTemplate("Screens");
    services.BindTo<UI::ISystemDialogService, TestDialogs>();
    services.BindInterfacesAndSelf<Debug::DebugPanel>().FromNewObject("DebugPanel");
    // The template is loaded right here, so its data has to be registered above first.
    UI::PopupsInstaller::Install(services, services.GetAssets().Load<engine::Template>("Popups"));
  }
  // Blocked input and the wish to quit are kept in static state, which would otherwise leak into
  // the next test.
  ~SceneFrame() override {
    UI::InputBlockManager::Reset();
    engine::Application::Reset();
  }

  // Looked up at each call, since opening a scene brings a new container. It is not the same as
  // services, which belongs to the engine and stays.
  engine::Container& Scene() { return engine::Scenes::Current().Services(); }

  SoundGame game;
  engine::Container& services = game.Engine().Services();
};

TEST_F(SceneFrame, ItsObjectsFindTheCamerasAndControllers) {
  game.Open(R"({"objects": [
    {"name": "Installer", "components": [{"type": "App.TemplateSceneInstaller", "_sceneCameras": "Cameras",
      "_sceneController": "Controller", "_sceneUiController": "Controller"}]},
    {"name": "Controller", "components": [{"type": "App.TemplateSceneController"},
      {"type": "App.TemplateSceneUiController"}]},
    {"name": "Cameras", "components": [{"type": "App.SceneCameras", "_mainCamera": {"_transform": "Main"},
      "_additionalCameras": [{"_id": "UiCamera"}, {"_id": "Map", "_transform": "Map"}]}]},
    {"name": "Main"}, {"name": "Map"}]})");
  auto* controller = Scene().Resolve<AbstractSceneController>();
  // The controller can be asked for by its base or by its own type, and both lead to the same
  // object.
  EXPECT_EQ(controller, Scene().Resolve<TemplateSceneController>());
  EXPECT_EQ(Scene().Resolve<AbstractSceneUiController>(), Scene().Resolve<TemplateSceneUiController>());

  auto* cameras = Scene().Resolve<SceneCameras>();
  EXPECT_EQ(cameras->GetCamera("MainCamera")->Transform(), game.Find("Main"));
  // The additional cameras also list a "UiCamera", but the built-in one of that name comes first.
  EXPECT_EQ(cameras->GetCamera("UiCamera"), &cameras->UiCamera());
  EXPECT_EQ(cameras->GetCamera("Map")->Transform(), game.Find("Map"));
  // An unknown name gives null, and so does an index past the end: the two additional cameras have
  // the indices 0 and 1.
  EXPECT_EQ(cameras->GetCamera("Moon"), nullptr);
  EXPECT_EQ(cameras->GetAdditionalCamera(2), nullptr);
  SceneCameras::MoveCamera(*cameras->GetCamera("Map"), {4, 2}, 0.5f);
  // Runs a little longer than the move's 0.5 seconds, so that the end position is reached exactly.
  game.Run(0.6f);
  EXPECT_EQ(game.Find("Map")->LocalPosition(), engine::vec3(4, 2, 0));
}

TEST_F(SceneFrame, TheColoringSceneHasCamerasAndALayerButNoController) {
  game.Open(R"({"objects": [
    {"name": "Scene", "components": [
      {"type": "App.ColoringSceneInstaller", "_sceneCameras": ".", "_sceneController": ".", "_sceneUiController": "."},
      {"type": "App.TemplateSceneController"}, {"type": "App.TemplateSceneUiController"},
      {"type": "App.SceneCameras", "_uiCamera": {"_toolkitCamera": "Lens"}}]},
    {"name": "Lens", "components": [{"type": "engine.Camera"}, {"type": "engine.UiCamera"}]}]})");
  EXPECT_EQ(Scene().Resolve<AbstractSceneUiController>(), game.Get<TemplateSceneUiController>("Scene"));
  EXPECT_EQ(Scene().Resolve<TemplateSceneUiController>(), game.Get<TemplateSceneUiController>("Scene"));
  // The installer is given a controller in the data and still does not bind it, so code in such a
  // scene must not require one.
  EXPECT_FALSE(Scene().Has<AbstractSceneController>());
  SceneCameras::ZoomCamera(Scene().Resolve<SceneCameras>()->UiCamera(), 2, 0.5f);
  game.Run(0.6f);
  // Zooming the UI camera acts on the toolkit camera it refers to, which here is on another
  // object.
  EXPECT_EQ(game.Get<engine::UiCamera>("Lens")->ZoomFactor(), 2);
}

TEST_F(SceneFrame, OtherGamesAreOfferedOnlyWhereTheSceneWantsIt) {
  // Each text is spliced into the component's JSON after its type, hence the leading comma. Left
  // empty, both switches keep their defaults and the button shows; turning off either one is
  // enough to hold it back.
  for (const auto& [settings, shown] : std::map<std::string, bool>{
           {"", true}, {R"(, "_needed": false)", false}, {R"(, "_autoShowCrosspromoIconButton": false)", false}}) {
    game.Open(R"({"objects": [{"name": "Ui", "components": [{"type": "SceneFrameTest.Promoting")" + settings + "}]}]}");
    game.Frame();
    EXPECT_EQ(game.Get<Promoting>("Ui")->shown, shown) << settings;
  }
}

TEST_F(SceneFrame, ThePlainBackKeyClosesAnAdThenAnyPopupThenTellsTheController) {
  game.Open(R"({"objects": [
    {"name": "Scene", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "SceneFrameTest.Match"},
      {"type": "App.BaseSceneInstaller", "_sceneController": "."}, {"type": "App.BackButtonInstaller", "_backButton": "Back"},
      {"type": "SceneFrameTest.Promoting"}, {"type": "SceneFrameTest.PromotingInstaller"}]},
    {"name": "Back", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "Common.Scenes.BackButton", "_touchSound": false}]}]})");
  auto* popups = services.Resolve<UI::PopupManager>();
  popups->ShowPopup(UI::PopupId::Settings);
  // Lets the popup finish opening, so that the first press meets both the ad and the popup.
  game.Run(1);
  std::string left;
  // Each press removes one layer. The first hides the ad and leaves the popup, the second closes
  // the popup, and only the third raises the controller's count to 1.
  for (int i = 0; i < 3; ++i) {
    Scene().Resolve<BackButtonController>()->OnBackButtonPressed();
    game.Run(1);
    left += engine::Concat(game.Get<Promoting>("Scene")->shown ? "ad " : "",
                           popups->IsAnyPopupsOpened() ? "popup " : "", game.Get<Match>("Scene")->backs, "; ");
  }
  EXPECT_EQ(left, "popup 0; 0; 1; ");
}

TEST_F(SceneFrame, ANewSceneOnlyNotesTheBackKey) {
  game.Open(R"({"objects": [
    {"name": "Scene", "components": [{"type": "UI.CommonPopupInstaller"}, {"type": "App.TemplateSceneController"},
      {"type": "App.TemplateSceneUiController"},
      {"type": "App.TemplateSceneInstaller", "_sceneController": ".", "_sceneUiController": "."},
      {"type": "App.BackButtonInstaller", "_backButton": "Back"}]},
    {"name": "Back", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "Common.Scenes.BackButton", "_touchSound": false}]}]})");
  std::string noted;
  // Added after the scene was opened, so the lines from loading are not noted. It refers to a
  // local variable, so it must be removed before the test ends.
  const int listener = engine::AddLogListener([&](engine::LogLevel, const std::string& line) { noted += line; });
  Scene().Resolve<BackButtonController>()->OnBackButtonPressed();
  game.Run(1);
  engine::RemoveLogListener(listener);
  // The comparison is exact: one press gives this single line and nothing else is logged.
  EXPECT_EQ(noted, "Back button click");
}

TEST_F(SceneFrame, ButtonsLeadToALevelOrBeginItAnew) {
  // Registers the scene that the first button leads to. It holds the second button, so the reload
  // is tried from inside the new level.
  engine::Resources::AddData("scenes/Village", R"({"objects": [{"name": "Again", "components": [
      {"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "App.LevelChangerReloadSceneButton", "_touchSound": false}]}]})");
  game.Open(R"({"objects": [{"name": "Go", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "App.LevelChangerButton", "_levelId": "Village", "_withLoadScreen": false, "_touchSound": false}]}]})");
  int covered = 0;
  // Counts the load screens. The listener belongs to the level service, which stays when the scene
  // with the button is gone.
  game.levels->OnLoadScreenShow += {game.levels, [&] { ++covered; }};
  game.Get<engine::UiItem>("Go")->SimulateClick();
  game.Run(0.2f);
  ASSERT_EQ(game.levels->CurrentLevel(), LevelId::Village);
  EXPECT_EQ(covered, 0);

  // Held as a Ref, because the reload destroys the object and the test has to ask afterwards
  // whether it is gone.
  const engine::Ref<engine::UiItem> again = game.Get<engine::UiItem>("Again");
  again->SimulateClick();
  game.Run(0.2f);
  EXPECT_FALSE(again);
  // The first button has its load screen turned off and adds nothing, so this one comes from the
  // reload.
  EXPECT_EQ(covered, 1);
  // A reload counts as leaving the level, so the previous scene is the current one.
  EXPECT_EQ(game.levels->PreviousScene(), LevelId::Village);
}

TEST_F(SceneFrame, AGameIsWonOnceAndLostOnesAreTriedAgain) {
  game.Open(R"({"objects": [{"name": "Match", "components": [{"type": "SceneFrameTest.Match"}]}]})");
  game.Frame();
  auto* match = game.Get<Match>("Match");
  std::string states;
  match->OnGameStateChange += {match, [&](GameState state) { states += engine::EnumName(state) + " "; }};
  // The first Gameplay changes nothing and is not announced. After Loose, a Win and a second Loose
  // are ignored, and only Gameplay leads on. Win is final, so the last two are ignored as well.
  for (const GameState state : {GameState::Gameplay, GameState::Loose, GameState::Win, GameState::Loose,
                                GameState::Gameplay, GameState::Win, GameState::Gameplay, GameState::Loose}) {
    match->ChangeGameState(state);
  }
  EXPECT_EQ(states, "Loose Gameplay Win ");

  bool told = false;
  // Also checks the order: PauseState must already give the new value when the listeners are
  // called.
  match->OnPauseStateChange += {match, [&](bool paused) { told = paused && match->PauseState(); }};
  match->ChangePauseState(true);
  EXPECT_TRUE(told);
}

TEST_F(SceneFrame, TheBackKeyIsForTheFirstWhoCanUseIt) {
  game.Open(R"({"objects": [
    {"name": "Installers", "components": [{"type": "UI.CommonPopupInstaller"},
      {"type": "App.ProjectBackButtonInstaller", "_backButton": "Back", "_closeAppButton": "Close"}]},
    {"name": "Back", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}]},
    {"name": "Close", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"}]}]})");
  auto* popups = services.Resolve<UI::PopupManager>();
  auto* screens = services.Resolve<UI::MarluneScreens>();
  auto* key = Scene().Resolve<ProjectBackButtonController>();
  std::string heard;
  const auto hears = [&](const char* what) { return engine::Action<>{key, [&heard, what] { heard += what; }}; };
  game.Get<engine::UiItem>("Back")->OnClick += hears("back ");
  game.Get<engine::UiItem>("Close")->OnClick += hears("close ");
  key->OnBackButtonAction += hears("scene ");
  key->OnBackButtonPressedWithPopupOpened += hears("popup ");
  const auto press = [&] {
    // The key goes down and up before the next frame, so each call is one complete stroke.
    engine::Input::PressKey(engine::Key::Escape);
    engine::Input::ReleaseKey(engine::Key::Escape);
    game.Run(0.1f);
  };

  press();
  // With nothing open, the scene hears of the key first and then the back button is clicked. The
  // exchange empties the notes for the next step, and the close button stays silent throughout.
  EXPECT_EQ(std::exchange(heard, ""), "scene back ");

  UI::InputBlockManager::SetInputState(key, false);
  press();
  EXPECT_EQ(heard, "");
  // An open screen is closed by the key even while input is blocked. No listener hears of that
  // press, or its note would turn up in the next comparison.
  screens->ShowScreen(UI::MarluneScreenId::DebugScreen);
  press();
  EXPECT_FALSE(screens->IsAnyScreenOpened());
  UI::InputBlockManager::SetInputState(key, true);

  popups->ShowPopup(UI::PopupId::Settings);
  game.Run(1);
  press();
  // For an ordinary popup the key only tells the listeners and does not close it, as Settings is
  // still open below.
  EXPECT_EQ(std::exchange(heard, ""), "popup ");
  // The exit question lies on top of Settings and is handled differently: the key closes it
  // without telling anyone, and Settings is the last popup again.
  popups->ShowPopup(UI::PopupId::ConfirmExit);
  game.Run(1);
  press();
  game.Run(1);
  EXPECT_EQ(popups->LastPopupId(), UI::PopupId::Settings);
  EXPECT_EQ(heard, "");
}

TEST_F(SceneFrame, TheGameClosesOnlyAfterAYes) {
  game.Open(R"({"objects": [{"name": "Close", "components": [{"type": "engine.BoxCollider"}, {"type": "engine.UiItem"},
      {"type": "App.CloseAppButton", "_touchSound": false}]}]})");
  // The cast holds because the fixture binds TestDialogs to this interface.
  auto* dialogs = static_cast<TestDialogs*>(services.Resolve<UI::ISystemDialogService>());
  // Answers are given by index: 1 declines and 0 confirms. The refusal comes first, while nothing
  // has asked to quit yet, so its check can't pass or fail because of the other answer.
  for (const std::size_t no : {1, 0}) {
    game.Get<engine::UiItem>("Close")->SimulateClick();
    dialogs->Answer(no);
    EXPECT_EQ(engine::Application::WantsToQuit(), no == 0);
  }
}

TEST_F(SceneFrame, OfTwoStagesTheFirstStays) {
  game.Open(R"({"objects": [{"name": "First", "components": [{"type": "SceneFrameTest.Stage"}]},
      {"name": "Second", "components": [{"type": "SceneFrameTest.Stage"}]}]})");
  // Looks only after a frame, when the surplus stage has been removed together with its object.
  game.Frame();
  EXPECT_EQ(game.Find("Second"), nullptr);
  EXPECT_EQ(Stage::Instance()->Owner(), game.Find("First"));
  // The second stage must go without reaching OnCreated, or work done there would happen twice.
  EXPECT_EQ(Stage::made, 1);
}

}  // namespace SceneFrameTest
