#pragma once

#include <chrono>

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

/// Counts how long the game is played: in all, and since somebody sat down with it. Two minutes in the background end a
/// session.
class AppTimeCounterService : public engine::Component, public engine::IInitializable {
  REFLECTED(AppTimeCounterService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;
  using Moment = std::chrono::system_clock::time_point;

  /// Tells of the last session of the run before.
  void Initialize() override;

  engine::Event<float> OnSessionInterrupt;  // the length of the session that is over, in minutes

  // Seconds.
  float TotalSessionTimer() const { return _totalSessionTimer.Value(); }
  float LastSessionTimer() const { return _lastSessionTimer.Value(); }  // up to its last move to the background
  float CurrentSessionTimer() const { return _currentSessionTimer; }
  float TotalSessionTimerMin() const { return TotalSessionTimer() / 60; }
  float LastSessionTimerMin() const { return LastSessionTimer() / 60; }

 protected:
  void OnUpdate() override;
  void OnPause(bool paused) override;
  /// By the device's clock, which goes on while the game stands still.
  virtual Moment Now() const { return std::chrono::system_clock::now(); }

 private:
  SerializedPrefsFloat _totalSessionTimer{"Common.TotalSessionTimer", 0};
  SerializedPrefsFloat _lastSessionTimer{"Common.LastSessionTimer", 0};
  float _currentSessionTimer = 0;
  Moment _appSuspendTime{};
};

}  // namespace App
