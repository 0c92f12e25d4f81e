/*
 * Makes a tap change the language and paints the button by the language in use. ButtonAction
 * doesn't touch the look: the controller raises its event, and the enabled buttons, the old choice
 * as well as the new, repaint themselves in OnLocalizationChanged.
 */
#include "localization/objects/localization_changer_button.h"

#include "engine/data/codecs.h"
#include "localization/i_localization_controller.h"
#include "ui/sprites/universal_sprite.h"

namespace Localization {

REFLECT(LocalizationChangerButton, AbstractButton, _localizationController, _localizationCode, _stateSprite,
        _activeColor, _inactiveColor, _activeStateObjects, _inativeStateObjects)

void LocalizationChangerButton::OnEnable() {
  AbstractButton::OnEnable();
  _localizationController->OnLocalizationChange +=
      engine::Action{this, &LocalizationChangerButton::OnLocalizationChanged};
  // The language may have changed while the button was disabled, so the look is set once without
  // waiting for an event.
  OnLocalizationChanged(_localizationController->CurrentLanguageCode());
}

void LocalizationChangerButton::OnDisable() {
  AbstractButton::OnDisable();
  _localizationController->OnLocalizationChange -=
      engine::Action{this, &LocalizationChangerButton::OnLocalizationChanged};
}

void LocalizationChangerButton::ButtonAction() {
  // A tap on the current language reloads nothing, and doesn't mark it as the player's choice
  // either.
  if (_localizationController->CurrentLanguageCode() == _localizationCode) return;
  _localizationController->LocalizationChange(_localizationCode, true);
}

void LocalizationChangerButton::OnLocalizationChanged(const std::string& languageCode) {
  // Compares with the code that was really loaded: if the controller fell back to another
  // language, the tapped button stays inactive.
  const bool active = languageCode == _localizationCode;
  if (_stateSprite) _stateSprite->SetColor(active ? _activeColor : _inactiveColor);
  for (const auto& object : _activeStateObjects) object->SetActive(active);
  for (const auto& object : _inativeStateObjects) object->SetActive(!active);
}

}  // namespace Localization
