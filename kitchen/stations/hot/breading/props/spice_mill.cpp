/*
 * Flies a spice mill to a plate, grinds in several half turns and flies it away. Init puts it at
 * its start and keeps the waypoints for Show and Hide, so it has to come first. The view builds
 * one tween sequence in which each turn starts with a camera impulse, falling spice and a grinding
 * sound.
 */
#include "kitchen/stations/hot/breading/props/spice_mill.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/hot/common/fly_to.h"
#include "sound/players/breading_players.h"

REFLECT(SpiceMillAnimationSettings, void, _startWP, _showWP, _hideWP)

namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill {

using engine::Action;
using engine::Tween;
using Kitchen::SceneParts::HotProcessing::FlyTo;

REFLECT(SpiceMillAnimationView, Component, _rotatePart, _spiceParticles, _impulseSource, _sfxHandler)
REFLECT(SpiceMillAnimationObject, Component, _spiceMillAnimationView, _swipeGameplayComponentsSettings)

void SpiceMillAnimationView::Animate(Action<> onComplete) {
  const engine::Sequence turns = engine::Sequence::Create().SetTarget(this);
  for (int i = 0; i < RotateCount; ++i) {
    // Each turn is relative and adds 180 degrees to the last, so three leave the head at 540, half
    // a turn from where it began. The spice stops before the pause, so nothing falls while the
    // head rests.
    turns.AppendCallback({this, &Self::StartTurn})
        .Append(Tween::Turn(_rotatePart, {0, 180, 0}, RotateSeconds).SetRelative())
        .AppendCallback({this, [this] { _spiceParticles->Stop(); }})
        .AppendInterval(DelayBetweenRotates);
  }
  turns.OnComplete(std::move(onComplete));
}

void SpiceMillAnimationView::StartTurn() {
  _impulseSource->Generate();
  _spiceParticles->Play();
  _sfxHandler->PlaySFX(Sound::BreadingSFXPlayer::Grind);
}

void SpiceMillAnimationObject::Init(const SpiceMillAnimationSettings& settings) {
  _settings = settings;
  Owner()->SetPosition(settings.StartWp()->Position());
  Owner()->SetRotation(settings.StartWp()->Rotation());
}

void SpiceMillAnimationObject::Show(Action<> onComplete) {
  SetShown(true);
  FlyTo(Owner(), *_settings.ShowWp(), std::move(onComplete));
}

void SpiceMillAnimationObject::Hide(Action<> onComplete) {
  constexpr float kSecondsOutOfSight = 0.6f;
  FlyTo(Owner(), *_settings.HideWp(), {this, [this] { SetShown(false); }});
  // The callback runs on its own timer, not at the end of the flight, so it can't count on the
  // mill being hidden already.
  Tween::Call(kSecondsOutOfSight, std::move(onComplete));
}

void SpiceMillAnimationObject::SetShown(bool shown) {
  Owner()->SetActive(shown);
  // The view's object is switched by itself, so it needn't lie below this one.
  _spiceMillAnimationView->Owner()->SetActive(shown);
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Common::SpiceMill
