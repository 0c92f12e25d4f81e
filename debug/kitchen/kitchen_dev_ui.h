#pragma once

#include <functional>
#include <string>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"

namespace App {
class IProjectSettingsProvider;
class LevelChanger;
}  // namespace App
namespace Debug {
class ConstructionDebugConfig;
class ProjectSettingsConstructionElement;
}  // namespace Debug
namespace UI {
class PopupManager;
}
namespace engine {
class Text;
}
namespace Kitchen {
class KitchenSceneController;
class KitchenStateMachine;
}  // namespace Kitchen
namespace Village::Common::Debug {
class DebugButton;
}

namespace DEV::Kitchen {

/// Three texts over the kitchen, and a button that freezes the game.
class DebugOverlay : public engine::Component {
  REFLECTED(DebugOverlay)
 public:
  using TextGetter = std::function<std::string()>;

  void Init(TextGetter higher, TextGetter lower, TextGetter ratio);
  void Refresh();
  void SwitchPausedState();

 protected:
  void OnDisable() override { Resume(); }

 private:
  void Resume();

  engine::Ref<engine::Text> _higherLable, _lowerLable, _ratioLable;
  engine::Ref<Village::Common::Debug::DebugButton> _debugButton;
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<UI::PopupManager> _popupManager;

  TextGetter GetHigherLableText, GetLowerLableText, GetRatioLableText;
  bool _isPaused = false;
};

/// Shows the running step, the burger and the interaction ratio while the construction page asks for it.
class KitchenDevUi : public engine::Component {
  REFLECTED(KitchenDevUi)
 public:
  void Refresh();

 protected:
  void OnStart() override;

 private:
  engine::Routine RefreshSoon();

  engine::Injected<::Kitchen::KitchenStateMachine> _stateMachine;
  engine::Injected<::Kitchen::KitchenSceneController> _sceneController;
  engine::Injected<App::IProjectSettingsProvider> _provider;
  engine::Injected<Debug::ConstructionDebugConfig> _constructionDebug;
  engine::Ref<DebugOverlay> _debugOverlay;

  engine::Ref<Debug::ProjectSettingsConstructionElement> _element;
};

}  // namespace DEV::Kitchen
