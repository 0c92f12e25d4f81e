#pragma once

#include "engine/container/container.h"

namespace App {
class SceneCameras;
}
namespace InputManager {
class InputManager;
}

namespace Kitchen {

namespace FilmEditing {
class FilmEditingRules;
}
namespace Mascot {
class Mascot;
}
namespace Overlay {
class OverlayController;
}
class IBuildingBurgerHolder;
class IColdProcessingHolder;
class ICollectingHolder;
class ICommonHolder;
class IGameplaysHolder;
class IHotProcessingHolder;
class IServingHolder;
class KitchenSceneController;
class KitchenStateMachine;
class MainCameraController;
class ProductWrappingData;
class SauceMaterialsConfig;

/// Binds all that lives as long as the kitchen scene. What the scene doesn't name stays unbound.
class Installer : public engine::Installer {
  REFLECTED(Installer)
 public:
  void InstallBindings(engine::Container& container) override;

 private:
  void InstallControllers(engine::Container& container);
  void InstallHolders(engine::Container& container);
  void InstallConfigs(engine::Container& container);

  engine::Ref<App::SceneCameras> _sceneCameras;
  engine::Ref<MainCameraController> _mainCameraController;
  engine::Ref<KitchenSceneController> _sceneController;
  engine::Ref<Overlay::OverlayController> overlayController;
  engine::Ref<KitchenStateMachine> _kitchenStateMachine;
  engine::Ref<FilmEditing::FilmEditingRules> _filmEditingRules;
  engine::Ref<engine::Component> _devUi;  // the developers' notes over the picture, bound as the class that it is
  engine::Ref<InputManager::InputManager> _inputManager;
  engine::Ref<Mascot::Mascot> _mascot;

  engine::Ref<ICommonHolder> _commonHolder;
  engine::Ref<IGameplaysHolder> _gameplaysHolder;
  engine::Ref<ICollectingHolder> _collectingHolder;
  engine::Ref<IColdProcessingHolder> _coldProcessingHolder;
  engine::Ref<IHotProcessingHolder> _hotProcessingHolder;
  engine::Ref<IBuildingBurgerHolder> _buildingBurgerHolder;
  engine::Ref<IServingHolder> _servingHolder;

  engine::Ref<ProductWrappingData> _wrappingData;
  engine::Ref<SauceMaterialsConfig> _materialsConfig;
};

/// Declares the signals of the kitchen on the scene's bus.
class InstallerSignals {
 public:
  static void Install(engine::Container& container);

 private:
  template <class Signal>
  static void DeclareSignal(engine::Container& container);
};

}  // namespace Kitchen
