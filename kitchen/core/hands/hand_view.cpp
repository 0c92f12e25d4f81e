/*
 * Keeps the held element, its place in the scene and the hand's grip in step. Grab, Land and
 * ForceReleaseGrabbedElement change what is held and then call ApplyGrip, which takes the strength
 * from the element or from the empty hand. All grip changes end in SetGripValue, which keeps the
 * value back while the animator's object is inactive, until OnEnable.
 */
#include "kitchen/core/hands/hand_view.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"

namespace Kitchen {

using engine::SceneObject;
using engine::Tween;

REFLECT(HandView, Component, _rootObjects, _animator, ForceReleaseGrabbedElement)

namespace {

const engine::AnimatorParameter kHandGripForce = "f_handGripForce";

std::string RootName(const GrabbableRef& element) {
  return element->ReparentRoot() ? element->ReparentRoot()->Name() : "";
}

}  // namespace

void HandView::Grab(GrabbableRef grabbable, SceneObject* parent, float grippingTime, bool withSetTransformParams) {
  // An element whose root is gone no longer counts, so it can't block the hand.
  if (_grabbedElement && _grabbedElement->ReparentRoot()) {
    // "asked to take ..., the hand already holds ...; it must let that go first"
    engine::LogError(DebugName(), ": При попытке схватить объект ", RootName(grabbable), " было обнаружено,",
                     "что рука уже держит предмет ", RootName(_grabbedElement), ".",
                     "Необходимо отпустить предыдущий предмет перед тем как брать новый");
    return;
  }
  const engine::Ref<SceneObject> root = grabbable->ReparentRoot();
  root->SetParent(parent ? parent : Owner());
  _grabbedElement = grabbable;
  if (withSetTransformParams) {
    // Has to follow SetParent, as zero is meant relative to the new parent.
    root->SetLocalPosition(engine::vec3(0));
    root->SetLocalEulerAngles(engine::vec3(0));
  }
  grabbable->ReactAtBeingGrabbed();
  ApplyGrip(grippingTime);
}

void HandView::Land(SceneObject* landWp, float grippingTime) {
  // A copy, so that an element made in code outlives a reaction that empties the hand.
  if (const GrabbableRef element = _grabbedElement; element && element->ReparentRoot()) {
    element->ReparentRoot()->SetParent(landWp);
    element->ReactAtBeingReleased();
  }
  _grabbedElement = {};
  ApplyGrip(grippingTime);
}

void HandView::ForceReleaseGrabbedElement() {
  // Hidden, not destroyed; it keeps its parent and isn't told of a release.
  if (_grabbedElement && _grabbedElement->ReparentRoot()) _grabbedElement->ReparentRoot()->SetActive(false);
  _grabbedElement = {};
  ApplyGrip(GrippingTime);
}

void HandView::ApplyOffset(const GrabbableRef& element) {
  const engine::vec3 place = element->HandWp()->Position();
  for (const auto& root : _rootObjects) root->SetPosition(place);
}

void HandView::ApplyOffset(const engine::vec3& offset) {
  for (const auto& root : _rootObjects) root->SetLocalPosition(offset);
}

void HandView::ApplyGrip(float grippingTime) {
  // Must run after _grabbedElement has changed, since it decides the grip.
  SetGrip(_grabbedElement ? _grabbedElement->GripForce() : StaticHandGrepForce, grippingTime);
}

Tween HandView::SetGrip(float gripValue, float time) {
  if (time > 0) {
    return Tween::Value(
        this, [this] { return Grip(); }, [this](float value) { SetGripValue(value); }, gripValue, time);
  }
  SetGripValue(gripValue);
  return {};
}

float HandView::Grip() const {
  // A value kept back wins, so a new tween starts from the grip last asked for.
  return _gripOnReturn.value_or(_animator->GetFloat(kHandGripForce));
}

void HandView::SetGripValue(float value) {
  if (_animator->Owner()->ActiveInHierarchy()) {
    _gripOnReturn.reset();
    _animator->SetFloat(kHandGripForce, value);
  } else {
    _gripOnReturn = value;
  }
}

void HandView::OnEnable() {
  // Passed by value, so the reset inside can't spoil it.
  if (_gripOnReturn) SetGripValue(*_gripOnReturn);
}

}  // namespace Kitchen
