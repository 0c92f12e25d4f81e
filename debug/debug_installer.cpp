/*
 * Binds the debug services and the panel into one container, the panel being built from a
 * template.
 */
#include "debug/debug_installer.h"

#include "debug/debug_panel.h"
#include "debug/debug_speed_hack.h"
#include "debug/panel/debug_factory.h"
#include "debug/popups_default_params.h"
#include "engine/data/codecs.h"

namespace Debug {

REFLECT(DebugSpeedHack, Service)
REFLECT(PopupsDefaultParams, Service)

void DebugInstaller::Install(engine::Container& container, engine::Ref<engine::Template> panelTemplate) {
  container.Bind<DebugFactory>();
  container.BindInterfacesAndSelf<DebugSpeedHack>();
  container.Bind<PopupsDefaultParams>();
  // A caller may pass no template; the panel is then built from the one at the default resource
  // path.
  if (!panelTemplate) panelTemplate = container.GetAssets().Load<engine::Template>(DefaultPanelPrefabResourcesPath);
  container.BindInterfacesAndSelf<DebugPanel>().FromTemplate(panelTemplate);
}

}  // namespace Debug
