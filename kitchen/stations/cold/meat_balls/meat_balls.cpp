/*
 * Shapes two halves of minced meat from a progress value, one half after the other. Init places
 * the lump and turns to the left half, MeatBallsReaction moves the halves apart, and
 * SetProductState then rounds and turns whichever half is current. IncreaseProductNumber passes on
 * to the right half. The current number decides which animator, tip and rotation are used, so it
 * has to be right before progress comes in.
 */
#include "kitchen/stations/cold/meat_balls/meat_balls.h"

#include "engine/animation/animator.h"
#include "engine/cameras/impulse_source.h"
#include "engine/core/nlerp.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "sound/players/meat_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Nlerp;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using Sound::MeatBallsFormationSFXPlayer;

REFLECT(MeatBalls, Component, _productRoot, _meatBallAnimators, _cameraFocusWp, _reactionMoveOffset,
        _reactionMoveDuration, _swipeGameplayComponentsSettings, _leftMeatBall, _leftMeatBallAnimator,
        _traceDistanceTipWpLeft, _leftMeatRotationReference, _rightMeatBall, _rightMeatBallAnimator,
        _traceDistanceTipWpRight, _rightMeatRotationReference, _shake, _shakeForce, _sfxHandler)

void MeatBalls::SetStartState(const engine::Tracked* owner, const std::vector<Ref<engine::Animator>>& halves) {
  // The list is copied into the lambda, because the call runs later, when the caller's own list
  // may be gone.
  const auto tell = [halves] {
    for (const auto& half : halves) half->SetTrigger(TMeatBallState);
  };
  Tween::Call(0, {owner, tell}).SetClock(engine::TweenClock::Real);
}

void MeatBalls::Init(Ref<SceneObject> productWp) {
  // The root has to stand in its place first, as TurnToHalf copies a position once and does not
  // follow it.
  _productRoot->SetPosition(productWp->Position());
  TurnToHalf(1);
  // These are the rotations for value 0. SetProductState blends from them and not from the current
  // rotation, so the same value gives the same turn however often it is sent.
  _initialLeftMeatBallRotation = _leftMeatBall->Rotation();
  _initialRightMeatBallRotation = _rightMeatBall->Rotation();
  Owner()->SetActive(true);
  SetStartState(this, _meatBallAnimators);
}

void MeatBalls::PlayShake() {
  _shake->Generate(_shakeForce);
}

void MeatBalls::MeatBallsReaction(engine::Action<> onCompleteCallback) {
  _sfxHandler->PlaySFX(MeatBallsFormationSFXPlayer::SplitMeat);
  // With the default values each half goes 0.05 its own way in 0.5 s, so the gap grows by 0.1. The
  // moves are relative, and thus work wherever Init has put the lump.
  engine::Sequence::Create()
      .Append(Tween::MoveX(_leftMeatBall, -_reactionMoveOffset, _reactionMoveDuration).SetRelative())
      .Join(Tween::MoveX(_rightMeatBall, _reactionMoveOffset, _reactionMoveDuration).SetRelative())
      .AppendCallback(std::move(onCompleteCallback));
}

Ref<SceneObject> MeatBalls::GetCurrentTipWp() const {
  return IsAtLeftHalf() ? _traceDistanceTipWpLeft : _traceDistanceTipWpRight;
}

void MeatBalls::IncreaseProductNumber() {
  // The formation reaction calls this after each ball, the second one too; the number then stays
  // at 2.
  if (IsAtLeftHalf()) TurnToHalf(2);
}

void MeatBalls::TurnToHalf(int number) {
  // Set first, since IsAtLeftHalf and GetCurrentTipWp below both read it.
  _currentProductNumber = number;
  _currentProductAnimator = IsAtLeftHalf() ? _leftMeatBallAnimator : _rightMeatBallAnimator;
  _cameraFocusWp->SetPosition(GetCurrentTipWp()->Position());
}

void MeatBalls::PlayProgressSfx() {
  _sfxHandler->PlaySFX(MeatBallsFormationSFXPlayer::MakingBalls);
}

void MeatBalls::StopProgressSfx() {
  _sfxHandler->StopSFX(MeatBallsFormationSFXPlayer::MakingBalls);
}

void MeatBalls::SetProductState(float value) {
  // Without a current animator, as before Init, the value is only logged and neither half turns.
  if (!_currentProductAnimator) return engine::LogInfo(value);
  _currentProductAnimator->SetFloat("f_sphereState", value);
  if (IsAtLeftHalf()) {
    _leftMeatBall->SetRotation(Nlerp(_initialLeftMeatBallRotation, _leftMeatRotationReference->Rotation(), value));
  } else {
    _rightMeatBall->SetRotation(Nlerp(_initialRightMeatBallRotation, _rightMeatRotationReference->Rotation(), value));
  }
}

}  // namespace Kitchen::SceneParts::ColdProcessing
