/*
 * Moves scene objects in two trials: a plate hops under a new parent, and a head and body turn
 * towards a target in the late update.
 */
#include "debug/demos/animation_demos.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Debug {

REFLECT(AddProductFromPlateDemo, Component, _productPlate, _productPlateTargetWp, _animObject, Sequence)
REFLECT(TESTHeadRotation, Component, _offset, _body, headBone, target, _bodyLerpValue)

void AddProductFromPlateDemo::Sequence() {
  _productPlate->SetParent(_productPlateTargetWp.Get());
  // The plate is already the target's child, so local zero is the target's own position.
  engine::Tween::JumpLocal(_productPlate, engine::vec3(0), 0.5f, 1, 0.5f);
  _animObject->SetTrigger("triggerName");
}

void TESTHeadRotation::OnLateUpdate() {
  const engine::quat look = engine::LookAlong(target->Position() - headBone->Position() - _offset);
  // Counted from no turn at all: 0 leaves the body unturned, 0.5 gives it half the turn.
  _body->SetLocalRotation(glm::slerp(engine::quat(1, 0, 0, 0), look, glm::clamp(_bodyLerpValue, 0.0f, 1.0f)));
  headBone->SetRotation(look);
}

}  // namespace Debug
