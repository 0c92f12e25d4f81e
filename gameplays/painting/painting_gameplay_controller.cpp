/*
 * Runs one painting session on a given object and fits a looping sound to the brush's movement.
 * Init must come before the start, as it stores the object and the action that StartGameplayInner
 * passes on. The object's completion then ends the mini-game, and OnUpdate fades the sound
 * meanwhile.
 */
#include "gameplays/painting/painting_gameplay_controller.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/sound/audio_source.h"
#include "gameplays/painting/painting_camera_controller_3d.h"
#include "gameplays/painting/painting_object.h"

namespace Gameplays::Painting {

REFLECT(PaintingObject, Component, _layer)
REFLECT(PaintingGameplayController, AbstractGameplayController, _paintingCameraController, _brush, _progressForClick,
        _spreadingSound)

void PaintingGameplayController::Init(PaintingObject* paintingObject, engine::Action<> preCompleteAction) {
  constexpr float kBrushSize = 0.022f;  // metres: half the side of the square that the brush covers
  _paintingObject = paintingObject;
  _paintingObject->Init(&*_paintingCameraController, &*_brush, kBrushSize, _progressForClick);
  _preCompleteAction = std::move(preCompleteAction);
  _brush->SetLocalPosition({0, 0, PaintingCameraController3D::kHeight});  // in the middle of the layer
  _brush->SetActive(false);
}

PaintingObject* PaintingGameplayController::Target() const {
  return _paintingObject.Get();
}

void PaintingGameplayController::StartGameplayInner() {
  _paintingObject->StartPainting(_preCompleteAction, {this, [this] { EndGameplay(); }});
  _brush->SetActive(true);
  // Remembered at the start, so that the first update doesn't take the placing of the brush for a
  // stroke.
  _brushWasAt = _brush->LocalPosition();
  if (_spreadingSound) _spreadingSound->SetVolume(0);
}

void PaintingGameplayController::OnUpdate() {
  constexpr float kSecondsToFade = 0.25f;  // long enough to bridge the turns of a rubbing finger
  if (!_spreadingSound) return;
  const bool moves = std::exchange(_brushWasAt, _brush->LocalPosition()) != _brush->LocalPosition();
  // Movement brings full volume at once, and rest takes it away bit by bit: at frames of 0.1
  // seconds each takes off 0.4, so a still brush goes from 1 to 0.6, to 0.2, then to silence.
  const float volume = moves ? 1 : _spreadingSound->Volume() - engine::Time::Delta() / kSecondsToFade;
  _spreadingSound->SetVolume(std::max(volume, 0.f));
  if (volume <= 0) {
    _spreadingSound->Stop();
  } else if (!_spreadingSound->IsPlaying()) {
    _spreadingSound->Play();
  }
}

void PaintingGameplayController::Skip() {
  _paintingObject->Skip();
}

}  // namespace Gameplays::Painting
