/*
 * While active, carries a rigid body's object to its target's position at fixed steps; the
 * colliders switch with it.
 */
#include "kitchen/stations/hot/sauce/mixing/rigidbody_target_follower.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

REFLECT(RigidbodyTargetFollower, Component, _target, _rigidbody, _colliders, _enableAtStart)

void RigidbodyTargetFollower::Switch(bool active) {
  _isActive = active;
  for (const auto& collider : _colliders) collider->SetEnabled(active);
}

void RigidbodyTargetFollower::OnFixedUpdate() {
  // The rotation is not copied. Enabled before it has a target, the body stays put.
  if (_isActive && _target) _rigidbody->Owner()->SetPosition(_target->Position());
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
