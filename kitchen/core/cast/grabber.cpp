/*
 * Lends out a hand: it is activated, placed and moved by the caller, and put away by Dispose,
 * which only hides it, so Activate can bring it back. Grab and Release return tweens timed to the
 * fingers.
 */
#include "kitchen/core/cast/grabber.h"

#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/hands/sleeve.h"

namespace Kitchen::SceneParts::Common {

using engine::Action;
using engine::Tween;

REFLECT(Grabber, Component, _handView, _movingPart, _sleeve, Activate, Dispose)

namespace {

// Start runs when the sequence plays, not when it is built, and onComplete follows after
// GrippingTime, the same time that the hand is given for its grip or landing.
Tween WhileFingersMove(Action<> start, Action<> onComplete) {
  return engine::Sequence::Create()
      .AppendCallback(std::move(start))
      .AppendInterval(HandView::GrippingTime)
      .AppendCallback(std::move(onComplete));
}

}  // namespace

void Grabber::SetGrip(float gripValue, float time) {
  _handView->SetGrip(gripValue, time);
}

void Grabber::AdjustRotation(const GrabbableRef& element) {
  _handView->Owner()->SetRotation(element->HandWp()->Rotation());
}

Tween Grabber::Grab(GrabbableRef element, Action<> onComplete) {
  // Captures the element by value, because the tween runs after Grab has returned.
  const auto grab = [this, element] { _handView->Grab(element, nullptr, HandView::GrippingTime, false); };
  return WhileFingersMove({this, grab}, std::move(onComplete));
}

Tween Grabber::Release(engine::Ref<engine::SceneObject> landWp, Action<> onComplete) {
  const auto land = [this, landWp] { _handView->Land(landWp.Get(), HandView::GrippingTime); };
  return WhileFingersMove({this, land}, std::move(onComplete));
}

void Grabber::Dispose() {
  SetShoulder({});
  Owner()->SetActive(false);
}

void Grabber::SetShoulder(engine::Ref<engine::SceneObject> shoulder) {
  _sleeve->SetShoulder(shoulder);
}

}  // namespace Kitchen::SceneParts::Common
