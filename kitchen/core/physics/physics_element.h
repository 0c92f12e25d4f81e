#pragma once

#include "engine/objects/object.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace engine {
class RigidBody;
}

namespace Kitchen {

/// Lets a plate or a pan carry a piece of food, and let go of it.
class PhysicsElement : public engine::DataObject, public IInteractionElement {
  REFLECTED(PhysicsElement)
 public:
  /// It falls and collides.
  void ActivatePhysics();
  /// It moves with its parent.
  void DeactivatePhysics();

 private:
  engine::Ref<engine::RigidBody> _rigidbody;
};

}  // namespace Kitchen
