/*
 * Plays a hand that fetches the meat, carries it to the mincer and leaves. Grab, MoveToMincer and
 * HideHand are to be called in this order, the first two each reporting back when the hand has
 * arrived.
 */
#include "kitchen/stations/cold/mincer/cinema_mincer.h"

#include "engine/data/codecs.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Tween;

REFLECT(CinemaMincer, Component, _grabbableElement, _handView, _mincerMuzzleWp)

engine::Ref<engine::SceneObject> CinemaMincer::Meat() const {
  return _grabbableElement->ReparentRoot();
}

void CinemaMincer::Grab(Action<> onComplete) {
  Owner()->SetActive(true);
  // Switched on apart from the owner, because HideHand switches off the hand alone.
  _handView->Owner()->SetActive(true);
  const auto close = [this, onComplete] {
    // Nothing here waits for GrippingTime to pass: onComplete is called as soon as Grab returns.
    _handView->Grab(_grabbableElement, nullptr, HandView::GrippingTime, false);
    onComplete();
  };
  Tween::Move(_handView->Owner(), _grabbableElement->HandWp()->Position(), 0.8f)
      .SetEase(Ease::InOutCubic)
      .OnComplete({this, close});
}

void CinemaMincer::MoveToMincer(Action<> onComplete) {
  const auto letGo = [this, onComplete] {
    _handView->Land(_mincerMuzzleWp.Get(), HandView::GrippingTime);
    onComplete();
  };
  Tween::Move(_handView->Owner(), _mincerMuzzleWp->Position(), 0.75f)
      .SetEase(Ease::InOutCubic)
      .OnComplete({this, letGo});
}

void CinemaMincer::HideHand() {
  // The hand rises by 2 in 1 s, but after half the time it has made only an eighth of that, 0.25.
  // The owner stays on until Dispose.
  const auto away = [this] { _handView->Owner()->SetActive(false); };
  // Slowly at first: the meat is in the funnel before the hand leaves it.
  Tween::MoveLocalY(_handView->Owner(), 2, 1).SetRelative().SetEase(Ease::InCubic).OnComplete({this, away});
}

}  // namespace Kitchen::SceneParts::ColdProcessing
