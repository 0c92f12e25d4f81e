/*
 * Keeps a list of shortcut buttons, each filed under the object that registered it and a name.
 * Register adds a button and shows the strip, Unregister removes one and hides the strip once it
 * is empty. After Init, the start of a level load destroys whatever buttons are left.
 */
#include "debug/panel/debug_game_actions.h"

#include "app/loading/level_changer.h"
#include "debug/panel/debug_factory.h"
#include "debug/panel/debug_rows.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(DebugGameActions, Component, _levelChanger, _debugFactory)

void DebugGameActions::Init() {
  _levelChanger->OnStartLoad += engine::Action{this, &DebugGameActions::StartLoadHandler};
}

void DebugGameActions::Register(const engine::Tracked* owner, const std::string& name, engine::Action<> action) {
  DebugBaseButton* button = _debugFactory->CreateBaseButton();
  button->Owner()->SetParent(Owner(), false);
  button->Init(name, std::move(action));
  // Owner and name serve as the key for Unregister and needn't be unique: registering "Win" twice
  // gives two buttons, and one Unregister leaves the later one.
  _buttons.push_back({owner->GetLife(), name, button});
  Owner()->SetActive(true);
}

void DebugGameActions::Unregister(const engine::Tracked* owner, const std::string& name) {
  const auto found = std::ranges::find_if(
      _buttons, [&](const GameAction& one) { return one.Object == owner->GetLife() && one.Name == name; });
  // An owner may unregister after a level load has already emptied the list; then there is nothing
  // to do.
  if (found == _buttons.end()) return;
  DestroyButton(found);
  Owner()->SetActive(!_buttons.empty());
}

void DebugGameActions::StartLoadHandler(App::LevelId) {
  while (!_buttons.empty()) DestroyButton(_buttons.begin());
}

void DebugGameActions::DestroyButton(std::vector<GameAction>::iterator action) {
  // The button may already be gone. Its entry is erased all the same, or the loop in
  // StartLoadHandler would never end. The erase invalidates the iterator, so callers mustn't use
  // it again.
  if (action->button) engine::World::Destroy(action->button->Owner());
  _buttons.erase(action);
}

}  // namespace Debug
