/*
 * Turns a button's action into an optional click sound and then its own work.
 */
#include "ui/touch/abstract_button.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace UI {

REFLECT(AbstractButton, AbstractToucheObject, _soundManager, _touchSound, SimulateClick)
REFLECT(UniversalButton, AbstractButton, _action)

void AbstractButton::Action() {
  if (_touchSound && _soundManager) _soundManager->PlaySfx("ui_click");
  ButtonAction();
}

void UniversalButton::ButtonAction() {
  // Run in list order; an empty list leaves just the click.
  for (const engine::Operation& operation : _action) operation();
}

}  // namespace UI
