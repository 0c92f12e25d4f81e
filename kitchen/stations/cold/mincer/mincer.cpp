/*
 * Runs the mincer through its scene: the board with the meat comes over, the button starts the
 * motor, pieces are chewed and a heap rises until the plate is picked up. The boards and strands
 * move themselves, while this code times them against the motor, the sounds and the heap. SetValue
 * alone drives the motor's speed and hum. Its speed ramps and the delayed slow-down have the owner
 * as their tween target, so the next piece can cancel them together. PlayDeckAwayAnimation has to
 * come before WaitForSwitchOn, which calls the callback stored there.
 */
#include "kitchen/stations/cold/mincer/mincer.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/stations/cold/mincer/mincer_boards.h"
#include "sound/players/meat_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::Tweens;
using Sound::MincerSFXPlayer;

REFLECT(Mincer, Component, _mincerInputItem, _mincerButtonInputItem, _plateInputItem, _mascotStartWp, _mascotMincingWp,
        _mascotPlateWp, _animator, _startAnimation, _dragNDrop, _deckSurfaceWp, _plate, _plateShowWp, _plateHideWp,
        _platePickWp, _plateHand, _meatInPlate, _meatInPlateShowWp, _meatInPlateHideWp, _mincedSplines, _sfxHandler,
        _player, HideDeck)

namespace {

const engine::AnimatorParameter TAttention = "t_attention";
const engine::AnimatorParameter FStateMincer = "f_stateMincer";

constexpr float kStopped = 0, kIdling = 0.5f, kChewing = 1;
constexpr float kSecondsToChangeSpeed = 0.5f, kSecondsToStop = 1;
constexpr float kSecondsToChew = 1.5f;  // then the first strands reach the plate

}  // namespace

Ref<IMincerDragNDrop> Mincer::MincerDragNDrop() const {
  return _dragNDrop;
}

void Mincer::PlayDeckAwayAnimation(Action<Ref<SceneObject>> reparentMeatAction, Action<> disableMeatCallback,
                                   Action<> callback) {
  reparentMeatAction(_deckSurfaceWp);
  _disableMeatCallback = std::move(disableMeatCallback);
  _startAnimation->PlayDeckAwayAnimation(std::move(callback));
}

void Mincer::PlayDeckNotAwayAnimation() {
  _startAnimation->PlayDeckNotAwayAnimation();
}

void Mincer::HideDeck() {
  _startAnimation->HideDeckFromView();
}

void Mincer::WaitForSwitchOn() {
  _disableMeatCallback();
  _animator->SetTrigger(TAttention);
  _startAnimation->Dispose();
}

void Mincer::SwitchOn(Action<> endAnimationCallback) {
  constexpr float kSecondsToPlate = 1.5f;
  SetValue(kIdling, kSecondsToChangeSpeed);
  _sfxHandler->PlaySFX(MincerSFXPlayer::Switch);
  // The callback runs as the plate sets out, half a second before it stands at its place.
  const auto bringPlate = [this, endAnimationCallback] {
    _plate->SetPosition(_plateHideWp->Position());
    _plate->SetActive(true);
    Tween::Move(_plate, _plateShowWp->Position(), 0.5f);
    _meatInPlate->SetPosition(_meatInPlateHideWp->Position());
    _meatInPlate->SetActive(true);
    endAnimationCallback();
  };
  Tween::Call(kSecondsToPlate, {this, bringPlate}).SetClock(engine::TweenClock::Real);
}

void Mincer::PlayMincingMeatAnimation(Ref<SceneObject> piece) {
  // Counted at once, though the heap rises 1.5 seconds later. If a second piece follows within
  // that time, the first update already reads 2 and aims at 2/5 of the height.
  ++_actionsCounter;
  CinemaPlayMincingMeatAnimation(piece, nullptr, {});
  _mincedSplines.PlayAnimation(MincedSplineAnimationTime);
  _sfxHandler->PlaySFX(MincerSFXPlayer::MeatOutLoop, "mincer");  // by its tag, a quick child doesn't double it
  Tween::Call(kSecondsToChew, {this, &Mincer::UpdateMeatInPlate});
  // Completed() is asked now, not when the delayed call runs. DragObject() takes a piece off the
  // list as it hands it out, so the next piece may leave the list within these 1.5 seconds. With
  // two pieces, a late look after the first would find the list empty and stop the motor too
  // early.
  const auto slowDown = [this, wasLast = _dragNDrop->Completed()] {
    SetValue(wasLast ? kStopped : kIdling, wasLast ? kSecondsToStop : kSecondsToChangeSpeed);
    _sfxHandler->StopSFX(MincerSFXPlayer::MeatOutLoop);
  };
  Tween::Call(kSecondsToChew, {this, slowDown}).SetTarget(Owner());
}

