/*
 * Moves the teppan's view between its waypoints and plays its sounds. Show drops the view from the
 * hiding place to the worktop, and PlaceOnGrill makes it hop from there onto the grill. Both end
 * in Land, which gives the touchdown its sound and its shake.
 */
#include "kitchen/stations/hot/griddle/teppan.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "sound/players/griddle_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Sequence;
using engine::Tween;

// The list of products is left out, since it is filled through AddProduct at run time.
REFLECT(Teppan, Component, _teppanBody, dropProduct, _butterPainting, _mixing, _press, _take, _eggPut)
REFLECT(TeppanCage, void, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight)
REFLECT(TeppanBody, Component, _view, _pickImpulseSource, _selectButton, _swipeGameplayComponentsSettings, _maskotWp,
        _hideWP, _showWP, _onGrillWP, _productsWps, _surface, _fallCurve, _placingCurve, _cageParent, teppanCage,
        _sfxHandler, _sfxPlayer)

void TeppanBody::Show(Action<>) {
  constexpr float kSeconds = 0.75f;
  Owner()->SetActive(true);
  // The view is put at the start of its fall before it is switched on, so that it isn't seen in
  // its old place. It has its final rotation from the outset, as only the position is tweened.
  _view->SetPosition(_hideWP->Position());
  _view->SetRotation(_showWP->Rotation());
  _view->SetActive(true);
  Sequence::Create()
      .Append(Tween::Move(_view, _showWP->Position(), kSeconds).SetEase(_fallCurve))
      .InsertCallback(0.7f * kSeconds, {this, &TeppanBody::Land});
}

// The turn starts at 0.255 s and takes 0.595 s, so it ends together with the hop at 0.85 s, just
// as Land is called.
void TeppanBody::PlaceOnGrill(Action<>) {
  constexpr float kSeconds = 0.85f;
  Sequence::Create()
      .Append(Tween::Jump(_view, _onGrillWP->Position(), 0.2f, 1, kSeconds).SetEase(_placingCurve))
      .Insert(0.3f * kSeconds, Tween::Rotate(_view, _onGrillWP->Rotation(), 0.7f * kSeconds).SetEase(Ease::OutCubic))
      .OnComplete({this, &TeppanBody::Land});
}

void TeppanBody::Land() {
  _sfxHandler->PlaySFX(Sound::TeppanSFXPlayer::Place);
  _pickImpulseSource->Generate(0.1f);
}

void TeppanBody::PlayFryingLoopSfx() {
  // Repeated calls leave a running loop alone instead of starting it anew.
  if (!_sfxPlayer->IsLoopPlaying()) _sfxHandler->PlaySFX(Sound::TeppanSFXPlayer::FryingLoop);
}

void TeppanBody::StopFryingLoopSfx() {
  _sfxHandler->StopSFX(Sound::TeppanSFXPlayer::FryingLoop);
}

}  // namespace Kitchen::SceneParts::HotProcessing
