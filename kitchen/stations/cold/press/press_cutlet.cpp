/*
 * Takes minced meat from the dumping to a finished patty by switching objects on and off and
 * setting animator triggers. The calls are meant to come in the order DumpMeat, ShowMeat,
 * ShowRing, ShowPress, PlayPressAnimation, CompletePress. The way back runs through clip events:
 * PressAnimatorEventHandler passes them to PressCutlet, which calls a stored callback, sets the
 * hand's grip, shakes the camera or swaps the heap for the patty.
 */
#include "kitchen/stations/cold/press/press_cutlet.h"

#include "engine/animation/animator.h"
#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/cold/meat_balls/meat_balls.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Tween;

REFLECT(PressCutlet, Component, _swipeActions, _dumpingAnimator, _dumpMeatFx, _animatorHandler, _cutletVisual,
        _meatBallVisual, _meatBallAnimators, _meatMinced, _meatCutlet, _meatParent, _pressAnimator, _pressHand,
        _ringFallShakeImpulse, _pressWorkShakeImpulse, _pressWorkShakeForce)
REFLECT(PressAnimatorEventHandler, Component, _pressCutlet, PressRingFall, PressAnimationEnd, SetHandGrip, HideMeat,
        ShakeCameraWhilePress)

namespace {

const engine::AnimatorParameter TShowElement = "t_showElement";
const engine::AnimatorParameter TSwipeReaction = "t_swipeReaction";
const engine::AnimatorParameter THideElement = "t_hideElement";
const engine::AnimatorParameter TStartFall = "t_startFall";

// Width and depth are read once, at the call, and stay as they are; only the height is animated.
Tween ScaleHeight(engine::SceneObject* object, float height, float seconds) {
  const engine::vec3 scale = object->LocalScale();
  return Tween::Scale(object, engine::vec3(scale.x, height, scale.z), seconds);
}

}  // namespace

void PressCutlet::OnCreate() {
  // Only the dumping reports through this handler; the press's clips go through
  // PressAnimatorEventHandler. The key has to match the event's name.
  _animatorHandler->Init({{"PlayMeatFx", {this, [this] { _dumpMeatFx->Play(); }}}});
}

const Gameplays::Swipe::SwipeGameplayComponentsSettings& PressCutlet::SwipeGameplayComponentsSettings() const {
  // Reading has an effect: the mutable counter moves on with each call until the list is used up.
  // With three swipes, four readings give entries 0, 1, 2 and 2 again.
  if (_nextSwipe < _swipeActions.size()) return _swipeActions[_nextSwipe++];
  engine::LogWarning(DebugName(), " has no swipe left: the last one is repeated");
  return _swipeActions.at(_swipeActions.size() - 1);
}

void PressCutlet::DumpMeat(bool isMeatBall) {
  _cutletVisual->SetActive(!isMeatBall);
  _meatBallVisual->SetActive(isMeatBall);
  if (isMeatBall) MeatBalls::SetStartState(this, _meatBallAnimators);
  Owner()->SetActive(true);
  // ShowMeat switches this object off, so a second dump has to switch it on again.
  _dumpingAnimator->Owner()->SetActive(true);
  _dumpingAnimator->SetTrigger(TStartFall);
}

void PressCutlet::ShowMeat() {
  _dumpingAnimator->Owner()->SetActive(false);
  _meatMinced->SetActive(true);
  _meatCutlet->SetActive(false);
  _pressAnimator->Owner()->SetActive(true);
}

void PressCutlet::ShowRing(Action<> callback) {
  _pressRingFallAnimationCallback = std::move(callback);
  // ShowPress sets this same trigger, so whether the ring or the press appears depends on the
  // state the animator is in.
  _pressAnimator->SetTrigger(TShowElement);
  _nextSwipe = 0;
}

void PressCutlet::ShowPress() {
  _pressAnimator->SetTrigger(TShowElement);
}

void PressCutlet::PlayPressAnimation(Action<> callback) {
  _pressAnimationCallback = std::move(callback);
  _pressAnimator->SetTrigger(TSwipeReaction);
}

void PressCutlet::CompletePress() {
  _pressAnimator->SetTrigger(THideElement);
  // HideMeat left the parent at a height of 0.6; from there it grows back to 1 in two seconds and
  // lifts the patty with it.
  ScaleHeight(_meatParent.Get(), 1, 2).SetEase(engine::Ease::InOutQuint);
}

void PressCutlet::PressRingFall() {
  _pressRingFallAnimationCallback();
  _ringFallShakeImpulse->Generate(0.65f);
}

void PressCutlet::PressAnimationEnd() {
  _pressAnimationCallback();
}

void PressCutlet::SetHandGrip() {
  _pressHand->SetGrip(1.8f, 0);
}

void PressCutlet::HideMeat() {
  constexpr float kPressedHeight = 0.6f;
  // The swap waits until the heap has shrunk to no height, so the two are not seen together.
  // Flattening the parent gives the patty its pressed look without touching its own scale.
  const auto showCutlet = [this] {
    _meatMinced->SetActive(false);
    _meatCutlet->SetActive(true);
    _meatParent->SetLocalScale({1, kPressedHeight, 1});
  };
  ScaleHeight(_meatMinced.Get(), 0, 0.2f).OnComplete({this, showCutlet});
}

void PressCutlet::ShakeCameraWhilePress() {
  // The force is raised after its use, so from 0.03 the shakes run 0.03, 0.0345 and about 0.0397.
  _pressWorkShakeImpulse->Generate(_pressWorkShakeForce);
  _pressWorkShakeForce *= 1.15f;
}

}  // namespace Kitchen::SceneParts::ColdProcessing
