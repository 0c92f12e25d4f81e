#pragma once

#include <vector>

#include "engine/core/lifetime.h"

namespace UI {

/// The one switch that keeps fingers from all buttons while something is in the way. Anybody may block input in his own
/// name; it comes back when everybody has released his block.
class InputBlockManager {
 public:
  static bool IsInputEnabled();
  /// false blocks in the owner's name, true releases that block. Twice counts once.
  static void SetInputState(const engine::Tracked* owner, bool state);
  /// For a new game in the same process, such as the next test.
  static void Reset();
};

}  // namespace UI
