/*
 * Fetches a raw product, either with a borrowed hand or by a hop of its own. The hand's way has
 * two halves: Reach builds the sequence up to the grab, and AppendCarryOut adds the way out, so
 * they can run joined or apart. Reach stores the product, its grabbable and its former parent,
 * which the second half reads, so PlayOutAnimation needs a PlayInAnimation before it.
 */
#include "kitchen/stations/hot/common/product_pick_animations.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "kitchen/core/cast/grabber.h"
#include "kitchen/stations/hot/grill/raw_products.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(ProductPickAnimHand, Component, _focusRoot, _sfxHandler, _sfxPlayer)
REFLECT(ProductPickAnimJump, Component, _sfxHandler, _sfxPlayer)

namespace {
const vec3 kTowardsTheCook = engine::kForward * 0.7f;  // out of the picture
}

Sequence ProductPickAnimHand::Reach(GrabberRef grabber, Ref<PickRawProduct> product, float secondsToGrip) {
  _product = product;
  _grabbable = product->GrabbableElement();
  // Noted before the grab, so that the way out can hand the same parent to Release.
  _parent = _grabbable->ReparentRoot()->Parent();
  const Ref<SceneObject> handWp = _grabbable->HandWp();
  _focusRoot->SetPosition(handWp->Position());
  grabber->Activate();
  grabber->AdjustRotation(_grabbable);
  // A hand that takes a rim has its palm up, and comes from above all the same.
  const float above = handWp->Up().y < 0 ? -0.3f : 0.3f;
  // With Up at (0, 1, 0) the hand starts 0.3 above the grip point. With (0, -1, 0) the factor is
  // -0.3, which is again 0.3 above.
  grabber->SetPosition(handWp->Position() + handWp->Up() * above + kTowardsTheCook);

  const auto moveIn = [grabber, handWp] {
    grabber->Move([&](SceneObject* hand) {
      return Tween::Jump(hand, handWp->Position(), 0.05f, 1, 0.57f).SetEase(Ease::OutCubic);
    });
  };
  const auto closeFingers = [this, grabber] {
    _sfxPlayer->SetSelectedProductId(_product->ProductId());
    _sfxHandler->PlaySFX(Sound::ProductPickHandSFXPlayer::Pick);
    grabber->SetGrip(_grabbable->GripForce(), 0.4f);
  };
  // The hop starts in a callback and takes no time in the sequence, so the intervals run alongside
  // it. With 0.4 seconds to grip, the fingers begin to close during the 0.57 second hop, and the
  // grab follows at 0.7, after the hand has arrived. With 0.3 it follows at 0.6.
  return Sequence::Create()
      .AppendCallback({this, moveIn})
      .AppendInterval(secondsToGrip)
      .AppendCallback({this, closeFingers})
      .AppendInterval(0.3f)
      .AppendCallback({this, [this, grabber] { grabber->Grab(_grabbable); }});
}

void ProductPickAnimHand::AppendCarryOut(const Sequence& sequence, GrabberRef grabber, Action<> onComplete) {
  // Worked out when the sequence is built, not when the hand leaves. In PlayInOutAnimation that is
  // before the reach begins, so the way out is measured from where the product lies.
  const vec3 end = _grabbable->HandWp()->Position() + kTowardsTheCook;
  // Inside a sequence the hop itself is eased, too: it begins as gently as the way out.
  const auto jump = [&](SceneObject* hand) {
    return Sequence::Create().Append(Tween::Jump(hand, end, 0.1f, 1, 0.5f)).SetEase(Ease::InSine);
  };
  const auto leave = [this, grabber, onComplete] {
    grabber->Release(_parent);
    grabber->Dispose();
    onComplete();
  };
  sequence.Append(grabber->Move(jump)).AppendCallback({this, leave});
}

void ProductPickAnimHand::PlayInAnimation(GrabberRef grabber, Ref<PickRawProduct> product, Action<> onComplete) {
  Reach(grabber, product, 0.4f).AppendCallback(std::move(onComplete));
}

void ProductPickAnimHand::PlayInOutAnimation(GrabberRef grabber, Ref<PickRawProduct> product, Action<> onComplete) {
  AppendCarryOut(Reach(grabber, product, 0.3f), grabber, std::move(onComplete));
}

void ProductPickAnimHand::PlayOutAnimation(GrabberRef grabber, Action<> onComplete) {
  AppendCarryOut(Sequence::Create(), grabber, std::move(onComplete));
}

void ProductPickAnimJump::PlayAnimation(Ref<PickRawProduct> product, Action<> onComplete) {
  _sfxPlayer->SetSelectedProductId(product->ProductId());
  _sfxHandler->PlaySFX(Sound::ProductPickHandSFXPlayer::Pick);
  const Ref<SceneObject> root = product->Root();
  const vec3 away = engine::kForward * 0.75f + engine::kRight * 0.25f;
  // The product stays visible for the whole hop, and is hidden before the caller is told.
  const auto hide = [root, onComplete] {
    root->SetActive(false);
    onComplete();
  };
  Tween::Jump(root, root->Position() + away, 0.15f, 1, 0.65f).OnComplete({this, hide});
}

}  // namespace Kitchen::SceneParts::HotProcessing
