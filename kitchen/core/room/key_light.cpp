#include "kitchen/core/room/key_light.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"

namespace Kitchen {

using engine::SceneObject;
using engine::vec3;

REFLECT(KeyLight, engine::Constraint, _stations, _pitch, _yaw)

namespace {

constexpr float kStationReach = 2.5f;  // metres from which a station has as much say as the camera

/// Large for a station that is near and in the middle of the picture, 0 for one that is seen from behind.
float SayOf(const SceneObject& station, const SceneObject& camera, const vec3& heading) {
  const vec3 way = station.Position() - camera.Position();
  const float distance = std::max(glm::length(way), 0.01f);
  const float inView = std::max(glm::dot(way / distance, camera.Forward()), 0.0f);
  const float fromFront = std::max(glm::dot(station.Forward(), heading) + 0.3f, 0.0f);
  return fromFront * std::pow(inView * kStationReach / distance, 4.0f);
}

}  // namespace

void KeyLight::Follow(const SceneObject& source) {
  const vec3 heading = glm::cross(source.Right(), engine::kUp);  // level even when it looks straight down
  vec3 way = heading;
  if (_stations) {
    for (const SceneObject* station : _stations->Children())
      way += station->Forward() * SayOf(*station, source, heading);
  }
  Owner()->SetEulerAngles({_pitch, glm::degrees(std::atan2(way.x, way.z)) + _yaw, 0});
}

}  // namespace Kitchen
