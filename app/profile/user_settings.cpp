/*
 * Keeps the vibration switch in the saved settings; a change is stored before listeners are told.
 */
#include "app/profile/user_settings.h"

#include "app/saves/saves_data.h"

namespace App {

bool VibrationSettings::VibrationEnabled() const {
  return _data.VibrationEnabled;
}

void VibrationSettings::SetVibrationState(bool enabled) {
  _data.VibrationEnabled = enabled;
  _save();
  OnVibrationStateChanged();
}

}  // namespace App
