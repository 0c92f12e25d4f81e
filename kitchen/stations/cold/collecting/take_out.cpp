/*
 * Builds the one sequence by which a hand reaches for a product, grips it, carries it off and is
 * put away.
 */
#include "kitchen/stations/cold/collecting/take_out.h"

#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"

namespace Kitchen::SceneParts::Collecting {

using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;

void TakeOut::Play(const engine::Tracked* owner, engine::Action<> onComplete) const {
  // The callbacks outlive this call and perhaps the TakeOut itself, which callers build as a
  // temporary, so they hold copies and not its members.
  const Ref<Common::IGrabber> hand = grabber;
  const GrabbableRef held = element;
  const Ref<SceneObject> product = held->ReparentRoot();
  // Read before the grab, so that putAway can give the product back to this parent.
  const Ref<SceneObject> shelf = product->Parent();
  hand->Activate();
  hand->AdjustRotation(held);
  hand->SetPosition(start);

  const auto moveIn = [&](SceneObject* part) {
    return Tween::Jump(part, held->HandWp()->Position(), hopIn, 1, 0.6f).SetEase(Ease::OutCubic);
  };
  // The two turns cancel out: a pull of 20 degrees is followed by one of -20.
  const auto tip = [&](SceneObject* part) -> Tween {
    return Sequence::Create()
        .Append(Tween::Turn(part, pull, 0.4f).SetRelative().SetEase(Ease::InSine))
        .Append(Tween::Turn(part, -pull, 0.2f).SetRelative());
  };
  const auto grip = [hand, held, onGrip = onGrip] {
    onGrip();
    hand->SetGrip(held->GripForce() * 2 / 3, 0.3f);
  };
  // The product is released before the hand is disposed of.
  const auto putAway = [hand, product, shelf] {
    hand->Release(shelf).Complete();
    hand->Dispose();
    product->SetActive(false);
  };
  // The reach lasts 0.6 s. The grip starts at 0.3 s and takes 0.3 s, so the fingers have closed
  // just as the grab follows.
  Sequence::Create()
      .SetTarget(owner)
      .Append(hand->Move(moveIn))
      .InsertCallback(0.3f, {owner, grip})
      .AppendCallback({owner, [hand, held] { hand->Grab(held).Complete(); }})
      .Append(hand->Move(moveOut))
      .Join(hand->Move(tip))
      .AppendCallback({owner, putAway})
      .OnComplete(std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::Collecting
