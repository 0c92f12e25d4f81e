#pragma once

#include "app/ids.h"
#include "app/scenes/abstract_scene_controller.h"
#include "engine/container/services.h"
#include "services/startup/logo_controller.h"

namespace App {
class LogoModule;
}

namespace Services {

/// Leads the game's first scene: after its windows the flow of the game goes on.
class LogoSceneController : public App::AbstractSceneController {
  REFLECTED(LogoSceneController)
 protected:
  void OnStart() override;

 private:
  void LogoEndHandler();

  engine::Injected<App::LogoModule> _logoModule;
  engine::Ref<Logo::DefaultScreens::LogoController> _logoController;
};

/// In place of the controller above, for a first scene that leads to a level of its own choice.
class LogoCompleteLoader : public engine::Component {
  REFLECTED(LogoCompleteLoader)
 protected:
  void OnCreate() override;

 private:
  void LoadMainMenu();

  engine::Ref<Logo::DefaultScreens::LogoController> _logoController;
  App::LevelId _levelId = App::LevelId::Undefined;
  bool _withScreenLogo = false;  // whether the load screen covers the way there
  engine::Injected<App::LevelChanger> _levelChanger;
};

}  // namespace Services
