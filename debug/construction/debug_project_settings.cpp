#include "app/settings/project_data.h"
#include "app/settings/project_settings.h"
#include "debug/construction/construction_elements.h"
#include "debug/debug_panel.h"
#include "engine/data/codecs.h"

// The way to play that developers choose on the construction page; resources/ProjectSettings.json names it.

namespace App {

/// Passes once a developer has opened the construction page in this run and switched its override on.
class DebugOverrideConfigEnabledCriteria : public AbstractCriteria {
  REFLECTED(DebugOverrideConfigEnabledCriteria)
 public:
  bool Check() override;

 private:
  engine::Injected<Debug::DebugPanel> _debugPanel;
  engine::Injected<Debug::ConstructionDebugConfig> _constructionDebugConfig;
};
REFLECT(DebugOverrideConfigEnabledCriteria, AbstractCriteria, _debugPanel, _constructionDebugConfig)

bool DebugOverrideConfigEnabledCriteria::Check() {
  // Without its files there is no panel.
  return _debugPanel && _constructionDebugConfig && _debugPanel->Enabled() &&
         _constructionDebugConfig->WasConstructed() &&
         _constructionDebugConfig->GetConstructionElement<Debug::ProjectSettingsConstructionElement>()
             .OverrideEnabled();
}

/// Follows the construction page of the debug panel.
class DebugPanelProjectSettingsConfig : public AbstractProjectSettingsConfig {
  REFLECTED(DebugPanelProjectSettingsConfig)
 public:
  std::unique_ptr<IProjectData> CreateProjectData() override;

 private:
  engine::Injected<Debug::ConstructionDebugConfig> _constructionDebugConfig;
};
REFLECT(DebugPanelProjectSettingsConfig, AbstractProjectSettingsConfig, _constructionDebugConfig)

std::unique_ptr<IProjectData> DebugPanelProjectSettingsConfig::CreateProjectData() {
  auto& page = _constructionDebugConfig->GetConstructionElement<Debug::ProjectSettingsConstructionElement>();
  return std::make_unique<DinamicProjectData>([] { return UserAgeGroupType::Unset; }, [&page] { return page.Ratio(); },
                                              [&page] { return page.OverlayEnabled(); });
}

}  // namespace App
