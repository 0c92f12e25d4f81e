#include "kitchen/stations/hot/griddle/flat_slice.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/rigid_body.h"

namespace Kitchen {

using engine::vec3;

REFLECT(FlatSlice, Component, _leaning, _levelling, _falling)

void FlatSlice::OnFixedUpdate() {
  auto* body = Get<engine::RigidBody>();
  if (body->IsKinematic() || body->IsSleeping() || glm::length(body->Velocity()) > _falling) return;
  vec3 up = Owner()->Rotation() * engine::kUp;
  if (up.y < 0) up = -up;
  const float tilt = std::acos(std::min(up.y, 1.0f)) - glm::radians(_leaning);
  if (tilt <= 0) return;
  const vec3 axis = glm::normalize(glm::cross(up, engine::kUp));
  const vec3& spin = body->AngularVelocity();
  body->SetAngularVelocity(spin + axis * (tilt * _levelling - glm::dot(spin, axis)));
}

}  // namespace Kitchen
