/*
 * Turns a slice towards lying on a face by correcting its tilt in the physics steps. Normally it
 * only sets the spin, for a short while after a fall; after Stir it turns the object directly and
 * without that time limit.
 */
#include "kitchen/stations/hot/griddle/flat_slice.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/rigid_body.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::vec3;

REFLECT(FlatSlice, Component, _leaning, _levelling, _falling, _seconds, _stirredLeaning, _stirredLevelling)

void FlatSlice::Stir() {
  _leaning = _stirredLeaning;
  _levelling = _stirredLevelling;
  // No speed or time exceeds infinity, so neither check in OnFixedUpdate holds the slice back any
  // more.
  _falling = _seconds = std::numeric_limits<float>::infinity();
  _isStirred = true;
}

void FlatSlice::OnFixedUpdate() {
  auto* body = Get<engine::RigidBody>();
  if (!body->IsRunning() || body->IsKinematic() || body->IsSleeping()) return;
  _sinceFall = glm::length(body->Velocity()) > _falling ? 0 : _sinceFall + engine::Time::FixedDelta();
  if (_sinceFall == 0 || _sinceFall > _seconds) return;
  vec3 up = Owner()->Rotation() * engine::kUp;
  if (glm::dot(up, _ground) < 0) up = -up;
  // Rounding can lift the dot product above 1, where acos gives NaN. A slice at 50 degrees with 20
  // allowed has 30 to lose, about 0.52 rad.
  const float tilt = std::acos(std::min(glm::dot(up, _ground), 1.0f)) - glm::radians(_leaning);
  if (tilt <= 0) return;
  const vec3 axis = glm::normalize(glm::cross(up, _ground));
  const vec3& spin = body->AngularVelocity();
  if (_isStirred) {
    const float share = std::min(_levelling * engine::Time::FixedDelta(), 1.0f);
    Owner()->SetRotation(glm::angleAxis(tilt * share, axis) * Owner()->Rotation());
    body->SetAngularVelocity(_ground * glm::dot(spin, _ground));
  } else {
    // Replaces only the spin about the axis: 0.52 rad times 9 gives 4.7 rad a second.
    body->SetAngularVelocity(spin + axis * (tilt * _levelling - glm::dot(spin, axis)));
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing
