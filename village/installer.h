/*
 * Declares the installer that hands the village scene's objects to the container. InstallBindings
 * is the one public step; it calls the two private helpers, which only read the fields.
 */
#pragma once

#include "engine/container/container.h"

namespace App {
// Declared by name only, which is enough for the Ref fields below. The source file includes the
// full classes, because binding one under an interface needs to see what it inherits.
class SceneCameras;
}
namespace InputManager {
class InputController;
}
namespace Kitchen {
class MainCameraController;
}
namespace Kitchen::Overlay {
class OverlayController;
}
namespace Services {
class PostProcessingController;
}
namespace Village::AI::ActivitiesSystem {
class ActivityController;
}
namespace Village::Logo {
class LogoController;
}

namespace Village {

class AllCharactersController;
class CharacterObserversHolder;
class CharactersPoolController;
class InteractableObjectsHolder;
class SceneController;
class VillageCameraSimpleController;
class VillageUI;
class ZonesHolder;

/// Binds the village's own objects and services, and declares its signals. The scene sets every field.
class Installer : public engine::Installer {
  REFLECTED(Installer)
 public:
  // The fields must be set before this runs, as they are read here once; one that is still null
  // then gets no binding.
  void InstallBindings(engine::Container& container) override;

 private:
  void BindControllers(engine::Container& container) const;
  void BindHolders(engine::Container& container) const;

  engine::Ref<App::SceneCameras> _sceneCameras;
  engine::Ref<Kitchen::MainCameraController> _mainCameraController;
  engine::Ref<SceneController> _sceneController;
  engine::Ref<InputManager::InputController> _inputController;
  engine::Ref<Kitchen::Overlay::OverlayController> _overlayController;
  engine::Ref<VillageUI> _ui;
  engine::Ref<VillageCameraSimpleController> _cameraController;
  engine::Ref<AllCharactersController> _allCharactersController;
  engine::Ref<AI::ActivitiesSystem::ActivityController> _activityController;
  engine::Ref<Logo::LogoController> _logoController;
  engine::Ref<Services::PostProcessingController> _postProcessingController;
  // From here down the objects are bound under their interfaces, those above under their own
  // classes.
  engine::Ref<CharactersPoolController> _charactersPoolController;
  engine::Ref<CharacterObserversHolder> _characterObserversHolder;
  engine::Ref<InteractableObjectsHolder> _interactableObjectsHolder;
  engine::Ref<ZonesHolder> _zonesHolder;
};

}  // namespace Village
