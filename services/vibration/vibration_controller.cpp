#include "services/vibration/vibration_controller.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "engine/platform/device.h"

namespace Services {

using engine::Device;

REFLECT(VibrationController, Service, _savesService)

static int StrengthOf(VibrationImpact impact) {
  switch (impact) {
    case VibrationImpact::Light:
      return 1;
    case VibrationImpact::Medium:
      return 127;
    case VibrationImpact::Heavy:
      return 255;
  }
  return 127;
}

void VibrationController::Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact, int cycles,
                                  int cycleDelayMilliseconds) {
  if (!_savesService->UserSettings().VibrationSettings().VibrationEnabled()) return;
  const int strength = StrengthOf(vibrationImpact);
  Device::StopVibrating();
  if (cycles < 2) return Device::Vibrate(vibrationTimeMilliseconds, strength);

  _sequence.Kill();
  _sequence = engine::Sequence::Create();
  for (int i = 0; i < cycles; ++i) {
    _sequence.AppendCallback(
        {this, [vibrationTimeMilliseconds, strength] { Device::Vibrate(vibrationTimeMilliseconds, strength); }});
    _sequence.AppendInterval(static_cast<float>(cycleDelayMilliseconds + vibrationTimeMilliseconds) * 0.001f);
  }
}

}  // namespace Services
