/*
 * Gives the grabbable elements their behaviour: meat sets a flag on its animator with a delay, and
 * the element made in code passes its callbacks on to its events.
 */
#include "kitchen/core/hands/grabbable_element.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Common::InteractionElement {

REFLECT(BasicGrabbableElement, Component, _gripForce, _reparentRoot, _handWp)
REFLECT(MeatGrabbableElement, BasicGrabbableElement, _animator)

void MeatGrabbableElement::ReactAtBeingGrabbed() {
  static const engine::AnimatorParameter BDragInProgress = "b_dragInProgress";
  // Half a second after the grab, not at once.
  engine::Tween::Call(0.5f, {this, [this] { _animator->SetBool(BDragInProgress, true); }});
}

// The callbacks join the public events, so others can subscribe beside them.
SimpleGrabbableElement::SimpleGrabbableElement(engine::Ref<engine::SceneObject> reparentRoot,
                                               engine::Ref<engine::SceneObject> handWp, float gripForce,
                                               engine::Action<> onGrabbed, engine::Action<> onReleased)
    : _gripForce(gripForce), _reparentRoot(reparentRoot), _handWp(handWp) {
  OnGrabbed += std::move(onGrabbed);
  OnReleased += std::move(onReleased);
}

}  // namespace Common::InteractionElement
