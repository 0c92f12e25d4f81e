#pragma once

#include <memory>

#include "engine/container/container.h"
#include "engine/tween/sequence.h"
#include "services/vibration/platform_vibration.h"

namespace App {
class SavesService;
}

namespace Services {

/// Buzzes the device, where the player's setting allows it.
class VibrationController : public engine::Service {
  REFLECTED(VibrationController)
 public:
  using Interfaces = engine::Contracts<>;

  /// Once, or several times with pauses in between.
  void Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact, int cycles = 1,
               int cycleDelayMilliseconds = 0);
  /// For builds of other devices.
  void SetPlatformVibration(std::unique_ptr<AbstractPlatformVibration> vibration) {
    _platformVibration = std::move(vibration);
  }

 private:
  engine::Injected<App::SavesService> _savesService;
  std::unique_ptr<AbstractPlatformVibration> _platformVibration = std::make_unique<AndroidVibration>();
  engine::Sequence _sequence;
};

}  // namespace Services
