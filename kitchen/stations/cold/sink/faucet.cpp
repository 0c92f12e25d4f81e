/*
 * Pulls the spray head out of the tap on its hose. HandPrepare brings the hand to it; PullHose
 * then starts the sound, the hand's move and the hose side by side. The hose grows as the end of
 * the visible part of its mesh moves along the spline, with the spray head at the same fraction,
 * while the nodes swing.
 */
#include "kitchen/stations/cold/sink/faucet.h"

#include "engine/data/codecs.h"
#include "engine/splines/spline_follower.h"
#include "engine/splines/spline_mesh.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/players/washing_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Tween;

REFLECT(FaucetObject, Component, _follower, _splineMesh, _hoseCurve, _duration, _node2Delay, _node2Duration,
        _node3Delay, _node3Duration, _node1, _node2, _node3, _nodeWp1_2, _nodeWp2, _nodeWp3, _nodeWp2_2, _nodeWp1_3)
REFLECT(Faucet, Component, _faucetObject, _handView, _hand, _handWpTakeFaucet, _handWpMoveFaucet,
        _swipeGameplayComponentsSettings, _sfxHandler)

void FaucetObject::MoveHoseByPath(Action<> onComplete) {
  constexpr float kShownAtRest = 0.03f;
  _splineMesh->SetClip(0, kShownAtRest);
  _splineMesh->Owner()->SetActive(true);
  SwingNodes();
  const auto pulled = [this] { return _splineMesh->ClipTo(); };
  const auto pull = [this](float fraction) {
    _splineMesh->SetClipTo(fraction);
    _follower->SetPercent(fraction);
  };
  // Starts from the clip end just set, 0.03, and runs to 1, so the hose and the head set off
  // together from the resting length.
  Tween::Value(this, pulled, pull, 1, _duration).SetEase(_hoseCurve);
  // With a duration of 2 s this calls back at 1.6 s, while the hose is still coming.
  Tween::Call(0.8f * _duration, std::move(onComplete)).SetClock(engine::TweenClock::Real);
}

void FaucetObject::SwingNodes() {
  const auto swing = [this](Tween::ObjectRef node, Tween::ObjectRef wp, float delay, float length, Ease ease) {
    // Delay and length are fractions of the whole: with 2 s, 0.5 and 0.3 mean a start at 1 s and a
    // swing of 0.6 s.
    Tween::MoveLocal(node, wp->LocalPosition(), _duration * length).SetDelay(_duration * delay).SetEase(ease);
  };
  swing(_node1, _nodeWp1_2, _node2Delay, _node2Duration, Ease::InSine);
  swing(_node2, _nodeWp2, _node2Delay, _node2Duration, Ease::InSine);
  swing(_node3, _nodeWp3, _node3Delay, _node3Duration, Ease::InOutSine);
  swing(_node2, _nodeWp2_2, _node3Delay, _node3Duration, Ease::OutSine);
  swing(_node1, _nodeWp1_3, _node3Delay, _node3Duration, Ease::OutSine);
}

void Faucet::HandPrepare(Action<> endAnimationCallback) {
  _handView->SetGrip(0.5f, 0);
  engine::Sequence::Create()
      .Append(Tween::Move(_hand, _handWpTakeFaucet->Position(), 0.8f))
      .Join(_handView->SetGrip(1.8f, 0.4f).SetDelay(0.5f))
      .SetEase(Ease::InOutSine)
      .OnComplete(std::move(endAnimationCallback));
}

void Faucet::PullHose(Action<> endAnimationCallback) {
  _sfxHandler->PlaySFX(Sound::FaucetOnSFXPlayer::HosePull);
  Tween::Spin(_hand, {0, 0, -45}, 0.7f);
  Tween::MoveLocal(_hand, _handWpMoveFaucet->LocalPosition(), 0.7f);
  // The hose alone reports the end; the hand's tweens of 0.7 s have no callback.
  _faucetObject->MoveHoseByPath(std::move(endAnimationCallback));
}

}  // namespace Kitchen::SceneParts::ColdProcessing
