#pragma once

#include "engine/container/container.h"

namespace Services {

/// Asks grown-ups to rate the game. For now it only knows that no reminder ever opened it: none is sent.
class RateController : public engine::Service {
  REFLECTED(RateController)
 public:
  using Interfaces = engine::Contracts<>;

  /// Whether the game was opened by a tap on the reminder to rate it.
  bool GetOpenedWithRateByPush() const { return false; }
};

}  // namespace Services
