#pragma once

#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/container/services.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace App {
class LevelChanger;
}

namespace Debug {

class DebugBaseButton;
class DebugFactory;

/// The strip of shortcuts that the open scene offers to developers, such as winning at once. A scene load empties it.
class DebugGameActions : public engine::Component {
  REFLECTED(DebugGameActions)
 public:
  void Init();
  void Register(const engine::Tracked* owner, const std::string& name, engine::Action<> action);
  /// The first one of that owner and name.
  void Unregister(const engine::Tracked* owner, const std::string& name);

 private:
  struct GameAction {
    engine::Life Object;
    std::string Name;
    engine::Ref<DebugBaseButton> button;
  };

  void StartLoadHandler(App::LevelId);
  void DestroyButton(std::vector<GameAction>::iterator action);

  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<DebugFactory> _debugFactory;

  std::vector<GameAction> _buttons;
};

}  // namespace Debug
