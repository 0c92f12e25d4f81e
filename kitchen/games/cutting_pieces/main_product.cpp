/*
 * Connects the knife's events with the sounds of sawing. OnKnifeMove sets a wanted volume for each
 * of the two loops, and OnUpdate moves the actual volumes towards these frame by frame. Arrival on
 * a slice starts the loops after a short delay, and a completed cut lets them fade. Init must come
 * before StartInner, since it fills the list of loops that the handlers work on.
 */
#include "kitchen/games/cutting_pieces/main_product.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "kitchen/games/cutting_pieces/knife.h"
#include "sound/players/cutting_players.h"
#include "sound/sound_manager.h"

namespace Gameplays::CuttingPieces {

using Sounds = Sound::CuttingPiecesSFXPlayer;

REFLECT(MainProduct, Component, _soundManager, _innerProduct, _knife, _sfxHandler)

void MainProduct::VolumeChanger::Update(float deltaTime) {
  const float step = VolumeChangeMultiplier * deltaTime;
  // Goes towards the wanted volume by one step at most: with a deltaTime of 0.02 the step is 0.2,
  // so silence to full takes five updates. A deltaTime of 0 just sends the present volume again.
  _currentVolume = std::clamp(_requiredVolume, _currentVolume - step, _currentVolume + step);
  _soundManager->ChangeSoundVolume(Sound::SoundKeyType::tag, _tagName, _currentVolume, 0);
}

void MainProduct::Init() {
  _innerProduct->SetActive(true);
  _volumeChangers = {{_soundManager, Sounds::CutUpLoop}, {_soundManager, Sounds::CutDownLoop}};
}

void MainProduct::StartInner(engine::Action<> callback) {
  _knife->StartInner(std::move(callback));
  _knife->OnBecomeAvailable += {this, &MainProduct::OnPieceCutStart};
  _knife->OnPieceCutComplete += {this, &MainProduct::OnPieceCutEnd};
  _knife->OnKnifeMove += {this, &MainProduct::OnKnifeMove};
}

engine::Ref<engine::SceneObject> MainProduct::TutorialObject() const {
  return _knife->Owner();
}

void MainProduct::Dispose() {
  _knife->OnBecomeAvailable -= {this, &MainProduct::OnPieceCutStart};
  _knife->OnPieceCutComplete -= {this, &MainProduct::OnPieceCutEnd};
  _knife->OnKnifeMove -= {this, &MainProduct::OnKnifeMove};
  _knife->Dispose();
  // Otherwise the delayed start could set off loops after they have been stopped.
  _loopsStart.Kill();
  for (const VolumeChanger& loop : std::exchange(_volumeChangers, {})) {
    _soundManager->StopSound(Sound::SoundKeyType::tag, loop.TagName(), 0);
  }
}

void MainProduct::OnUpdate() {
  constexpr float kPauseInStroke = 0.2f;  // seconds; a knife that rests longer falls silent
  // A resting knife sends no event, so the silence has to come from here.
  if (engine::Time::Now() - _movedAt > kPauseInStroke) SetVolumes(0, 0);
  for (VolumeChanger& loop : _volumeChangers) loop.Update(engine::Time::Delta());
}

void MainProduct::OnPieceCutStart() {
  _sfxHandler->PlaySFX(Sounds::StartCut);
  const auto startLoops = [this] {
    for (VolumeChanger& loop : _volumeChangers) {
      _sfxHandler->PlaySFX(loop.TagName(), loop.TagName());
      loop.Update(0);
    }
  };
  _loopsStart = engine::Tween::Call(0.1f, {this, startLoops}).SetClock(engine::TweenClock::Real);
}

void MainProduct::OnPieceCutEnd() {
  SetVolumes(0, 0);
  _sfxHandler->PlaySFX(Sounds::StopCut);
  engine::Tween::Call(0.1f, {this, [this] { _sfxHandler->PlaySFX(Sounds::Shift); }});
}

void MainProduct::OnKnifeMove(float delta) {
  constexpr float kLoudness = 450;
  _movedAt = engine::Time::Now();
  // Full volume is reached at 1/450, about 0.0022; a delta of -0.001 gives 0 for up and 0.45 for
  // down.
  SetVolumes(std::clamp(delta * kLoudness, 0.0f, 1.0f), std::clamp(-delta * kLoudness, 0.0f, 1.0f));
}

void MainProduct::SetVolumes(float up, float down) {
  // Dispose empties the list, and front() and back() need an element.
  if (_volumeChangers.empty()) return;
  _volumeChangers.front().SetNewVolume(up);
  _volumeChangers.back().SetNewVolume(down);
}

}  // namespace Gameplays::CuttingPieces
