/*
 * Fills the container of a scene that has no kitchen, so that code written for the kitchen can
 * resolve what it asks for. The two installers share the work: one binds cameras, overlay and food
 * factories, the other the camera controller, editing rules, input, mascot, tutorial layers,
 * sounds and signals. What lives in the scene is bound through a reference kept in the installer,
 * and the rest is bound by type alone.
 */
#include "app/scenes/scene_cameras.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/film_editing_rules.h"
#include "gameplays/camera/main_camera_controller.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_manager.h"
#include "gameplays/mascot/mascot.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/installer.h"
#include "sound/kitchen_sounds_controller.h"

namespace Debug {

/// Lets the mini-games of the developers' scene find cameras, overlay and food as they do in the kitchen.
class DEVSceneInstaller : public engine::Installer {
  REFLECTED(DEVSceneInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<App::SceneCameras>().From(_sceneCameras.Get());
    container.Bind<Kitchen::Overlay::OverlayController>().From(_overlayController.Get());
    // Unlike the two bindings above, the factories get no scene object: only their type is
    // registered.
    container.Bind<Kitchen::ProductsFactory>();
    container.Bind<Kitchen::SetsFactory>();
  }

 private:
  engine::Ref<App::SceneCameras> _sceneCameras;
  engine::Ref<Kitchen::Overlay::OverlayController> _overlayController;
};
REFLECT(DEVSceneInstaller, Installer, _sceneCameras, _overlayController)

/// What else a mini-game needs where there is no kitchen: touches, hints, camera moves, sounds.
class MiniGameServicesInstaller : public engine::Installer {
  REFLECTED(MiniGameServicesInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<Kitchen::MainCameraController>().From(_mainCameraController.Get());
    container.Bind<Kitchen::FilmEditing::FilmEditingRules>().From(_filmEditingRules.Get());
    container.Bind<InputManager::InputManager>().From(_inputManager.Get());
    // Bound both as itself and by its interfaces, so either kind of request leads to the one
    // mascot of the scene.
    container.BindInterfacesAndSelf<Kitchen::Mascot::Mascot>().From(_mascot.Get());
    // No reference is kept for this controller: the binding asks for a new object of that name.
    container.Bind<Gameplays::TutorialController3D>().FromNewObject("TutorialController3D");
    // The two tutorial layers are registered by their interfaces only, not under their own class.
    container.BindInterfaces<Gameplays::MaskotTutorialLayer>();
    container.BindInterfaces<Gameplays::ShakeTutorialLayer>();
    container.BindInterfacesAndSelf<Sound::KitchenSoundsController>();
    container.Bind<Kitchen::GameplaysFactory>();
    // These two calls add further bindings to the same container, so a change here has to look
    // into them too.
    InputManager::BindInputGate(container);
    Kitchen::InstallerSignals::Install(container);
  }

 private:
  engine::Ref<Kitchen::MainCameraController> _mainCameraController;
  engine::Ref<Kitchen::FilmEditing::FilmEditingRules> _filmEditingRules;
  engine::Ref<InputManager::InputManager> _inputManager;
  engine::Ref<Kitchen::Mascot::Mascot> _mascot;
};
REFLECT(MiniGameServicesInstaller, Installer, _mainCameraController, _filmEditingRules, _inputManager, _mascot)

}  // namespace Debug
