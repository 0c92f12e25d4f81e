/*
 * Turns an impact into a motor amplitude and hands it to the engine's device. AndroidVibration
 * asks for the platform at each call and does nothing elsewhere.
 */
#include "services/vibration/platform_vibration.h"

#include "engine/platform/application.h"
#include "engine/platform/device.h"

namespace Services {

static int AmplitudeOf(VibrationImpact impact) {
  switch (impact) {
    case VibrationImpact::Light:
      return 1;
    case VibrationImpact::Medium:
      return 127;
    case VibrationImpact::Heavy:
      return 255;
  }
  // Only a value outside the three cases gets here, and it buzzes like Medium.
  return 127;
}

void AndroidVibration::Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact) {
  if (engine::Application::GetPlatform() != engine::Platform::Android) return;
  engine::Device::Vibrate(vibrationTimeMilliseconds, AmplitudeOf(vibrationImpact));
}

void AndroidVibration::Stop() {
  if (engine::Application::GetPlatform() == engine::Platform::Android) engine::Device::StopVibrating();
}

void IosVibration::Vibrate(int, VibrationImpact vibrationImpact) {
  // Replaces the length the caller asked for: a request for 200 ms still knocks for 10.
  static constexpr int kKnockMilliseconds = 10;
  engine::Device::Vibrate(kKnockMilliseconds, AmplitudeOf(vibrationImpact));
}

}  // namespace Services
