#pragma once

#include <string>

#include "engine/core/action.h"

namespace engine {

/// Calls that come again and again under a name of their owner's. They count game time, go on while the owner's object
/// is switched off, and end with whom they call.
class RepeatingCalls {
 public:
  /// Replaces the one of that name.
  static void Start(const Tracked* owner, const std::string& name, float firstDelay, float everySeconds, Action<> call);
  static bool IsScheduled(const Tracked* owner, const std::string& name);
  static void Cancel(const Tracked* owner, const std::string& name);
};

}  // namespace engine
