/*
 * Moves the plate, the head and the leaves of the leaf dividing scene with tweens, and reports the
 * end of a movement through the action that the caller passes in. Init brings everything into
 * place, each dropped leaf is then laid on the plate, and FinishAnimation carries the plate off.
 * The places on the plate are a list that shrinks with each leaf laid.
 */
#include "kitchen/stations/cold/leaves/dividing_leafs.h"

#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "sound/players/peeling_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Sequence;
using engine::Tween;

REFLECT(DividingLeafsProduct, Component)
REFLECT(LeafsDragNDrop, Component, _root, _dragPlane, _dropTarget, _dragObjects, _plateWps)
REFLECT(DividingLeafs, Component, _productRoot, _product, _plateRoot, _dragNDrop, _plateDividingWp, _productDividingWp,
        _sfxHandler, _sfxPlayer)

void LeafsDragNDrop::Reaction(engine::Ref<engine::SceneObject> leaf, Action<> onActionComplete) {
  // Checked before PlateWp, which uses up a place with each call: a missing leaf must not cost
  // one.
  if (!leaf) return;
  const engine::Ref<engine::SceneObject> place = PlateWp();
  if (!place) return onActionComplete();
  // As a child of the place, the leaf reaches the place's own position and rotation when its local
  // values come to zero.
  leaf->SetParent(place.Get());
  Sequence::Create()
      .Append(Tween::MoveLocal(leaf, engine::vec3(0), 0.5f).SetEase(Ease::InOutSine))
      .Join(Tween::RotateLocal(leaf, engine::vec3(0), 0.4f).SetEase(Ease::Linear))
      .OnComplete(std::move(onActionComplete));
}

void DividingLeafs::Init(Action<> endAnimationCallback) {
  Owner()->SetActive(true);
  _sfxPlayer->Init();
  // Both moves start at 0. The head stops after 0.5 s, just when the sound is played, and the
  // plate after 1.2 s, which is when the caller hears of it.
  Sequence::Create()
      .Append(Tween::Move(_plateRoot, _plateDividingWp->Position(), 1.2f).SetEase(Ease::InOutQuad))
      .Join(Tween::Move(_productRoot, _productDividingWp->Position(), 0.5f).SetEase(Ease::InOutQuad))
      .InsertCallback(0.5f, {this, [this] { _sfxHandler->PlaySFX(Sound::DividingLeafsSFXPlayer::PlateMove); }})
      .OnComplete(std::move(endAnimationCallback));
}

void DividingLeafs::Reaction(engine::Ref<engine::SceneObject> leaf, Action<> onActionComplete) {
  // The caller's action is not passed on, or it would be called a second time when the leaf has
  // landed.
  _dragNDrop->Reaction(leaf, {});
  onActionComplete();
}

void DividingLeafs::FinishAnimation(engine::Ref<engine::SceneObject> finishWp, Action<> endAnimationCallback) {
  Sequence::Create()
      .Append(Tween::Jump(_plateRoot, finishWp->Position(), 0.07f, 1, 1))
      .AppendCallback({this, [this] { _sfxHandler->PlaySFX(Sound::DividingLeafsSFXPlayer::PlateOnDeck); }})
      .OnComplete(std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::ColdProcessing
