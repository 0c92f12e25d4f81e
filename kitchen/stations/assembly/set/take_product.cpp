/*
 * Brings the hand to a product and makes it look as if it grips it. Take first poses the grabber
 * without animation, then runs one sequence in which tilt, grip and the product's own trigger
 * start halfway through the move. The caller's callback runs when the sequence completes, and the
 * hand is left active for a later step to put away.
 */
#include "kitchen/stations/assembly/set/take_product.h"

#include "engine/tween/sequence.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/stations/assembly/set/product.h"

namespace Kitchen::SceneParts::BuildingBurger {

using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(TakeProduct, Component, _handStartWp, _moveToProductDuration, _moveToProductEase)

void TakeProduct::Take(engine::Ref<Common::IGrabber> grabber, engine::Ref<Product> product,
                       engine::Action<> endAnimationCallback) {
  const vec3 target = product->AlterHandWp()->Position();
  // Only z is kept from the scene; x and y follow the product, 0.2 above it, so the hand comes in
  // lined up with it.
  _handStartWp->SetPosition({target.x, target.y + 0.2f, _handStartWp->Position().z});
  grabber->SetGrip(0.2f, 0);
  grabber->Activate();
  // The last take has left it tilted.
  grabber->Move([](SceneObject* hand) {
    hand->SetEulerAngles(vec3(0));
    return Tween();
  });
  grabber->AdjustRotation(SimpleGrabbableElement(product->Root(), product->AlterHandWp(), product->HandGripForce()));
  grabber->SetPosition(_handStartWp->Position());

  // With a move of 0.75 s, grip and tilt start at 0.375 and last 0.525, so they end at 0.9, 0.15 s
  // after the hand has arrived.
  const float halfway = _moveToProductDuration / 2, closing = halfway + 0.15f;
  const auto reach = [&](SceneObject* hand) {
    return Tween::Move(hand, target, _moveToProductDuration).SetEase(_moveToProductEase);
  };
  const auto tilt = [&](SceneObject* hand) { return Tween::Rotate(hand, vec3(-25, 0, 0), closing); };
  // Captures by value, because the sequence calls it after Take has returned.
  const auto close = [=] {
    grabber->SetGrip(product->HandGripForce(), closing);
    if (const auto& food = product->Animator()) food->SetTrigger(TTake);
  };
  engine::Sequence::Create()
      .Append(grabber->Move(reach))
      .InsertCallback(halfway, {this, close})
      .Insert(halfway, grabber->Move(tilt))
      .OnComplete(std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::BuildingBurger
