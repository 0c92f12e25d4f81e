#include "debug/debug_panel.h"

#include "engine/data/codecs.h"
#include "engine/platform/application.h"

namespace Debug {

REFLECT(DebugPanel, Component)

static App::SerializedPrefsBool EnabledSetting() {
  return App::SerializedPrefsBool("DEBUG_PANEL_ENABLED", engine::Application::Identity().developmentBuild);
}

bool DebugPanel::Enabled() const {
  return EnabledSetting().Value();
}

void DebugPanel::SetEnabled(bool enabled) {
  EnabledSetting().SetValue(enabled);
}

}  // namespace Debug
