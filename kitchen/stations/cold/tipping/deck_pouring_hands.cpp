/*
 * Plays the pour from the board into a plate. StartPouring loads the pieces, slides the plate in
 * from its hidden waypoint and activates the rig; the clip's EndAnimation event then reports the
 * end. The rig stays active after that report, until Dispose resets and hides it.
 */
#include "kitchen/stations/cold/tipping/deck_pouring_hands.h"

#include "app/helpers/animator_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Tween;

REFLECT(DeckPouringHands, Component, _animator, _animatorHandler, _rightHand, _leftHand, _plateRoot, _hideWp, _showWp,
        _productParent, _sfxPlayer, _rightGrip, _leftGrip)

void DeckPouringHands::OnCreate() {
  // The handler is bound once, but the lambda looks up the callback when the event comes, so each
  // StartPouring can store a new one.
  _animatorHandler->Init({{"EndAnimation", {this, [this] { _endAnimationCallback(); }}}});
}

void DeckPouringHands::StartPouring(ProductId productId, ProductState productState, const LoadProduct& loadProduct,
                                    Action<> onComplete) {
  _sfxPlayer->SetProduct(productId);
  _endAnimationCallback = std::move(onComplete);
  // Without a loader there are no pieces to pour; handOver and Dispose both check for that.
  _currentProduct = loadProduct ? loadProduct(productId, productState, _productParent.Get()) : nullptr;

  // The pieces become children of the plate when its 0.7 second slide is over, so they do not
  // travel in with it.
  const auto handOver = [this] {
    if (_currentProduct) _currentProduct->SetParent(&*_plateRoot);
  };
  _plateRoot->SetPosition(_hideWp->Position());
  Tween::Move(_plateRoot, _showWp->Position(), 0.7f).SetEase(engine::Ease::InOutCubic).OnComplete({this, handOver});
  Owner()->SetActive(true);

  const auto grip = [this] {
    _rightHand->SetGrip(_rightGrip, 0);
    _leftHand->SetGrip(_leftGrip, 0);
  };
  Tween::Call(0, {this, grip}).SetClock(engine::TweenClock::Real);
}

void DeckPouringHands::Dispose() {
  App::AnimatorExtensions::Reset(*_animator);
  Owner()->SetActive(false);
  // The pieces are deactivated, not destroyed, and the reference stays until the next StartPouring
  // replaces it.
  if (_currentProduct) _currentProduct->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
