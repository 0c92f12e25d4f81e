/*
 * Flips the debug panel between enabled and disabled at each activation, if there is a panel, and
 * sets an object active or inactive by the kind of build.
 */
#include "debug/panel/debug_panel_activation_button.h"

#include "debug/debug_panel.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"

namespace Debug {

REFLECT(DebugPanelActivationButton, UI::AbstractDebugActivationButton, _debugPanel)
REFLECT(DebugBuildObject, Component)

void DebugPanelActivationButton::Activation() {
  if (_debugPanel) _debugPanel->SetEnabled(!_debugPanel->Enabled());
}

void DebugBuildObject::OnCreate() {
  Owner()->SetActive(engine::Application::Identity().developmentBuild);
}

}  // namespace Debug
