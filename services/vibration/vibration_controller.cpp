/*
 * Checks the player's setting, then sends one pulse straight to the platform's motor or lays out
 * several on a sequence. The setting is read once for each request, not again for each pulse.
 */
#include "services/vibration/vibration_controller.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"

namespace Services {

REFLECT(VibrationController, Service, _savesService)

void VibrationController::Vibrate(int vibrationTimeMilliseconds, VibrationImpact vibrationImpact, int cycles,
                                  int cycleDelayMilliseconds) {
  if (!_savesService->UserSettings().VibrationSettings().VibrationEnabled()) return;
  // The arguments are copied in, because the sequence calls this after Vibrate has returned.
  const auto pulse = [=, this] { _platformVibration->Vibrate(vibrationTimeMilliseconds, vibrationImpact); };
  _platformVibration->Stop();
  if (cycles < 2) return pulse();

  _sequence.Kill();
  _sequence = engine::Sequence::Create();
  for (int i = 0; i < cycles; ++i) {
    _sequence.AppendCallback({this, pulse});
    // Counted from the start of one pulse to the start of the next: 200 ms of buzz and a delay of
    // 100 make 0.3 s.
    _sequence.AppendInterval(static_cast<float>(cycleDelayMilliseconds + vibrationTimeMilliseconds) * 0.001f);
  }
}

}  // namespace Services
