#pragma once

#include "engine/objects/layers.h"
#include "engine/physics/collider.h"
#include "engine/platform/input.h"

namespace InputManager {

/// What a finger does in this frame.
enum class InteractionType { ClickOrHoldStart, Hold, HoldEnd };
InteractionType InteractionOf(const engine::Touch& touch);

/// Whether a finger came down, or the left mouse button, in this frame.
bool AnyInputStarted();

/// The usual layers of raycasts without the 2D ones, whose buttons stand somewhere in the same space.
engine::LayerMask SceneLayers();

/// The nearest thing that a camera shows at a point of the screen.
engine::Hit CastFromScreen(const engine::Camera& camera, const engine::vec2& point,
                           engine::LayerMask layers = SceneLayers());

/// The component of that class or interface on the object that was hit, or null.
template <class T>
T* ComponentAt(const engine::Hit& hit) {
  return hit ? hit.collider->Get<T>() : nullptr;
}

}  // namespace InputManager
