/*
 * Moves a hand in to gather slices, then swaps it for the bowl. ShowHand and ShowPlate each turn
 * off what the other turns on, and Dispose hides the whole along with the product.
 */
#include "kitchen/stations/cold/pouring/pouring_hand.h"

#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Tween;

REFLECT(PouringHand, Component, _handRoot, _handHideWp, _handView, _plateRoot, _productRoot, _sfxHandler)

void PouringHand::ShowHand(engine::Ref<engine::SceneObject> handWp, engine::Action<> endAnimationCallback) {
  _plateRoot->SetActive(false);
  Owner()->SetActive(true);
  _handRoot->SetActive(true);
  _handRoot->SetPosition(_handHideWp->Position());
  Tween::Move(_handRoot, handWp->Position(), 0.8f);
  // Runs beside the move: the grip starts at 0.5 s, while the hand still has 0.3 s to go, and the
  // callback comes at 1.1 s.
  engine::Sequence::Create()
      .AppendInterval(0.5f)
      .Append(_handView->SetGrip(1.2f, 0.6f))
      .OnComplete(std::move(endAnimationCallback));
}

void PouringHand::ShowPlate() {
  _handRoot->SetActive(false);
  _plateRoot->SetActive(true);
  // On the real clock, so slowed game time doesn't delay the sound.
  Tween::Call(0.45f, {this, [this] { _sfxHandler->PlaySFX(Sound::PouringHandSFXPlayer::Ding); }})
      .SetClock(engine::TweenClock::Real);
}

void PouringHand::Dispose() {
  Owner()->SetActive(false);
  if (_product) _product->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
