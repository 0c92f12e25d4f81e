/*
 * Holds what the game asks of a body until the next fixed step. Setters write the fields and mark
 * them dirty; the simulation then hands them to Bullet, and after stepping writes back the
 * velocities and whether the body sleeps. Impulses add to the stored velocity, so several between
 * two steps sum up.
 */
#include "engine/physics/rigid_body.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/physics/physics.h"

namespace engine {

REFLECT(RigidBody, Component, _mass, _isKinematic, _useGravity, _drag, _angularDrag, SetKinematic, SetGravity, Sleep)

void RigidBody::OnEnable() {
  Physics::Current().Add(this);
}

void RigidBody::OnDisable() {
  _simulated.reset();
  _velocity = _angularVelocity = vec3(0);
  Physics::Current().Remove(this);
}

void RigidBody::SetKinematic(bool kinematic) {
  if (_isKinematic == kinematic) return;
  _isKinematic = kinematic;
  _simulated.reset();
  _velocity = _angularVelocity = vec3(0);
  _asleep = false;
}

void RigidBody::SetGravity(bool gravity) {
  _useGravity = gravity;
  MarkDirty();
}

void RigidBody::SetVelocity(const vec3& velocity) {
  if (_isKinematic) return;
  _velocity = velocity;
  MarkDirty();
}

void RigidBody::SetAngularVelocity(const vec3& velocity) {
  if (_isKinematic) return;
  _angularVelocity = velocity;
  MarkDirty();
}

void RigidBody::AddImpulse(const vec3& impulse) {
  SetVelocity(_velocity + impulse / Mass());
}

void RigidBody::AddExplosionImpulse(float impulse, const vec3& center, float radius, float upwards) {
  Bounds bounds;
  for (const Collider* collider : Owner()->GetAllInChildren<Collider>()) bounds.Include(collider->GetBounds());
  const vec3 middle = bounds.Empty() ? Owner()->Position() : bounds.Center();
  // Falls evenly to 0 at the radius: 0.5 m away with a radius of 2 leaves 0.75 of the impulse.
  // `upwards` bends only the direction, not this share.
  const float share = 1 - glm::distance(middle, center) / radius;
  const vec3 way = middle - (center - kUp * upwards);
  const float length = glm::length(way);
  if (share <= 0 || length < 1e-5f) return;
  AddImpulse(way / length * (impulse * share));
}

void RigidBody::AddExplosionForce(float force, const vec3& center, float radius, float upwards) {
  AddExplosionImpulse(force * Time::FixedDelta(), center, radius, upwards);
}

// Sets the flag itself, since MarkDirty would wake the body again.
void RigidBody::Sleep() {
  _velocity = _angularVelocity = vec3(0);
  _asleep = true;
  _dirty = true;
}

void RigidBody::MarkDirty() {
  _asleep = false;
  _dirty = true;
}

}  // namespace engine
