/*
 * Describes the parts of one panel layout and gives the rest of the panel access to them.
 * PanelView holds the button list, the view for the open module, the page template, the shortcut
 * strip and the records for ads, analytics and logs. Modules reach these parts through the panel
 * when they build their pages, and buttons do when they are clicked.
 */
#pragma once

#include <string>
#include <vector>

#include "debug/analytics/analytics_panel_data.h"
#include "debug/panel/abstract_debug_module.h"
#include "debug/panel/debug_log_view.h"

namespace engine {
class CanvasScrollView;
}

namespace Debug {

class AdsDebugPanel;
class DebugGameActions;

/// Shows the chosen module's rows under its name.
class DebugModuleView : public engine::Component {
  REFLECTED(DebugModuleView)
 public:
  void Show(AbstractDebugModule* module);
  void Hide();
  // The object that pages are placed under, which AbstractDebugModule::Init uses for pages from
  // data and new ones alike.
  engine::SceneObject* Content() const;

 private:
  engine::Ref<engine::Text> _moduleTitleLabel;
  engine::Ref<engine::CanvasScrollView> _scroll;

  // Null while no module is open. Show compares with it to skip a repeated click, and Hide uses it
  // to find the page to close.
  engine::Ref<AbstractDebugModule> _currentModule;
};

/// Opens a module, and is lit while that is shown.
class DebugModuleButton : public AbstractDebugButton {
  REFLECTED(DebugModuleButton)
 public:
  // Set on the image by the module's OnShow, and InactiveColor by its OnHide.
  static constexpr engine::Color ActiveColor{0.85f, 1, 0.66f, 1};
  static constexpr engine::Color InactiveColor{1, 1, 1, 1};

  void Init(AbstractDebugModule* module);
  void Click() override;

 private:
  engine::Injected<DebugPanel> _debugPanel;
  engine::Ref<engine::SpriteRenderer> _image;

  engine::Ref<AbstractDebugModule> _debugModule;
};

/// One button for each module.
class ModulesListScrollableObject : public AbstractScrollableObject {
  REFLECTED(ModulesListScrollableObject)
 public:
  void Init(const std::vector<engine::Ref<AbstractDebugModule>>& modules);

 protected:
  engine::SceneObject* RootObject() const override;

 private:
  engine::Ref<engine::CanvasScrollView> _scrollRect;
};

// Inside the record the accessor's name hides the type of the same name, so the type is written
// with Debug:: in front. The accessor dereferences the Ref, which data must therefore have set.
struct LogsPanelData {
  REFLECTED_RECORD(LogsPanelData)
  Debug::DebugLogView& DebugLogView() const { return *_debugLogView; }

  engine::Ref<Debug::DebugLogView> _debugLogView;
};

struct AdsPanelData {
  REFLECTED_RECORD(AdsPanelData)
  Debug::AdsDebugPanel& AdsDebugPanel() const;

  engine::Ref<Debug::AdsDebugPanel> _adsDebugPanel;
};

/// One layout of the open debug panel.
class PanelView : public engine::Component {
  REFLECTED(PanelView)
 public:
  // The accessors that return references from a Ref need that field set in data. As in the records
  // above, Debug:: names the type where an accessor has the same name.
  Debug::ModulesListScrollableObject& ModulesListScrollableObject() const { return *_modulesListScrollableObject; }
  // Pages are instantiated from this for modules that bring none of their own.
  engine::Template* ModuleTemplate() const { return _moduleTemplate.Get(); }
  DebugModuleView& ModuleView() const { return *_moduleView; }
  // Returns the Ref itself, not a reference, so a caller can test whether this layout has a strip.
  engine::Ref<DebugGameActions> GameActions() const { return _gameActions; }
  const Debug::AdsPanelData& AdsPanelData() const { return _adsPanelData; }
  // Not const, unlike the other accessors: the caller gets a record it can change, while the ads
  // and logs records come back read-only.
  Debug::AnalyticsPanelData& AnalyticsPanelData() { return _analyticsPanelData; }
  const Debug::LogsPanelData& LogsPanelData() const { return _logsPanelData; }

 private:
  engine::Ref<Debug::ModulesListScrollableObject> _modulesListScrollableObject;
  engine::Ref<engine::Template> _moduleTemplate;
  engine::Ref<DebugModuleView> _moduleView;
  engine::Ref<DebugGameActions> _gameActions;
  Debug::AdsPanelData _adsPanelData;
  Debug::AnalyticsPanelData _analyticsPanelData;
  Debug::LogsPanelData _logsPanelData;
};

}  // namespace Debug
