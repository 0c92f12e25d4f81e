#pragma once

#include <algorithm>

#include "engine/container/container.h"
#include "engine/core/time.h"
#include "engine/platform/input.h"

namespace Debug {

/// Lets developers wait less: everything runs five times as fast.
class DebugSpeedHack : public engine::Service, public engine::ITickable {
  REFLECTED(DebugSpeedHack)
 public:
  using Interfaces = engine::Contracts<engine::ITickable>;
  /// Seconds between two changes by the mode key. No key changes the speed yet.
  static constexpr float CooldownTime = 0.5f;

  bool Enabled() const { return TimeScale() > 1; }
  void SetState(bool enabled) { SetTimeScale(enabled ? 5 : 1); }
  float TimeScale() const { return engine::Time::Scale(); }
  bool IsModeKeyPressed() const {
    return engine::Input::KeyHeld(engine::Key::LeftControl) || engine::Input::KeyHeld(engine::Key::RightControl);
  }
  void Tick() override {}

 private:
  void SetTimeScale(float scale) { engine::Time::SetScale(std::clamp(scale, 1.0f, 10.0f)); }
};

}  // namespace Debug
