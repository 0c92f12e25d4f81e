/*
 * Moves a hand to a knife, closes it around the handle and carries both away. The calls go in the
 * order Init, TakeKnife, TakeAway, Dispose: Init records the starting poses that Dispose restores,
 * and TakeAway relies on the grip made by TakeKnife.
 */
#include "kitchen/stations/cold/knife/pick_knife_cinema.h"

#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Sequence;
using engine::Tween;

REFLECT(PickKnifeCinema, Component, _handRoot, _handView, _handStartGrip, _knifeRoot, _knife, _knifeStartWp,
        _handTakeWp, _handTakeDuration, _handTakeEase, _knifeToPalmWp, _knifeToPalmEase, _takeAwayWp, _takeAwayDuration,
        _takeAwayEase, _sfxHandler)

void PickKnifeCinema::Init() {
  _handStartPosition = _handRoot->Position();
  _handStartRotation = _handRoot->Rotation();
  // The waypoint is moved to the knife, not the knife to the waypoint: this saves the knife's pose
  // for Dispose.
  App::TransformExtensions::CopyPose(*_knifeStartWp, *_knifeRoot);
  Owner()->SetActive(true);
  _handView->SetGrip(_handStartGrip, 0);
}

void PickKnifeCinema::TakeKnife(engine::Action<> endAnimationCallback) {
  const float reach = _handTakeDuration;
  const auto grab = [this] {
    _handView->Grab(_knife, nullptr, HandView::GrippingTime, false);
    _sfxHandler->PlaySFX("TakeKnife");
  };
  // All times scale with `reach`. At 0.8 s, the fingers begin to close and the knife starts its
  // hop at 0.64 s; the hop takes 0.16 s and so ends as the hand arrives at 0.8 s. Only then does
  // `grab` attach the knife, which would otherwise be held before it lies in the palm.
  Sequence::Create()
      .Append(Tween::Move(_handRoot, _handTakeWp->Position(), reach).SetEase(_handTakeEase))
      .Join(Tween::Rotate(_handRoot, _handTakeWp->Rotation(), reach))
      .InsertCallback(0.8f * reach, {this, [this, reach] { _handView->SetGrip(_knife->GripForce(), 0.4f * reach); }})
      .Insert(0.8f * reach, Tween::Move(_knifeRoot, _knifeToPalmWp->Position(), 0.2f * reach).SetEase(_knifeToPalmEase))
      .InsertCallback(0.8f * reach, {this, [this] { Tween::Rotate(_knifeRoot, _knifeToPalmWp->Rotation(), 0.2f); }})
      .AppendCallback({this, grab})
      .OnComplete(std::move(endAnimationCallback));
}

void PickKnifeCinema::TakeAway(engine::Action<> endAnimationCallback) {
  // Only the hand is tweened. The knife comes along because the hand has grabbed it.
  Sequence::Create()
      .Append(Tween::Move(_handRoot, _takeAwayWp->Position(), _takeAwayDuration).SetEase(_takeAwayEase))
      .Join(Tween::Rotate(_handRoot, _takeAwayWp->Rotation(), _takeAwayDuration).SetEase(_takeAwayEase))
      .OnComplete(std::move(endAnimationCallback));
}

void PickKnifeCinema::Dispose() {
  _handView->Land(_knifeStartWp.Get(), HandView::GrippingTime);
  // The reverse of the copy in Init. Without it, the next Init would record the place where the
  // knife was carried to as its start.
  App::TransformExtensions::CopyPose(*_knifeRoot, *_knifeStartWp);
  _handRoot->SetPosition(_handStartPosition);
  _handRoot->SetRotation(_handStartRotation);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
