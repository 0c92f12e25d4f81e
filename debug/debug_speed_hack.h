#pragma once

#include "engine/container/container.h"
#include "engine/core/time.h"

namespace Debug {

/// Lets developers wait less: everything runs five times as fast.
class DebugSpeedHack : public engine::Service {
  REFLECTED(DebugSpeedHack)
 public:
  using Interfaces = engine::Contracts<>;

  bool Enabled() const { return engine::Time::Scale() > 1; }
  void SetState(bool enabled) { engine::Time::SetScale(enabled ? 5 : 1); }
};

}  // namespace Debug
