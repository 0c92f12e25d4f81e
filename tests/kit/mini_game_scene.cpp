/*
 * Builds the surroundings of a mini-game as one JSON scene with two cameras, input, popups and an
 * overlay, and adds the test's objects at its end. The installer binds what the scene's components
 * refer to, so that games get it from the container. The constructor fixes the screen first,
 * because places on it depend on the size, and the destructor clears the input blocks that would
 * outlast the scene.
 */
#include "tests/kit/mini_game_scene.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/screen.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_manager.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "ui/popups/popup_manager.h"
#include "ui/touch/input_block_manager.h"

REFLECT(TestTips, Component)

class MiniGameInstaller : public engine::Installer {
  REFLECTED(MiniGameInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    // These two come from references filled in by the scene's data, while the hints get a new
    // object of their own.
    container.Bind<InputManager::InputManager>().From(_inputManager.Get());
    container.Bind<Kitchen::Overlay::OverlayController>().From(_overlay.Get());
    container.Bind<Gameplays::TutorialController3D>().FromNewObject("Hints");
    container.BindInterfaces<Gameplays::ShakeTutorialLayer>();
    InputManager::BindInputGate(container);
  }

 private:
  engine::Ref<InputManager::InputManager> _inputManager;
  engine::Ref<Kitchen::Overlay::OverlayController> _overlay;
};
REFLECT(MiniGameInstaller, Installer, _inputManager, _overlay)

MiniGameScene::MiniGameScene(const std::string& objects) : TestGame(With::GameResources) {
  engine::Screen::Reset();
  engine::Screen::SetSize({1280, 720});
  // A static setting, so it holds beyond this scene.
  InputManager::InputManager::ScreedClickDetectionDistance = 0;
  // The field of view of 39.6 degrees shows 2 * tan(19.8°) = 0.72 m at a distance of 1 m, which
  // fits the 720 pixels of height. The test's objects follow the last comma, so they must not be
  // empty or end with one.
  Open(R"({"objects": [
    {"name": "Installers", "components": [
      {"type": "UI.CommonPopupInstaller"}, {"type": "App.ProjectBackButtonInstaller"},
      {"type": "App.SceneCameras", "_mainCamera": {"_transform": "MainCamera", "_camera": "MainCamera"},
       "_uiCamera": {"_transform": "UiCamera", "_camera": "UiCamera", "_toolkitCamera": "UiCamera"}},
      {"type": "App.BaseSceneInstaller", "_sceneCameras": "."},
      {"type": "MiniGameInstaller", "_inputManager": "MainCamera", "_overlay": "Overlay"}]},
    {"name": "MainCamera", "position": [0, 0, -1], "components": [
      {"type": "engine.Camera", "_layers": ["Default", "Washing"], "_fieldOfView": 39.6},
      {"type": "InputManager.InputManager"}]},
    {"name": "UiCamera", "position": [0, 0, -10], "components": [
      {"type": "engine.Camera", "_order": 1, "_layers": ["Ui"], "_clear": "Depth"}, {"type": "engine.UiCamera"}]},
    {"template": "ui/settings_button", "layer": "Ui",
     "components": [{"type": "engine.CameraAnchor", "_camera": "UiCamera"}]},
    {"name": "Overlay", "components": [{"type": "TestTips"},
      {"type": "Kitchen.Overlay.OverlayController", "_linedTips": "."}]},
    {"template": "gameplays/gesture_games"},)" +
       objects + "]}");
  Frame();
}

MiniGameScene::~MiniGameScene() {
  UI::InputBlockManager::Reset();
}

engine::vec2 MiniGameScene::At(std::string_view name) {
  // Goes through the main camera, so it suits objects of the game's world and not those on the
  // "Ui" layer.
  return engine::vec2(Get<engine::Camera>("MainCamera")->WorldToScreen(Find(name)->Position()));
}

engine::Action<> MiniGameScene::CountEnd() {
  // Tied to _life, a member of the scene, and not to the mini-game that calls it.
  return {&_life, [this] { ++ends; }};
}

void MiniGameScene::OpenSettings() {
  Service<UI::PopupManager>()->ShowPopup(UI::PopupId::Settings);
  Run(1);
}

void MiniGameScene::CloseSettings() {
  Service<UI::PopupManager>()->ClosePopup();
  Run(1);
}
