#pragma once

#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/container/container.h"

namespace App {
class LevelChanger;
}

namespace Debug {

/// Shortcuts that the open scene offers to developers, such as winning at once. For now they are kept, and no button
/// shows them yet.
class DebugGameActions {
 public:
  void Register(const engine::Tracked* owner, const std::string& name, engine::Action<> action);
  /// The first one of that owner and name.
  void Unregister(const engine::Tracked* owner, const std::string& name);
  void Clear() { _actions.clear(); }

 private:
  struct GameAction {
    engine::Life owner;
    std::string name;
    engine::Action<> action;
  };
  std::vector<GameAction> _actions;
};

/// The developers' panel over the game. For now it knows whether it may be used on this device, and has no pages.
class DebugPanel : public engine::Component, public engine::IInitializable {
  REFLECTED(DebugPanel)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override;

  /// On in development builds until somebody switches it.
  bool Enabled() const;
  void SetEnabled(bool enabled);

  /// Opens or closes it; the game takes no touches while it is open. Nothing happens unless it is enabled.
  void SetState(bool open);

  DebugGameActions& GameActions() { return _gameActions; }

 private:
  void StartLoadHandler(App::LevelId) { _gameActions.Clear(); }

  engine::Optional<App::LevelChanger> _levelChanger;
  engine::Ref<engine::SceneObject> _view;  // what is seen while it is open

  DebugGameActions _gameActions;
};

}  // namespace Debug
