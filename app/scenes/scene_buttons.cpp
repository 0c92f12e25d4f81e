/*
 * Turns presses of scene buttons into actions of injected services: loading a level, loading the
 * current one again, asking whether to quit, or telling the scene's controller to go back. The
 * buttons keep no state beyond their settings.
 */
#include "app/scenes/scene_buttons.h"

#include "app/loading/level_changer.h"
#include "app/scenes/abstract_scene_controller.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "localization/i_localization_controller.h"
#include "ui/dialogs/system_dialog_service.h"

namespace App {

REFLECT(LevelChangerButton, AbstractButton, _levelCanger, _levelId, _withLoadScreen)
REFLECT(LevelChangerReloadSceneButton, AbstractButton, _levelCanger, _withLoadScreen)
REFLECT(CloseAppButton, AbstractButton, _localizationController, _systemDialogService)

void LevelChangerButton::LoadLevel() {
  _levelCanger->StartLoadLevel(_levelId, _withLoadScreen);
}

// The level is asked for at the press, so the same button works in any scene without an id of its
// own.
void LevelChangerReloadSceneButton::ButtonAction() {
  _levelCanger->StartLoadLevel(_levelCanger->CurrentLevel(), _withLoadScreen);
}

// Only shows the question. The game closes from the Yes button's action, while No has an empty
// one.
void CloseAppButton::ButtonAction() {
  const auto text = [this](const char* key) { return _localizationController->GetText(key, true); };
  _systemDialogService->Show({.TitleText = text("Common.Allert.Attention"),
                              .BodyText = text("Common.Allert.CloseApp.Body"),
                              .Buttons = {{text("Common.Allert.CloseApp.Yes"), {this, [this] { CloseApp(); }}},
                                          {text("Common.Allert.CloseApp.No"), {}}}});
}

// Virtual, so that a derived button can do something else after the same question.
void CloseAppButton::CloseApp() {
  engine::Application::Quit();
}

}  // namespace App

namespace Common::Scenes {

// The controller's BackButtonAction does nothing unless its class overrides it, and then the press
// has no effect.
REFLECT(BackButton, AbstractButton, _sceneController)

void BackButton::ButtonAction() {
  _sceneController->BackButtonAction();
}

}  // namespace Common::Scenes
