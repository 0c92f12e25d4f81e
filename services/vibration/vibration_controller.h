#pragma once

#include "engine/container/container.h"
#include "engine/data/enumeration.h"
#include "engine/tween/sequence.h"

namespace App {
class SavesService;
}

namespace Services {

ENUM(VibrationImpact, Light = 0, Medium = 1, Heavy = 2)

/// Buzzes the device, where the player's setting allows it.
class VibrationController : public engine::Service {
  REFLECTED(VibrationController)
 public:
  using Interfaces = engine::Contracts<>;

  /// Once, or several times with pauses in between.
  void Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact, int cycles = 1,
               int cycleDelayMilliseconds = 0);

 private:
  engine::Injected<App::SavesService> _savesService;
  engine::Sequence _sequence;
};

}  // namespace Services
