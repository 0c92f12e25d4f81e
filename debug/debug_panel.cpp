#include "debug/debug_panel.h"

#include "app/helpers/list_extensions.h"
#include "app/loading/level_changer.h"
#include "app/storage/serialized_prefs.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "ui/touch/input_block_manager.h"

namespace Debug {

REFLECT(DebugPanel, Component, _levelChanger, _view)

void DebugGameActions::Register(const engine::Tracked* owner, const std::string& name, engine::Action<> action) {
  _actions.push_back({owner->GetLife(), name, std::move(action)});
}

void DebugGameActions::Unregister(const engine::Tracked* owner, const std::string& name) {
  App::ListExtensions::RemoveFirst(
      _actions, [&](const GameAction& one) { return one.owner == owner->GetLife() && one.name == name; });
}

static App::SerializedPrefsBool EnabledSetting() {
  return App::SerializedPrefsBool("DEBUG_PANEL_ENABLED", engine::Application::Identity().developmentBuild);
}

void DebugPanel::Initialize() {
  if (_levelChanger) _levelChanger->OnStartLoad += engine::Action{this, &DebugPanel::StartLoadHandler};
  if (_view) _view->SetActive(false);
}

bool DebugPanel::Enabled() const {
  return EnabledSetting().Value();
}

void DebugPanel::SetEnabled(bool enabled) {
  EnabledSetting().SetValue(enabled);
}

void DebugPanel::SetState(bool open) {
  if (!Enabled()) return;
  UI::InputBlockManager::SetInputState(this, !open);
  if (_view) _view->SetActive(open);
}

}  // namespace Debug
