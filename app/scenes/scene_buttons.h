#pragma once

#include "app/ids.h"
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

  LevelChanger* _levelCanger = nullptr;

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
  LevelChanger* _levelCanger = nullptr;
  bool _withLoadScreen = true;
};

/// Closes the game, once a grown-up has said so.
class CloseAppButton : public UI::AbstractButton {
  REFLECTED(CloseAppButton)
 protected:
  void ButtonAction() override;
  virtual void CloseApp();

 private:
  Localization::ILocalizationController* _localizationController = nullptr;
  UI::ISystemDialogService* _systemDialogService = nullptr;
};

}  // namespace App

namespace Common::Scenes {

/// Leaves what goes on now; the scene's controller knows where to.
class BackButton : public UI::AbstractButton {
  REFLECTED(BackButton)
 protected:
  void ButtonAction() override;

 private:
  App::AbstractSceneController* _sceneController = nullptr;
};

}  // namespace Common::Scenes
