/*
 * Runs a scale pulse, and a steady turn for a loading icon, on tweens. The pulse keeps its delay,
 * its loop and its way back in one handle, so starting or stopping ends whichever of them runs,
 * and a finger on the UI item pauses it.
 */
#include "ui/widgets/pulse_object.h"

#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"

namespace UI {

using engine::Action;
using engine::Ease;
using engine::Sequence;
using engine::Tween;

REFLECT(PulseObject, Component, _finishScale, _time, _easeType, _startDelay, _delayBetweenPulse, _loopsCount,
        _autoStart, _uiItem, (PulseStart), PulseStop)
REFLECT(IconLoadRotation, Component)

void PulseObject::OnEnable() {
  if (!_uiItem) return;
  _uiItem->OnDown += Action{this, &PulseObject::Pause};
  _uiItem->OnRelease += Action{this, &PulseObject::Resume};
}

void PulseObject::OnDisable() {
  if (!_uiItem) return;
  _uiItem->OnDown -= Action{this, &PulseObject::Pause};
  _uiItem->OnRelease -= Action{this, &PulseObject::Resume};
  Resume();  // it won't hear of the finger's end
}

void PulseObject::OnStart() {
  // Whoever made the object may have sized it since; a pulse that runs already has, too.
  if (!_tween) _startScale = Owner()->LocalScale();
  if (_autoStart) PulseStart(_startDelay);
}

void PulseObject::PulseStart(float delay) {
  _isTweening = true;
  _tween.Kill();
  // The flag is already set while this waits, so IsTweening is true during the delay too.
  _tween = Tween::Call(delay, {this, [this] { PulseStart(); }});
}

void PulseObject::PulseStart() {
  _isTweening = true;
  _tween.Kill();
  // Two yoyo loops make one pulse, up and back: 1.6 seconds with the default time, then the pause.
  // Endless loops never complete, so then only PulseStop clears the flag.
  _tween = Sequence::Create()
               .Append(Tween::Scale(Owner(), _finishScale, _time).SetEase(_easeType).SetYoyoLoops(2))
               .AppendInterval(_delayBetweenPulse)
               .SetLoops(_loopsCount)
               .OnComplete({this, [this] { _isTweening = false; }});
}

void PulseObject::PulseStop() {
  _isTweening = false;
  _tween.Kill();
  _tween = Tween::Scale(Owner(), _startScale, 0.2f);
}

void IconLoadRotation::OnEnable() {
  // At 300 degrees per second a full turn takes 1.2 seconds.
  Tween::TurnLocal(Owner(), {0, 0, -360}, 300).SetSpeedBased().SetEase(Ease::Linear).SetLoops(engine::kEndless);
}

void IconLoadRotation::OnDisable() {
  // No handle was kept, so the tween is found by its object.
  engine::Tweens::Kill(Owner());
  Owner()->SetLocalEulerAngles(engine::vec3(0));
}

}  // namespace UI
