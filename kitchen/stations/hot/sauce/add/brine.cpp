/*
 * Takes the cap off a brine jar and pours from it. The jar runs its own short tweens and remembers
 * where its cap belongs, so that Dispose can make it ready for another use. The pouring itself is
 * led by an animation clip: Pour stores the callbacks and sets a trigger, then named events from
 * the clip start and stop the stream and finish the job.
 */
#include "kitchen/stations/hot/sauce/add/brine.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "sound/players/sauce_players.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Action;
using engine::Tween;
using engine::vec3;

REFLECT(PouringBrine, Component, _moveParent, _contentRoot, _capMoveParent, _capAwayWp, _originParent,
        StartPouringLiquid, StopPouringLiquid, EndAnimationCallback)
REFLECT(BrineAnimation, AddingRig, _waterflowAnimator, _swipeGameplayComponentsSettings, _sfxPlayer)

void PouringBrine::OnCreate() {
  // Read before RemoveCap can move the cap; Dispose puts it back here.
  _capHome = _capMoveParent->LocalPosition();
}

// The cap turns for 0.25 s, then travels for 0.3 s, so onComplete comes after about 0.55 s.
void PouringBrine::RemoveCap(Action<> onComplete) {
  engine::Sequence::Create()
      .Append(Tween::RotateLocal(_capMoveParent, vec3(0, 0, 90), 0.25f))
      .Append(Tween::Move(_capMoveParent, _capAwayWp->Position(), 0.3f))
      .AppendCallback(std::move(onComplete))
      .OnComplete({this, [this] { _capMoveParent->SetActive(false); }});
}

void PouringBrine::Pour(Action<> onComplete, Action<> onStartPouring) {
  // Nothing starts here; a second call replaces callbacks that have not run yet.
  _endAnimationCallback = std::move(onComplete);
  _onStartPouringLiquid = std::move(onStartPouring);
}

void PouringBrine::Dispose() {
  Owner()->SetActive(false);
  _moveParent->SetParent(&*_originParent, false);
  _capMoveParent->SetLocalPosition(_capHome);
  _capMoveParent->SetLocalEulerAngles(vec3(0));
  _capMoveParent->SetActive(true);
}

void BrineAnimation::OnCreate() {
  _animatorHandler->Init({{"EndAnimation", {this, &Self::EndAnimationCallback}},
                          {"ShowWaterStream", {this, &Self::StartPouringLiquid}},
                          {"HideWaterStream", {this, &Self::StopPouringLiquid}}});
}

void BrineAnimation::OnStart() {
  _sfxPlayer->Init();
  _sfxHandler->PlaySFX(Sound::AddBrineSfxPlayer::Pick);
}

void BrineAnimation::OpenSFX() {
  _sfxHandler->PlaySFX(Sound::AddBrineSfxPlayer::Open);
}

void BrineAnimation::Pour(Action<> onStartPouring, Action<> onEndPouring, Action<> onFinish) {
  _onStartPouring = std::move(onStartPouring);
  _onEndPouring = std::move(onEndPouring);
  _onFinish = std::move(onFinish);
  // Triggered last, so that the clip's events find the new callbacks in place.
  _animator->SetTrigger(TPour);
}

void BrineAnimation::StartPouringLiquid() {
  _sfxHandler->PlaySFX(Sound::AddBrineSfxPlayer::Pour);
  _waterflowAnimator->SetTrigger(TShowWaterflow);
  // Runs a copy, so a callback that calls Pour again does not overwrite the action being executed.
  Action<>{_onStartPouring}();
}

void BrineAnimation::StopPouringLiquid() {
  _waterflowAnimator->SetTrigger(THideWaterflow);
  Action<>{_onEndPouring}();
}

void BrineAnimation::EndAnimationCallback() {
  // Hidden before the callback, which may therefore show the rig again without this undoing it.
  Owner()->SetActive(false);
  Action<>{_onFinish}();
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
