/*
 * Shows two hands gripping the board with the cut product and lifting it. Init picks the knife or
 * the hand variant, lays the product on the board and sets everything to its start pose; Prepare
 * brings the hands in, RaiseDeck lifts the board to the place Init chose, and Dispose hides it all
 * and forgets the product.
 */
#include "kitchen/stations/cold/pouring/pick_deck.h"

#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "sound/players/deck_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Sequence;
using engine::Tween;

REFLECT(SetAside, Component)
REFLECT(PickDeck, Component, _pouringKnifeRoot, _pouringKnifeRaiseWp, _pouringHandRoot, _pouringHandRaiseWp, _hands,
        _handViewR, _handViewL, _handsStartWp, _startHandsGrip, _deck, _deckStartWp, _heldDeckWp, _handsOnDeckWp,
        _prepareDuration, _deckUpValue, _prepareEase, _handsGrip, _handsGripDuration, _raiseDuration, _raiseEase,
        _sfxHandler)

void PickDeck::Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) {
  const bool slices = productState == ProductState::CuttingSlices;
  (slices ? _pouringKnifeRoot : _pouringHandRoot)->SetActive(true);
  _currentRaiseWp = slices ? _pouringKnifeRaiseWp : _pouringHandRaiseWp;
  const auto place = slices ? _deck->CuttingProductWp() : _deck->CuttingCubesProductWp();
  _currentProduct = loadProductDelegate(productId, productState, place.Get());
  if (_currentProduct) {
    // Left to physics, the pieces would not keep their places on a board that is moved by tweens.
    for (auto* body : _currentProduct->GetAllInChildren<engine::RigidBody>(true)) body->SetKinematic(true);
  }
  Owner()->SetActive(true);
  App::TransformExtensions::CopyPose(*_deck->Owner(), *_deckStartWp);
  const auto* setAside = _currentProduct ? _currentProduct->GetInChildren<SetAside>(true) : nullptr;
  if (setAside) {
    _setAside = setAside->Owner();
    // It lies where the next shot has it, and doesn't rise with the board.
    _setAside->SetParent(Owner());
    // Shifts the food by the board's coming move, so it must follow the copying of the board's
    // start pose. If the board starts at height 0.9 and is held at 1.3, the food goes up by 0.4 at
    // once.
    _setAside->SetPosition(_setAside->Position() + _heldDeckWp->Position() - _deck->Owner()->Position());
  }
  App::TransformExtensions::CopyPose(*_hands, *_handsStartWp);
  SetGrips(_startHandsGrip, 0);
}

void PickDeck::Prepare(engine::Action<> endAnimationCallback) {
  // With the defaults the grip starts at 0.48 s, before the hands arrive at 0.6 s, and ends with
  // the lift at 0.73 s.
  const float closing = 0.8f * _prepareDuration;
  // The target is turned into the local space of the hands' parent, so that the lift of the board
  // carries the hands along while they are still moving.
  Sequence::Create()
      .Append(Tween::MoveLocal(_hands, _hands->Parent()->ToLocal(_handsOnDeckWp->Position()), _prepareDuration)
                  .SetEase(_prepareEase))
      .InsertCallback(closing, {this, [this] { SetGrips(_handsGrip, _handsGripDuration); }})
      .Insert(closing, Tween::MoveLocalY(_deck->Owner(), _deckUpValue, _handsGripDuration).SetRelative())
      .OnComplete(std::move(endAnimationCallback));
}

void PickDeck::RaiseDeck(engine::Action<> endAnimationCallback) {
  _sfxHandler->PlaySFX(Sound::PickDeckSFXPlayer::Take);
  Tween::Move(_deck->Owner(), _currentRaiseWp->Position(), _raiseDuration)
      .SetEase(_raiseEase)
      .OnComplete(std::move(endAnimationCallback));
}

void PickDeck::Dispose() {
  if (_currentProduct) {
    // Back under the product, so that it is hidden with it. Left under this object, it would show
    // again at the next Init.
    if (_setAside) _setAside->SetParent(&*_currentProduct);
    _currentProduct->SetActive(false);
  }
  _pouringKnifeRoot->SetActive(false);
  _pouringHandRoot->SetActive(false);
  Owner()->SetActive(false);
  // Init sets _setAside only when it finds one, so an old one must not linger here.
  _currentProduct = _currentRaiseWp = _setAside = nullptr;
}

void PickDeck::SetGrips(float grip, float seconds) {
  _handViewR->SetGrip(grip, seconds);
  _handViewL->SetGrip(grip, seconds);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
