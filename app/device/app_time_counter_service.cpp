/*
 * Adds up unscaled frame time, so a run at five times the speed counts real seconds, and stores
 * the session's length on each pause.
 */
#include "app/device/app_time_counter_service.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(AppTimeCounterService, Component)

static constexpr std::chrono::seconds kTimeToResetSession{120};

void AppTimeCounterService::Initialize() {
  if (LastSessionTimer() > 1) OnSessionInterrupt(LastSessionTimerMin());
}

void AppTimeCounterService::OnUpdate() {
  _currentSessionTimer += engine::Time::UnscaledDelta();
  _totalSessionTimer.SetValue(TotalSessionTimer() + engine::Time::UnscaledDelta());
}

void AppTimeCounterService::OnPause(bool paused) {
  if (paused) {
    _appSuspendTime = Now();
    // Stored before the return is judged, because OnSessionInterrupt reports this value and not
    // the running timer.
    _lastSessionTimer.SetValue(_currentSessionTimer);
  } else if (std::chrono::abs(Now() - _appSuspendTime) > kTimeToResetSession) {
    OnSessionInterrupt(LastSessionTimerMin());
    _currentSessionTimer = 0;
  }
}

}  // namespace App
