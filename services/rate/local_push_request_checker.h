#pragma once

#include <stdexcept>

#include "services/push/push_request.h"

namespace Services {

/// Holds the place of a rule of the game's own for asking about reminders. There is none, so it must not be bound.
class LocalPushRequestChecker : public IPushRequestChecker {
 public:
  bool NeedToShow() const override { throw std::logic_error("the game has no rule for asking about reminders"); }
  bool CheckPushRequest() override { return NeedToShow(); }
};

}  // namespace Services
