#pragma once

#include <vector>

#include "engine/container/container.h"

namespace Services {
class ICrosspromoIconButton;
}
namespace Sound {
class VoiceManager;
}
namespace UI {
class PopupManager;
}
namespace engine {
class CameraAnchor;
}

namespace App {

class IDebugPanel;
class LevelChanger;
class SceneCameras;

/// Leads a scene. The scene's back button talks to it.
class AbstractSceneController : public engine::Component {
  REFLECTED(AbstractSceneController)
 public:
  virtual void BackButtonAction() {}

 protected:
  engine::Injected<IDebugPanel> _debugPanel;
  engine::Injected<LevelChanger> _levelChanger;
  engine::Injected<UI::PopupManager> _popupManager;
  engine::Injected<Sound::VoiceManager> _voiceManager;
};

/// Leads a scene's 2D layer.
class AbstractSceneUiController : public engine::Component {
  REFLECTED(AbstractSceneUiController)
 public:
  /// The button that leads to the studio's other games; null where the scene has none.
  virtual Services::ICrosspromoIconButton* CrosspromoIconButton() = 0;

 protected:
  void OnStart() override;
  virtual bool CrosspromoIconNeedToShow() = 0;
  void CrosspromoIconShow();

  engine::Ref<engine::SceneObject> _uiRoot;
  std::vector<engine::Ref<engine::CameraAnchor>> _anchors;

 private:
  bool _autoShowCrosspromoIconButton = true;
};

/// Gives a scene's objects its cameras and controllers; the controllers by their own class, too.
class BaseSceneInstaller : public engine::Installer {
  REFLECTED(BaseSceneInstaller)
 public:
  void InstallBindings(engine::Container& container) override;

 protected:
  /// Either may be null.
  virtual void BindSceneControllers(engine::Container& container, AbstractSceneController* sceneController,
                                    AbstractSceneUiController* sceneUiController);

  engine::Ref<SceneCameras> _sceneCameras;
  engine::Ref<AbstractSceneController> _sceneController;
  engine::Ref<AbstractSceneUiController> _sceneUiController;  // may be missing, as in a scene without a 2D layer
};

/// The installer of a scene in which shapes are coloured: it binds the cameras and the 2D layer's controller, never a
/// scene controller.
class ColoringSceneInstaller : public BaseSceneInstaller {
  REFLECTED(ColoringSceneInstaller)
 public:
  void InstallBindings(engine::Container& container) override;

 private:
  void BindSceneControllersOverride(engine::Container& container, AbstractSceneUiController* sceneUiController);
};

}  // namespace App
