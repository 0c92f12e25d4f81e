/*
 * Spins the egg mesh while a hand whisks it, and tells waiting callers when the whisking and the
 * whole animation are over. A tweened speed is summed each frame into a progress value, which goes
 * to the callback given to SetUp, so SetUp has to come first. The two endings come from the rig's
 * animation events or, without a rig, from timers started by the wait calls. Each ending raises a
 * flag and hands off the stored callback.
 */
#include "kitchen/stations/hot/breading/props/egg_beat_up.h"

#include "engine/animation/animator.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::BeatUp {
namespace {

constexpr float kSecondsWithoutRig = 2;

}  // namespace

using engine::Action;
using engine::Tween;

REFLECT(BreadingEggBeatUpAnimationObject, Component, _animator, _eventHandler, _dropParticles)

void BreadingEggBeatUpAnimationObject::SetUp(engine::Ref<engine::SceneObject> wp, Action<float> rotateMesh) {
  _meshRotator = std::move(rotateMesh);
  SetEnabled(true);
  if (!_animator) return;
  engine::SceneObject& rig = *_animator->Owner();
  rig.SetParent(&*wp);
  rig.SetLocalPosition(engine::vec3(0));
  rig.SetLocalEulerAngles(engine::vec3(0));
  _eventHandler->Init({{"EndMixing", {this, &Self::EndMixing}},
                       {"PlayFx", {this, [this] { _dropParticles->Play(); }}},
                       {"EndAnimation", {this, &Self::EndAnimation}}});
}

void BreadingEggBeatUpAnimationObject::StartAnimation() {
  // Cleared before anything else, or a wait in a second round would complete at once on the flags
  // of the first.
  _mixingEnded = _animationEnded = false;
  ChangeSpeed(1);
  if (_animator) _animator->Owner()->SetActive(true);
}

void BreadingEggBeatUpAnimationObject::WaitForEndMixingEvent(Action<> onComplete) {
  if (_mixingEnded) return onComplete();
  _moveCamera = std::move(onComplete);
  // No rig means no event, so the wait itself starts the clock: two seconds from here, not from
  // StartAnimation.
  if (!_animator) Tween::Call(kSecondsWithoutRig, {this, &Self::EndMixing});
}

void BreadingEggBeatUpAnimationObject::WaitForEndAnimationEvent(Action<> onComplete) {
  if (_animationEnded) return onComplete();
  _endAnimation = std::move(onComplete);
  if (!_animator) Tween::Call(kSecondsWithoutRig, {this, &Self::EndAnimation});
}

void BreadingEggBeatUpAnimationObject::OnUpdate() {
  // At full speed a frame of 0.02 s adds 0.02. StartAnimation leaves the sum alone, so a new round
  // goes on from the angle where the last one stopped.
  _meshRotateProgress += engine::Time::Delta() * _meshRotateSpeed;
  _meshRotator(_meshRotateProgress);
}

void BreadingEggBeatUpAnimationObject::ChangeSpeed(float speed) {
  // Starts from whatever the speed is now and takes a second, so the egg swirls up and runs down
  // without a jump.
  Tween::Value(
      this, [this] { return _meshRotateSpeed; }, [this](float now) { _meshRotateSpeed = now; }, speed, 1);
}

void BreadingEggBeatUpAnimationObject::EndMixing() {
  _mixingEnded = true;
  ChangeSpeed(0);
  // The field is emptied before the call, so a callback that registers a new wait doesn't have it
  // wiped afterwards.
  std::exchange(_moveCamera, {})();
}

void BreadingEggBeatUpAnimationObject::EndAnimation() {
  _animationEnded = true;
  if (_animator) _animator->Owner()->SetActive(false);
  std::exchange(_endAnimation, {})();
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::BeatUp
