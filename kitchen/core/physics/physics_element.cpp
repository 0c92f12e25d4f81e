/*
 * Switches a piece between simulated and carried through the kinematic flag, as forces and gravity
 * don't move a kinematic body.
 */
#include "kitchen/core/physics/physics_element.h"

#include "engine/data/codecs.h"
#include "engine/physics/rigid_body.h"

namespace Kitchen {

REFLECT(PhysicsElement, DataObject, _rigidbody)

void PhysicsElement::ActivatePhysics() {
  _rigidbody->SetKinematic(false);
}

void PhysicsElement::DeactivatePhysics() {
  _rigidbody->SetKinematic(true);
}

}  // namespace Kitchen
