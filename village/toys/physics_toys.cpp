/*
 * Two physics toys that share no state: one turns a tap into a blast around the touched point, the
 * other checks at each physics step whether a body is about to leave its box and turns its
 * velocity round.
 */
#include "village/toys/physics_toys.h"

#include <ranges>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"
#include "engine/platform/input.h"

namespace Village {

using engine::vec3;

REFLECT(ExplosionBehavior, Quillet::Core::EventBusObservers::AbstractEventBusObserver, _camera, _zoneCollider,
        _explosionForce, _explosionRadius)
REFLECT(PhysicsRestriction, Component, _rigidbody, _restriction)

vec3 ExplosionBehavior::ExplosionPos() const {
  const engine::Hit hit = _zoneCollider->Raycast(_camera->ScreenRay(engine::Input::MousePosition()));
  return hit ? hit.point : Owner()->Position();
}

void ExplosionBehavior::Click() {
  constexpr int kMostHits = 100;
  const vec3 center = ExplosionPos();
  // The ball starts one radius below the centre and moves up: with a radius of 10 and a centre at
  // height 0 it sets out from height -10.
  const std::vector<engine::Hit> hits =
      engine::Physics::SweepBall({center - engine::kUp * _explosionRadius, engine::kUp}, _explosionRadius);
  for (const engine::Hit& hit : hits | std::views::take(kMostHits)) {
    // A collider without a body has nothing that could be pushed.
    if (engine::RigidBody* body = hit.collider->Body()) {
      body->AddExplosionForce(_explosionForce, center, _explosionRadius);
    }
  }
}

void PhysicsRestriction::OnCreate() {
  if (!_rigidbody) _rigidbody = Get<engine::RigidBody>();
}

void PhysicsRestriction::OnFixedUpdate() {
  const engine::Bounds box = _restriction->GetBounds();
  vec3 velocity = _rigidbody->Velocity();
  // Measured from the middle of the box, so that each axis compares with half the size. In a box 4
  // wide, a body 1.9 right of the middle at speed 10 would be at 2.1 after a step of 0.02; that is
  // beyond 2 and outward, so its speed there becomes -10. Only the position counts, not the body's
  // own size.
  const vec3 next = _rigidbody->Owner()->Position() + velocity * engine::Time::FixedDelta() - box.Center();
  for (int axis = 0; axis < 3; ++axis) {
    // Only on its way out: a body that others have shoved outside would else turn round for ever.
    if (std::abs(next[axis]) > box.Size()[axis] / 2 && next[axis] * velocity[axis] > 0) velocity[axis] *= -1;
  }
  if (velocity != _rigidbody->Velocity()) _rigidbody->SetVelocity(velocity);  // a resting body stays asleep
}

}  // namespace Village
