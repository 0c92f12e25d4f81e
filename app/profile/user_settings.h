#pragma once

#include "engine/core/action.h"
#include "engine/core/event.h"

namespace App {

struct UserSettingsData;

/// Whether the device may buzz.
class VibrationSettings {
 public:
  VibrationSettings(UserSettingsData& data, engine::Action<> save) : _data(data), _save(std::move(save)) {}

  engine::Event<> OnVibrationStateChanged;

  bool VibrationEnabled() const;
  /// Saves, then tells.
  void SetVibrationState(bool enabled);

 private:
  UserSettingsData& _data;
  engine::Action<> _save;
};

/// The saved switches of the settings popup.
class UserSettings {
 public:
  UserSettings(UserSettingsData& data, const engine::Action<>& save) : _vibration(data, save) {}

  App::VibrationSettings& VibrationSettings() { return _vibration; }

 private:
  App::VibrationSettings _vibration;
};

}  // namespace App
