/*
 * Two ways to start the windows and wait for their end: one then reports the scene as completed,
 * the other loads the level it was given.
 */
#include "services/startup/logo_scene_controller.h"

#include "app/flow/flow_modules.h"
#include "engine/data/codecs.h"

namespace Services {

using engine::Action;

REFLECT(LogoSceneController, App::AbstractSceneController, _logoModule, _logoController)
REFLECT(LogoCompleteLoader, Component, _logoController, _levelId, _withScreenLogo, _levelChanger)

void LogoSceneController::OnStart() {
  // Subscribed first, since OnEnd fires inside ShowNextWindow when no window is needed.
  _logoController->OnEnd += Action{this, &LogoSceneController::LogoEndHandler};
  _logoController->ShowNextWindow();
}

void LogoSceneController::LogoEndHandler() {
  _logoController->OnEnd -= Action{this, &LogoSceneController::LogoEndHandler};
  _logoModule->SceneCompleted();
}

void LogoCompleteLoader::OnCreate() {
  _logoController->OnEnd += Action{this, &LogoCompleteLoader::LoadMainMenu};
  _logoController->ShowNextWindow();
}

void LogoCompleteLoader::LoadMainMenu() {
  // Removed before loading, so another OnEnd, as CompleteLogo can raise, doesn't start the load
  // twice.
  _logoController->OnEnd -= Action{this, &LogoCompleteLoader::LoadMainMenu};
  _levelChanger->StartLoadLevel(_levelId, _withScreenLogo);
}

}  // namespace Services
