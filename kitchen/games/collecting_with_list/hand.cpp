/*
 * Plays one pick as a timed sequence: the product jumps into the rising hand, the hand carries it
 * off, and both are switched off before the end callback. _product holds the passenger from
 * PickAnimation until Leave, so one pick has to finish or be stopped before the next.
 */
#include "kitchen/games/collecting_with_list/hand.h"

#include "engine/data/codecs.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/games/collecting_with_list/product_set.h"

namespace Gameplays::CollectingWithList {

using engine::Action;
using engine::Tween;

REFLECT(Hand, Component, _handView, _handMover, _showWp, _hideWp)

void Hand::PickAnimation(engine::Ref<Product> product, Action<> grabSFXCallback, Action<> endAnimationCallback) {
  constexpr float kMoveTime = 0.4f, kJumpTime = 0.6f, kClosingTime = 0.2f, kCupped = 0.75f;
  _product = product;
  _handMover->SetActive(true);
  _handMover->SetPosition(_hideWp->Position());
  _handView->SetGrip(0.3f, 0);

  const auto reach = [this] {
    Tween::Move(_handMover, _showWp->Position(), kMoveTime);
    _jump = _product->Pick(*_showWp, kJumpTime);
    // The closing is timed back from the landing: it starts at 0.6 - 0.2 = 0.4 s and ends at 0.6 s
    // with the jump.
    _handView->SetGrip(kCupped, kClosingTime).SetDelay(kJumpTime - kClosingTime);  // round the food as it lands
  };
  const auto carryAway = [this, grabSFXCallback] {
    _jump.Complete();  // it runs beside the sequence, and may be a frame behind
    grabSFXCallback();
    Tween::Move(_handMover, _hideWp->Position(), kMoveTime);
    // From here the product rides along as the hand's child. The 0.5 s interval outlasts the 0.4 s
    // move, so both are outside before Leave hides them.
    _product->Owner()->SetParent(&*_handMover);
  };
  _pick = engine::Sequence::Create()
              .AppendCallback({this, reach})
              .AppendInterval(kJumpTime)
              .AppendCallback({this, carryAway})
              .AppendInterval(0.5f)
              .AppendCallback({this, &Hand::Leave})
              .OnComplete(std::move(endAnimationCallback));
}

void Hand::Stop() {
  _pick.Kill();
  Leave();
}

// Also runs when nothing is held, as after a finished pick, hence the null check.
void Hand::Leave() {
  _handMover->SetActive(false);
  if (_product) _product->Owner()->SetActive(false);
  _product = nullptr;
}

}  // namespace Gameplays::CollectingWithList
