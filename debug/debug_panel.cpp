/*
 * Runs a panel governed by two states: an enabled flag kept in the stored settings and an open
 * flag kept in memory. Initialize picks a layout for the screen and fills its module list, so
 * whatever reaches into the layout has to come after it. SetState then shows or hides that layout
 * and switches the game's input the other way.
 */
#include "debug/debug_panel.h"

#include "app/storage/serialized_prefs.h"
#include "debug/panel/abstract_debug_module.h"
#include "debug/panel/debug_game_actions.h"
#include "debug/panel/panel_view.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"
#include "engine/platform/screen.h"
#include "ui/touch/input_block_manager.h"

namespace Debug {

REFLECT(DebugPanel, Component, _verticalPanel, _horizontalPanel, _baseModules, _customModules, SetState)

static App::SerializedPrefsBool EnabledSetting() {
  return App::SerializedPrefsBool("DEBUG_PANEL_ENABLED", engine::Application::Identity().developmentBuild);
}

void DebugPanel::Initialize() {
  // A square screen gets the horizontal layout, since the height has to exceed the width.
  _currentPanelView = engine::Screen::Height() > engine::Screen::Width() ? _verticalPanel : _horizontalPanel;
  // Writes back the value just read, so that the owner's active state agrees with it from the
  // start.
  SetEnabled(Enabled());
  if (!_currentPanelView) return;
  std::vector<engine::Ref<AbstractDebugModule>> modules = _baseModules;
  modules.insert(modules.end(), _customModules.begin(), _customModules.end());
  _currentPanelView->ModulesListScrollableObject().Init(modules);
  GameActions()->Init();
  // In an enabled panel this hides the layout, however the template left it; a disabled one
  // returns early.
  SetState(false);
}

bool DebugPanel::Enabled() const {
  return EnabledSetting().Value();
}

void DebugPanel::SetEnabled(bool enabled) {
  // Closing gives the game its input back. It may leave the owner active, which the next line
  // settles.
  if (!enabled && _open) SetState(false);
  Owner()->SetActive(enabled);
  EnabledSetting().SetValue(enabled);
}

void DebugPanel::SetState(bool open) {
  // Clearing the stored settings may disable the open panel; it must still close, or the game would stay locked.
  if (!Enabled() && (open || !_open)) return;
  _open = open;
  UI::InputBlockManager::SetInputState(this, !open);
  if (_currentPanelView) {
    _currentPanelView->Owner()->SetActive(open);
    if (!open) ModuleView().Hide();
  }
  Owner()->SetActive(Enabled());
}

PanelView& DebugPanel::CurrentPanelView() const {
  return *_currentPanelView;
}

DebugPanel::PanelOrientation DebugPanel::PanelOrientationValue() const {
  // With no layouts at all both sides are null, and the answer is Vertical.
  return _currentPanelView.Get() == _verticalPanel.Get() ? PanelOrientation::Vertical : PanelOrientation::Horizontal;
}

DebugModuleView& DebugPanel::ModuleView() const {
  return _currentPanelView->ModuleView();
}

engine::Template* DebugPanel::ModuleTemplate() const {
  return _currentPanelView->ModuleTemplate();
}

engine::Ref<DebugGameActions> DebugPanel::GameActions() const {
  return _currentPanelView ? _currentPanelView->GameActions() : nullptr;
}

void DebugPanel::RegisterGameAction(const engine::Tracked* owner, const std::string& name, engine::Action<> action) {
  // Without a layout the action is dropped, and so is one registered before Initialize has picked
  // the layout.
  if (const auto actions = GameActions()) actions->Register(owner, name, std::move(action));
}

void DebugPanel::UnregisterGameAction(const engine::Tracked* owner, const std::string& name) {
  if (const auto actions = GameActions()) actions->Unregister(owner, name);
}

}  // namespace Debug
