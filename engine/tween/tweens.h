#pragma once

#include "engine/core/lifetime.h"

namespace engine {

class Frame;

/// All running tweens, sequences and delayed calls.
class Tweens {
 public:
  /// Stops the tweens of a target where they are; they don't complete. Members of a sequence go on with it.
  static void Kill(const Tracked* target);
  /// Whether anything, members of sequences too, has still to move this target.
  static bool IsTweening(const Tracked* target);

  /// Holds everything that runs now; what is started later runs.
  static void PauseAll();
  static void ResumeAll();

  // The engine's module.
  explicit Tweens(Frame& frame);
  ~Tweens();
  static void Update();         // each frame
  static void UpdatePhysics();  // each physics step, for the tweens on that clock
};

}  // namespace engine
