#pragma once

#include "app/ids.h"
#include "engine/container/services.h"
#include "ui/touch/abstract_button.h"

namespace Localization {
class ILocalizationController;
}
namespace UI {
class ISystemDialogService;
}

namespace App {

class AbstractSceneController;
class LevelChanger;

/// Leads to another scene.
class LevelChangerButton : public UI::AbstractButton {
  REFLECTED(LevelChangerButton)
 public:
  App::LevelId LevelId() const { return _levelId; }

 protected:
  void ButtonAction() override { LoadLevel(); }
  virtual void LoadLevel();

  engine::Injected<LevelChanger> _levelCanger;

 private:
  App::LevelId _levelId = App::LevelId::Undefined;
  bool _withLoadScreen = true;
};

/// Begins the open scene anew.
class LevelChangerReloadSceneButton : public UI::AbstractButton {
  REFLECTED(LevelChangerReloadSceneButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Injected<LevelChanger> _levelCanger;
  bool _withLoadScreen = true;
};

/// Closes the game, once a grown-up has said so.
class CloseAppButton : public UI::AbstractButton {
  REFLECTED(CloseAppButton)
 protected:
  void ButtonAction() override;
  virtual void CloseApp();

 private:
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<UI::ISystemDialogService> _systemDialogService;
};

}  // namespace App

namespace Common::Scenes {

/// Leaves what goes on now; the scene's controller knows where to.
class BackButton : public UI::AbstractButton {
  REFLECTED(BackButton)
 protected:
  void ButtonAction() override;

 private:
  engine::Injected<App::AbstractSceneController> _sceneController;
};

}  // namespace Common::Scenes
