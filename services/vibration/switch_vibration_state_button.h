#pragma once

#include <vector>

#include "ui/touch/abstract_button.h"

namespace App {
class SavesService;
class VibrationSettings;
}  // namespace App
namespace Services {
class VibrationController;
}

namespace Common::Utils::Vibration {

/// Switches the vibration on and off; switched on, it gives a sample.
class SwitchVibrationStateButton : public UI::AbstractButton {
  REFLECTED(SwitchVibrationStateButton)
 protected:
  void OnEnable() override;
  void OnDisable() override;
  void ButtonAction() override;

 private:
  App::VibrationSettings& Settings() const;
  void Refresh();

  engine::Injected<App::SavesService> _savesService;
  engine::Injected<Services::VibrationController> _vibrationController;
  std::vector<engine::Ref<engine::SceneObject>> _activatedSprite;
  std::vector<engine::Ref<engine::SceneObject>> _deactivatedSprite;
};

}  // namespace Common::Utils::Vibration