void Mincer::CinemaPlayMincingMeatAnimation(Ref<SceneObject> piece, Ref<SceneObject> root, Action<> onComplete) {
  Tweens::Kill(Owner());  // the slow-down after the piece before
  SetValue(kChewing, kSecondsToChangeSpeed);
  _dragNDrop->Mincing(piece, root, std::move(onComplete));
}

// Fills the plate whatever the counter says. The delayed call has the owner as its target, so
// CinemaPlayMincingMeatAnimation must come before this: called within the 1.5 seconds after, it
// would cancel the filling and onComplete with it.
void Mincer::ForceShowMeatInPlate(Action<> onComplete) {
  _mincedSplines.PlayAnimation(MincedSplineAnimationTime);
  const auto fillPlate = [this, onComplete] {
    SetValue(kStopped, kSecondsToStop);
    Tweens::Kill(_meatInPlate.Get());
    Tween::Move(_meatInPlate, _meatInPlateShowWp->Position(), 0.8f).SetEase(Ease::OutQuart).OnComplete(onComplete);
  };
  Tween::Call(kSecondsToChew, {this, fillPlate}).SetTarget(Owner());
}

void Mincer::PickPlateAnimation(Action<> endAnimationCallback) {
  _sfxHandler->PlaySFX(MincerSFXPlayer::PickMeat);
  _plateHand->SetActive(true);
  Tween::Move(_plate, _platePickWp->Position(), 0.5f).SetEase(Ease::InQuad).OnComplete(std::move(endAnimationCallback));
}

Tween Mincer::SetValue(float value, float time) {
  // An exact comparison, so a stop has to be asked for with kStopped itself.
  if (value == kStopped) {
    _motorStart.Kill();  // or the hum would begin after the stop, and never end
    _sfxHandler->StopSFX(MincerSFXPlayer::Loop);
    _sfxHandler->PlaySFX(MincerSFXPlayer::LoopEnd);
  } else if (!_motorStart && !_player->IsLoopPlaying()) {
    // Loop follows once the length of LoopStart has passed. A change from idling to chewing finds
    // this sequence or the loop running and leaves the sound as it is.
    _motorStart = engine::Sequence::Create()
                      .AppendInterval(0.1f)
                      .AppendCallback({this, [this] { _sfxHandler->PlaySFX(MincerSFXPlayer::LoopStart); }})
                      .AppendInterval(_player->GetLength(MincerSFXPlayer::LoopStart))
                      .AppendCallback({this, [this] { _sfxHandler->PlaySFX(MincerSFXPlayer::Loop); }});
  }
  // The ramp sets out from the speed the animator has now, so a ramp cancelled halfway goes on
  // without a jump.
  return Tween::Value(
             this, [this] { return _animator->GetFloat(FStateMincer); },
             [this](float speed) { _animator->SetFloat(FStateMincer, speed); }, value, time)
      .SetEase(Ease::Linear)
      .SetTarget(Owner());
}

void Mincer::UpdateMeatInPlate() {
  constexpr float kPiecesToFill = 5;
  // One piece gives 1/5 = 0.2 of the way and five give 1; a seventh would give 1.4 and is held at
  // 1.
  const float fill = std::min(static_cast<float>(_actionsCounter) / kPiecesToFill, 1.0f);
  const engine::vec3 place = glm::mix(_meatInPlateHideWp->Position(), _meatInPlateShowWp->Position(), fill);
  Tweens::Kill(_meatInPlate.Get());
  Tween::MoveLocal(_meatInPlate, _meatInPlate->Parent()->ToLocal(place), 1).SetEase(Ease::Linear);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
