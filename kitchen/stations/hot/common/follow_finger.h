#pragma once

#include <optional>

#include "engine/physics/collider.h"

namespace engine {
class Camera;
}

namespace Kitchen::SceneParts::HotProcessing {

/// The spot of the zone that the finger is over, brought in to at most `radius` from `middle` as seen from above. None
/// while the finger is off the zone.
std::optional<engine::vec3> FingerInCircle(const engine::Camera& camera, const engine::Collider& zone,
                                           const engine::vec3& middle, float radius);

/// Moves it one frame's way towards the spot of the zone that the finger is over, at that height in the world, and no
/// further from the zone's middle than the radius. It stays where it is while the finger is off the zone.
void FollowFinger(engine::SceneObject& object, const engine::Camera& camera, const engine::Collider& zone, float radius,
                  float height);

}  // namespace Kitchen::SceneParts::HotProcessing
