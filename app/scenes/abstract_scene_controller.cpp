/*
 * Binds a scene's cameras and controllers into its container and shows the cross-promotion icon
 * when the 2D layer starts. The installers take their references from the scene's data and skip
 * those that are empty. The base installer binds both controllers, the colouring one just that of
 * the 2D layer.
 */
#include "app/scenes/abstract_scene_controller.h"

#include "app/loading/level_changer.h"
#include "app/scenes/i_debug_panel.h"
#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/toolkit2d/camera_anchor.h"
#include "services/ads/crosspromo.h"
#include "sound/voice_manager.h"
#include "ui/popups/popup_manager.h"

namespace App {

REFLECT(AbstractSceneController, Component, _debugPanel, _levelChanger, _popupManager, _voiceManager)
REFLECT(AbstractSceneUiController, Component, _uiRoot, _anchors, _autoShowCrosspromoIconButton)
REFLECT(BaseSceneInstaller, Installer, _sceneCameras, _sceneController, _sceneUiController)
REFLECT(ColoringSceneInstaller, BaseSceneInstaller)

void AbstractSceneUiController::OnStart() {
  // With the flag off, a derived class has to call CrosspromoIconShow itself.
  if (_autoShowCrosspromoIconButton) CrosspromoIconShow();
}

void AbstractSceneUiController::CrosspromoIconShow() {
  Services::ICrosspromoIconButton* const button = CrosspromoIconButton();
  // The button is tested first, so a scene without one is never asked whether it needs showing.
  if (button && CrosspromoIconNeedToShow()) button->CheckForShow();
}

// Binds one object twice: as the abstract Controller, for code that knows just the base, and as
// its actual class, for the scene's own objects. Null binds nothing.
template <class Controller>
static void BindController(engine::Container& container, Controller* controller) {
  if (!controller) return;
  container.Bind<Controller>().From(controller);
  container.BindOwnClass(*controller);
}

void BaseSceneInstaller::InstallBindings(engine::Container& container) {
  if (_sceneCameras) container.Bind<SceneCameras>().From(_sceneCameras.Get());
  // Goes through the virtual method, so a derived installer can change how controllers are bound
  // and keep the cameras' binding.
  BindSceneControllers(container, _sceneController.Get(), _sceneUiController.Get());
}

void BaseSceneInstaller::BindSceneControllers(engine::Container& container, AbstractSceneController* sceneController,
                                              AbstractSceneUiController* sceneUiController) {
  BindController(container, sceneController);
  BindController(container, sceneUiController);
}

// Doesn't call the base version, so a _sceneController set in the scene's data is ignored here,
// and overriding BindSceneControllers has no effect.
void ColoringSceneInstaller::InstallBindings(engine::Container& container) {
  if (_sceneCameras) container.Bind<SceneCameras>().From(_sceneCameras.Get());
  BindSceneControllersOverride(container, _sceneUiController.Get());
}

void ColoringSceneInstaller::BindSceneControllersOverride(engine::Container& container,
                                                          AbstractSceneUiController* sceneUiController) {
  BindController(container, sceneUiController);
}

}  // namespace App
