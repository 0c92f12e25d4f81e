#pragma once

#include "engine/physics/collider.h"

namespace engine {
class Camera;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {

/// Moves it one frame's way towards the spot of the zone that the finger is over, at that height in the world, and no
/// further from the zone's middle than the radius. It stays where it is while the finger is off the zone.
void FollowFinger(engine::SceneObject& object, const engine::Camera& camera, const engine::Collider& zone, float radius,
                  float height);

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
