#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/physics/rigid_body.h"

// Helpers for dirt and peel, which come off a product piece by piece.

namespace Gameplays {

/// Lets the body fall, with a little hop to some side. A piece of 20 g gets up to half a metre a second.
inline void KnockOff(engine::RigidBody& body) {
  using engine::RandomFloat;
  body.SetKinematic(false);
  body.AddImpulse(engine::vec3{RandomFloat(-0.1f, 0.1f), RandomFloat(0, 0.1f), RandomFloat(-0.1f, 0.1f)} * 0.1f);
}

/// How many pieces a tap takes off; halves round to even.
inline std::size_t PiecesPerTap(std::size_t all, float fraction) {
  return static_cast<std::size_t>(std::max(std::nearbyint(static_cast<float>(all) * fraction), 0.0f));
}

/// A copy to walk, since each piece leaves the list as it comes off.
template <class T>
std::vector<T> FirstPieces(const std::vector<T>& pieces, std::size_t count) {
  return {pieces.begin(), pieces.begin() + static_cast<std::ptrdiff_t>(std::min(count, pieces.size()))};
}

}  // namespace Gameplays
