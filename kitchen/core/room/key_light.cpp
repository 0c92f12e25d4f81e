#include "kitchen/core/room/key_light.h"

#include <cmath>

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(KeyLight, engine::Constraint, _pitch, _yaw)

void KeyLight::Follow(const engine::SceneObject& source) {
  const engine::vec3 right = source.Right();  // unlike its forward, level even when it looks straight down
  const float heading = std::atan2(-right.z, right.x);
  const float towardsWall = heading - std::sin(4 * heading) / 4;  // a smooth staircase with a step at each wall
  Owner()->SetEulerAngles({_pitch, glm::degrees(towardsWall) + _yaw, 0});
}

}  // namespace Kitchen
