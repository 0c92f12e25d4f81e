/*
 * Slides the two boards that bring meat to the mincer, and sends the pieces down its mouth.
 * MincedMeatStartAnimation sets its board to a start pose and lets it glide to the next waypoint.
 * MincerDragNDrop slides the feeding board in and out, hands out its pieces one by one and
 * animates a dropped piece. Its list shrinks when a piece is handed out, so Completed() tells that
 * none is left to take, not that the last one is swallowed.
 */
#include "kitchen/stations/cold/mincer/mincer_boards.h"

#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "engine/tween/tweens.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "sound/players/meat_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(MincedMeatStartAnimation, Component, _animParent, _deckParent, _awayStartWp, _awayEndWp, _enterStartWp,
        _enterEndWp, _hideWp, _sfxHandler)

void MincedMeatStartAnimation::PlayDeckAwayAnimation(Action<> callback) {
  // The callback comes 0.22 seconds before the slide ends. At 0.88 / 1.1 = 0.8 of its time, InSine
  // has brought the board about 69% of the way. A cut at 1.1 or later would show it standing
  // still.
  constexpr float kSlideSeconds = 1.1f, kSecondsToCut = 0.88f;
  _animParent->SetActive(true);
  PutAt(_awayStartWp);
  const auto slideAway = [this] {
    _sfxHandler->PlaySFX(Sound::MincerSFXPlayer::DeckAway);
    SlideTo(_awayEndWp, kSlideSeconds, Ease::InSine);
  };
  engine::Sequence::Create().AppendCallback({this, slideAway}).AppendInterval(kSecondsToCut).AppendCallback(callback);
}

void MincedMeatStartAnimation::PlayDeckNotAwayAnimation() {
  PutAt(_enterStartWp);
  SlideTo(_enterEndWp, 1, Ease::OutQuint);
}

void MincedMeatStartAnimation::HideDeckFromView() {
  SlideTo(_hideWp, 0.8f, Ease::InCubic);
}

void MincedMeatStartAnimation::PutAt(const Wp& wp) {
  engine::Tweens::Kill(_deckParent.Get());  // it may still be leaving the table
  App::TransformExtensions::CopyPose(*_deckParent, *wp);
}

// Both tweens share their time and ease, so the board finishes its turn as it arrives. Earlier
// tweens are not stopped here; PutAt does that.
void MincedMeatStartAnimation::SlideTo(const Wp& wp, float seconds, Ease ease) {
  Tween::Move(_deckParent, wp->Position(), seconds).SetEase(ease);
  Tween::Rotate(_deckParent, wp->Rotation(), seconds).SetEase(ease);
}

REFLECT(MincerDragNDrop, Component, _dragPlane, _dropTarget, _dragObjects, _root, _moveRoot, _startWp, _nearWp,
        _finishWp, _mincingPath, _sfxHandler)

constexpr float kFeedBoardSlideSeconds = 0.8f;

Ref<Gameplays::DragNDrop::DragObject> MincerDragNDrop::DragObject() {
  if (_dragObjects.empty()) {
    engine::LogWarning(DebugName(), " has no piece left");
    return nullptr;
  }
  // Each call uses up a piece, so a caller has to keep the result rather than ask again.
  const auto piece = _dragObjects.front();
  _dragObjects.erase(_dragObjects.begin());
  return piece;
}

void MincerDragNDrop::Show(Action<> endAnimationCallback) {
  _root->SetActive(true);
  _moveRoot->SetPosition(_startWp->Position());
  Tween::Move(_moveRoot, _nearWp->Position(), kFeedBoardSlideSeconds)
      .SetEase(Ease::OutQuint)
      .OnComplete(endAnimationCallback);
}

void MincerDragNDrop::Hide(Action<> endAnimationCallback) {
  const auto putAway = [this, endAnimationCallback] {
    // Pieces that Mincing made children of _root disappear with it.
    _root->SetActive(false);
    endAnimationCallback();
  };
  Tween::Move(_moveRoot, _finishWp->Position(), kFeedBoardSlideSeconds)
      .SetEase(Ease::Linear)
      .OnComplete({this, putAway});
}

void MincerDragNDrop::Mincing(Ref<SceneObject> piece, Ref<SceneObject> root, Action<> onComplete) {
  // The thud sounds 0.15 seconds before the piece reaches the end of its path.
  constexpr float kSeconds = 0.6f, kSecondsToThud = 0.45f, kScaleInMouth = 0.7f;
  if (!piece) return;
  Tween::Call(kSecondsToThud, {this, [this] { _sfxHandler->PlaySFX(Sound::MincerSFXPlayer::PutMeat); }})
      .SetClock(engine::TweenClock::Real);
  piece->SetParent((root ? root : _root).Get());
  Tween::Scale(piece, kScaleInMouth, kSeconds);

  engine::Path path{.smooth = false};
  for (const auto& wp : _mincingPath) path.points.push_back(wp->Position());
  // onComplete runs while the piece is still active; only then is it hidden.
  const auto swallow = [piece, onComplete] {
    onComplete();
    piece->SetActive(false);
  };
  Tween::Follow(piece, path, kSeconds).OnComplete({this, swallow});
}

}  // namespace Kitchen::SceneParts::ColdProcessing
