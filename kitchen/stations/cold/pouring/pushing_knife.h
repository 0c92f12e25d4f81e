#pragma once

#include "engine/tween/tween.h"

// What both knives that push slices off the board have in common.

namespace Kitchen::SceneParts::ColdProcessing {

/// The Euler angles of the knife's body while its blade stands upright on the board.
inline constexpr engine::vec3 kPushingAngles{0, -180, -180};

/// Whatever pushes bodies moves in the physics steps, or a slow frame would carry it right through them.
template <class T>
T InPhysicsSteps(const T& tween) {
  return tween.SetClock(engine::TweenClock::Physics);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
