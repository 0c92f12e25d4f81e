#pragma once

#include "app/events/abstract_event_bus_observer.h"
#include "village/props/prop_events.h"

namespace engine {
class RigidBody;
}

namespace Village {

/// A tap blasts the bodies around the finger away.
class ExplosionBehavior : public Quillet::Core::EventBusObservers::AbstractEventBusObserver, public IClickHandler {
  REFLECTED(ExplosionBehavior)
 public:
  void Click() override;

 private:
  /// Where the finger points at the zone; its own place if the finger misses that.
  engine::vec3 ExplosionPos() const;

  engine::Ref<engine::Camera> _camera;
  engine::Ref<engine::Collider> _zoneCollider;
  float _explosionForce = 1000;  // newtons, for one physics step
  float _explosionRadius = 10;   // metres
};

/// Bounces a body off the inside of a box, one physics step before it would leave.
class PhysicsRestriction : public engine::Component {
  REFLECTED(PhysicsRestriction)
 protected:
  void OnCreate() override;
  void OnFixedUpdate() override;

 private:
  engine::Ref<engine::RigidBody> _rigidbody;   // none: the one beside it
  engine::Ref<engine::Collider> _restriction;  // only its bounds count
};

}  // namespace Village
