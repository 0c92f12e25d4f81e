/*
 * Drives the hand that lays onion on the patties. Init ties the events of the hand's clip to
 * methods here, so the clip decides when the hand grips, lets go of an onion or moves the plate
 * away. Steps that wait for the clip share one stored callback, which the events MoveToSecondMeat
 * and EndAnimation both call; the moves by tween report to their own callback.
 */
#include "kitchen/stations/hot/griddle/put_onion_to_product.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(PutOnionToProduct, Component, _handRoot, _handAnimator, _animatorHandler, _handView, _gripValue, _ungripValue,
        _plateRoot, _plateOutHeight, _handPlateWp, _onions)

void PutOnionToProduct::Init(std::vector<Ref<SimpleGrilledProduct>> products) {
  _products = std::move(products);
  _currentProductIndex = 0;
  // The member is read when the event comes, not now. A copy is called, because the callback may
  // itself store a new one while it runs.
  const Action<> report{this, [this] { Action<>{_endAnimationCallback}(); }};
  _animatorHandler->Init({{"Grip", {this, [this] { _handView->SetGrip(_gripValue, 0.2f); }}},
                          {"UnGrip", {this, [this] { _handView->SetGrip(_ungripValue, 0.2f); }}},
                          {"MoveToSecondMeat", report},
                          {"Reparent", {this, &PutOnionToProduct::LeaveOnion}},
                          {"PlateOut", {this, &PutOnionToProduct::PlateOut}},
                          {"EndAnimation", report}});
}

void PutOnionToProduct::TakeOnionFromPlate(Action<> onComplete) {
  // Nothing is played here: the callback is called by the next reporting event of the clip.
  _endAnimationCallback = std::move(onComplete);
  _handRoot->SetPosition(_handPlateWp->Position());
  Owner()->SetActive(true);
  _handView->SetGrip(0.7f, 0);
}

void PutOnionToProduct::ActionAnimation(Action<> onComplete) {
  // Stored before the trigger, so that the clip's events find the new callback.
  _endAnimationCallback = std::move(onComplete);
  _handAnimator->SetTrigger("t_action");
}

void PutOnionToProduct::HandToMeatBall(Ref<SceneObject> wp, Action<> onComplete, float duration) {
  if (duration > 0) {
    Tween::Move(_handRoot, wp->Position(), duration).SetEase(Ease::InOutSine).OnComplete(std::move(onComplete));
  } else {
    // Without a duration the hand is set down at once, and onComplete runs before this method
    // returns.
    _handRoot->SetPosition(wp->Position());
    onComplete();
  }
}

void PutOnionToProduct::LeaveOnion() {
  // Counts on even when there is nothing to hang. With two onions and two patties, the events use
  // 0 and 1, and a third one, with 2, does nothing.
  const std::size_t index = _currentProductIndex++;
  if (index < _onions.size() && index < _products.size()) _onions[index]->SetParent(_products[index]->GetWp(TopWpName));
}

void PutOnionToProduct::PlateOut() {
  Tween::MoveY(_plateRoot, _plateOutHeight, 1).SetEase(Ease::InOutSine);
}

void PutOnionToProduct::Dispose() {
  // The list of patties is kept until the next Init replaces it.
  _currentProductIndex = 0;
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing
