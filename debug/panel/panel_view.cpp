#include "debug/panel/panel_view.h"

#include "debug/debug_panel.h"
#include "debug/panel/debug_game_actions.h"
#include "engine/canvas/canvas_controls.h"
#include "engine/canvas/canvas_rect.h"
#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"

namespace Debug {

REFLECT(DebugModuleView, Component, _moduleTitleLabel, _scroll)
REFLECT(DebugModuleButton, AbstractDebugButton, _debugPanel, _image)
REFLECT(ModulesListScrollableObject, AbstractScrollableObject, _scrollRect)
REFLECT(DebugLogView, Component, _logLabel, _scrollRect)
REFLECT(LogsPanelData, void, _debugLogView)
REFLECT(PanelView, Component, _modulesListScrollableObject, _moduleTemplate, _moduleView, _gameActions, _logsPanelData)

void DebugModuleView::Show(AbstractDebugModule* module) {
  if (_currentModule == module) return;
  Hide();
  _moduleTitleLabel->SetText(module->ModuleName());
  _scroll->SetOffset(0);
  _currentModule = module;
  module->Show();
  Owner()->SetActive(true);
}

void DebugModuleView::Hide() {
  if (_currentModule) _currentModule->Hide();
  _currentModule = nullptr;
  Owner()->SetActive(false);
}

engine::SceneObject* DebugModuleView::Content() const {
  return _scroll->Content().Owner();
}

void DebugModuleButton::Init(AbstractDebugModule* module) {
  _debugModule = module;
  module->OnShow += engine::Action<>(this, [this] { _image->SetColor(ActiveColor); });
  module->OnHide += engine::Action<>(this, [this] { _image->SetColor(InactiveColor); });
  SetLabel(module->ModuleName());
}

void DebugModuleButton::Click() {
  _debugPanel->ModuleView().Show(&*_debugModule);
}

void ModulesListScrollableObject::Init(const std::vector<engine::Ref<AbstractDebugModule>>& modules) {
  for (const engine::Ref<AbstractDebugModule>& module : modules) {
    module->Init();
    DebugModuleButton* button = _debugFactory->CreateModuleButton();
    button->Init(module.Get());
    AddItem(button->Owner());
  }
}

engine::SceneObject* ModulesListScrollableObject::RootObject() const {
  return _scrollRect->Content().Owner();
}

void DebugLogView::SetState(bool shown) {
  Owner()->SetActive(shown);
  if (Owner()->ActiveInHierarchy()) engine::Routines::Start(this, FitHeight());
}

void DebugLogView::Refresh(const std::string& text) {
  _logLabel->SetText(text);
  if (Owner()->ActiveInHierarchy()) engine::Routines::Start(this, FitHeight());
}

engine::Routine DebugLogView::FitHeight() {
  if (!_scrollRect) co_return;
  co_await engine::Wait::EndOfFrame();  // the label has its width by then
  _scrollRect->Content().SetPreferredHeight(_logLabel->Rendered().y);
}

DebugGameActions* PanelView::GameActions() const {
  return _gameActions.Get();
}

}  // namespace Debug
