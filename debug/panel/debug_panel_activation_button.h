#pragma once

#include "engine/container/services.h"
#include "ui/touch/abstract_debug_activation_button.h"

namespace Debug {

class DebugPanel;

/// The hidden button that enables and disables the debug panel on this device.
class DebugPanelActivationButton : public UI::AbstractDebugActivationButton {
  REFLECTED(DebugPanelActivationButton)
 protected:
  void Activation() override;

 private:
  engine::Optional<DebugPanel> _debugPanel;
};

/// Keeps its object out of all builds but development ones.
class DebugBuildObject : public engine::Component {
  REFLECTED(DebugBuildObject)
 protected:
  void OnCreate() override;
};

}  // namespace Debug
