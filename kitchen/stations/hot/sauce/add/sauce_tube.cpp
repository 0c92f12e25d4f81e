/*
 * Moves a sauce bottle and the hand that holds it, from taking it up to carrying it away. Prepare
 * lends the tube the bottle's view, animator and sauce animations, which the other methods then
 * use, so it has to come first. Movement, grip and sound are separate tweens started together and
 * matched by their delays alone. Completion is reported by timed calls, not by the clips.
 */
#include "kitchen/stations/hot/sauce/add/sauce_tube.h"

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using BuildingBurger::SauceAnimations;
using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(SauceTube, Component, _moveWp, _hand, _handView, _inputItem, _awayWp, _universalSfxHandler, _sfxPlayer)

namespace {

// Grips of the hand, as its clip has them.
constexpr float kOpen = 0, kTaking = 0.15f, kHolding = 0.6f, kPressing = 0.85f;
constexpr float kPressTime = 0.2f;  // the bottle gives way as fast

}  // namespace

void SauceTube::Prepare(Ref<SceneObject> view, Ref<SceneObject> neckWp, Ref<engine::Animator> animator,
                        Ref<SauceAnimations> sauceAnimations) {
  _leaving.Complete();  // the bottle before, which would take this one along
  _viewTransform = view;
  Owner()->SetPosition(view->Position());
  // The anchor goes to the neck before the bottle is put under it, so that later moves and turns
  // are made about the neck.
  _moveWp->SetPosition(neckWp->Position());
  _moveWp->SetLocalEulerAngles(engine::vec3(0));
  Owner()->SetActive(true);
  _handView->SetGrip(kOpen, 0);
  view->SetParent(&*_moveWp);
  _animator = animator;
  _sauceAnimations = sauceAnimations;
}

void SauceTube::Open(Action<>) {
  _animator->SetTrigger(SauceAnimations::AnimationTriggerOpen);
}

// Everything waits 0.4 s for the hand. The turn then ends at 1.04 s and the jump at 1.2 s, when
// onComplete is called.
void SauceTube::MoveToPosition(Ref<SceneObject> target, Action<> onComplete) {
  constexpr float kSeconds = 0.8f, kTurn = 0.64f;
  constexpr float kWait = 0.4f, kClose = 0.15f;  // for the hand, which comes from the far side of the bowl
  _sfxPlayer->Init();
  Tween::Call(kWait, {this, [this] { _universalSfxHandler->PlaySFX(Sound::AddSauseSfxPlayer::PickSauce); }});
  Tween::Jump(_moveWp, target->Position(), 0.25f, 1, kSeconds).SetDelay(kWait);
  // The bottle turns over between its fingers.
  _hand->SetLocalEulerAngles(engine::vec3(0));
  // Gives the hand at once the world rotation it will have at the target. If the bottle must turn
  // by 90 degrees, the hand starts 90 degrees ahead; its local turn then runs back to 0 while the
  // anchor makes the 90, so the two cancel out.
  _hand->SetRotation(target->Rotation() * glm::inverse(_moveWp->Rotation()) * _hand->Rotation());
  // Starts at 0.25 s and ends at 0.4 s, just as the next grip and the jump begin.
  _handView->SetGrip(kTaking, kClose).SetDelay(kWait - kClose);
  _handView->SetGrip(kHolding, kTurn).SetDelay(kWait);
  Tween::RotateLocal(_hand, engine::vec3(0), kTurn).SetDelay(kWait);
  Tween::Rotate(_moveWp, target->Rotation(), kTurn).SetDelay(kWait);
  Tween::Call(kWait + kSeconds, std::move(onComplete));
}

void SauceTube::PlaySaucingAnimation(Action<> onComplete, const BuildingBurger::SplineNodes& nodes) {
  _universalSfxHandler->PlaySFX(Sound::AddSauseSfxPlayer::SqueezeSauce);
  _sauceAnimations->Prepare(nodes);
  _animator->SetTrigger(SauceAnimations::AnimationTriggerCompressed);
  _handView->SetGrip(kPressing, kPressTime);
  _sauceAnimations->Squeeze();
  const auto letGo = [this, onComplete] {
    _animator->SetTrigger(SauceAnimations::AnimationTriggerUncompressed);
    _handView->SetGrip(kHolding, kPressTime);
    // Last, so that a new squirt begun from the callback is not undone by this release.
    onComplete();
  };
  Tween::Call(0.5f, {this, letGo});
}

void SauceTube::Dispose(Action<> onComplete) {
  const auto hide = [this] {
    _viewTransform->SetActive(false);
    Owner()->SetActive(false);
  };
  // Kept so that a Prepare within this second can finish it; onComplete comes after 0.3 s, with
  // 0.7 s still to go.
  _leaving = Tween::Move(_moveWp, _awayWp->Position(), 1).OnComplete({this, hide});
  Tween::Call(0.3f, std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
