/*
 * Guards a debug action: development builds run it at once, others first need a press whose action
 * comes at least kUnlockTime later.
 */
#include "ui/touch/abstract_debug_activation_button.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/platform/application.h"

namespace UI {

REFLECT(AbstractDebugActivationButton, AbstractToucheObject)

void AbstractDebugActivationButton::Presed() {
  if (!_enabled) _pressedDateTime = engine::Time::Wall();
}

void AbstractDebugActivationButton::Action() {
  static constexpr double kUnlockTime = 10;
  if (engine::Application::Identity().developmentBuild || _enabled) {
    Activation();
  } else if (engine::Time::Wall() - _pressedDateTime >= kUnlockTime) {
    // This action only unlocks; the next one runs Activation().
    _enabled = true;
  }
}

}  // namespace UI
