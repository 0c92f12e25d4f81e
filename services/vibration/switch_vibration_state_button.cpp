/*
 * Flips the saved vibration setting at a press and shows one of two groups of objects to match it.
 * Refresh runs whenever OnVibrationStateChanged is raised while the button is enabled, and once on
 * enabling, to catch up with what changed in the meantime.
 */
#include "services/vibration/switch_vibration_state_button.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/vibration/vibration_controller.h"

namespace Common::Utils::Vibration {

REFLECT(SwitchVibrationStateButton, UI::AbstractButton, _savesService, _vibrationController, _activatedSprite,
        _deactivatedSprite)

App::VibrationSettings& SwitchVibrationStateButton::Settings() const {
  return _savesService->UserSettings().VibrationSettings();
}

void SwitchVibrationStateButton::OnEnable() {
  AbstractButton::OnEnable();
  Settings().OnVibrationStateChanged += engine::Action{this, &SwitchVibrationStateButton::Refresh};
  Refresh();
}

void SwitchVibrationStateButton::OnDisable() {
  AbstractButton::OnDisable();
  // Settings() goes through the service, so the handler is taken off only while the service is
  // still there.
  if (_savesService) Settings().OnVibrationStateChanged -= engine::Action{this, &SwitchVibrationStateButton::Refresh};
}

void SwitchVibrationStateButton::Refresh() {
  const bool enabled = Settings().VibrationEnabled();
  for (const auto& object : _activatedSprite) object->SetActive(enabled);
  for (const auto& object : _deactivatedSprite) object->SetActive(!enabled);
}

void SwitchVibrationStateButton::ButtonAction() {
  const bool enabled = !Settings().VibrationEnabled();
  // Written before the sample is played, because the controller reads this setting and stays quiet
  // while it is off.
  Settings().SetVibrationState(enabled);
  if (enabled) _vibrationController->Vibrate(200, Services::VibrationImpact::Medium);
}

}  // namespace Common::Utils::Vibration
