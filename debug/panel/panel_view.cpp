/*
 * Connects the list of module buttons with the view that shows one module at a time.
 * ModulesListScrollableObject::Init sets up each module and makes its button. A click asks the
 * panel's current DebugModuleView to show the module; the view hides the previous one first, and
 * the buttons follow through the modules' OnShow and OnHide events.
 */
#include "debug/panel/panel_view.h"

#include "debug/ads/ads_debug_panel.h"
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
REFLECT(AdsPanelData, void, _adsDebugPanel)
REFLECT(LogsPanelData, void, _debugLogView)
REFLECT(PanelView, Component, _modulesListScrollableObject, _moduleTemplate, _moduleView, _gameActions, _adsPanelData,
        _analyticsPanelData, _logsPanelData)

void DebugModuleView::Show(AbstractDebugModule* module) {
  // Clicking the open module again changes nothing, so its scroll position stays and no events are
  // raised.
  if (_currentModule == module) return;
  Hide();
  _moduleTitleLabel->SetText(module->ModuleName());
  // The modules share one scroll view, so without this a new page would open at the offset of the
  // last one.
  _scroll->SetOffset(0);
  _currentModule = module;
  module->Show();
  Owner()->SetActive(true);
}

// Also works with no module open; then it just deactivates the view.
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
  // Goes through the view, not straight to the module's Show, so that the module open until now
  // gets hidden.
  _debugPanel->ModuleView().Show(&*_debugModule);
}

void ModulesListScrollableObject::Init(const std::vector<engine::Ref<AbstractDebugModule>>& modules) {
  for (const engine::Ref<AbstractDebugModule>& module : modules) {
    // Has to come before the button is set up. Init ends by hiding the module, and the button,
    // which subscribes afterwards, doesn't hear that first OnHide: it keeps its template's colour
    // until the module is first shown.
    module->Init();
    DebugModuleButton* button = _debugFactory->CreateModuleButton();
    button->Init(module.Get());
    AddItem(button->Owner());
  }
}

engine::SceneObject* ModulesListScrollableObject::RootObject() const {
  return _scrollRect->Content().Owner();
}

// Defined here because the dereference needs the full type, which the header only declares.
AdsDebugPanel& AdsPanelData::AdsDebugPanel() const {
  return *_adsDebugPanel;
}

}  // namespace Debug
