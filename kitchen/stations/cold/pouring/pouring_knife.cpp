/*
 * Pushes slices off a raised board with a knife in two strokes, then puts the board down on the
 * table. Init places the board and product, Prepare brings the knife in, and the two actions make
 * the strokes, with a curved way back after the first. The departure after the second runs in
 * _leaving, which Init and Dispose kill so that it can't go on moving a board that has been reset
 * or hidden.
 */
#include "kitchen/stations/cold/pouring/pouring_knife.h"

#include "engine/data/codecs.h"
#include "engine/physics/rigid_body.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/pouring/pushing_knife.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Ease;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(PouringKnife, Component, _deck, _knife, _startPosition, _startAction1, _endAction1, _startAction2, _endAction2,
        _centerForPath, _additionalPathWp, _plate, _swipeGameplayComponentsSettings, _sfxHandler)

void PouringKnife::Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) {
  SceneObject& board = *_deck->Owner();
  _leaving.Kill();
  // Without a loader the current product is left as it is.
  if (loadProductDelegate) _currentProduct = loadProductDelegate(productId, productState, _deck->DeckWp().Get());
  // Recorded at the first Init only, because PutDeckDown later moves the board away; each later
  // Init returns it here.
  if (!_deckPosition) _deckPosition = board.Position(), _deckRotation = board.EulerAngles();
  board.SetPosition(*_deckPosition);
  board.SetEulerAngles(*_deckRotation);
  // Prepare sets the knife's angles in its parent's space, so the board must be the parent by
  // then.
  _knife->Owner()->SetParent(&board);
}

void PouringKnife::Prepare(engine::Action<> callback) {
  constexpr float kTipUp = 43.2f;  // degrees
  SceneObject* knife = _knife->Owner();
  _deck->SetState(true);
  Owner()->SetActive(true);
  knife->SetPosition(_startPosition->Position());
  knife->SetLocalEulerAngles(kPushingAngles + engine::kRight * kTipUp);
  InPhysicsSteps(Sequence::Create())
      .Append(Tween::Move(knife, _startAction1->Position(), 0.5f))
      .Join(Tween::Rotate(knife, kPushingAngles, 0.5f))
      .OnComplete(std::move(callback));
}

void PouringKnife::FirstAction(engine::Action<> callback) {
  // The callback waits for the way back too, 0.9 + 0.7 = 1.6 s, so the knife is already behind the
  // next slices.
  Stroke(*_endAction1, 0.9f).Append(WayBack(*_endAction1, *_startAction2)).OnComplete(std::move(callback));
}

void PouringKnife::SecondAction(engine::Action<> callback, engine::Ref<SceneObject> tableDeck) {
  constexpr float kDuration = 1.3f;
  Stroke(*_endAction2, kDuration);
  // Timed apart from the stroke: the callback comes at 0.85 * 1.3 = 1.105 s, and the board leaves
  // at 1.305 s, just after the stroke ends.
  _leaving = Sequence::Create()
                 .AppendInterval(0.85f * kDuration)
                 .AppendCallback(std::move(callback))
                 .AppendInterval(0.2f)
                 .AppendCallback({this, [this, tableDeck] { PutDeckDown(*tableDeck); }});
}

void PouringKnife::DisposeDeck() {
  _deck->SetState(false);
}

void PouringKnife::Dispose() {
  _leaving.Kill();
  if (_currentProduct) _currentProduct->SetActive(false);
  _currentProduct = nullptr;
  Owner()->SetActive(false);
}

Sequence PouringKnife::Stroke(const SceneObject& end, float duration) {
  using Sounds = Sound::PouringKnifeCinemaSFXPlayer;
  _sfxHandler->PlaySFX(Sounds::Slide);
  return InPhysicsSteps(Sequence::Create())
      .Append(Tween::Move(_knife->Owner(), end.Position(), duration).SetEase(Ease::InOutCubic))
      .InsertCallback(duration - 0.45f, {this, [this] { _sfxHandler->PlaySFX(Sounds::Fall); }});
}

Tween PouringKnife::WayBack(const SceneObject& end, const SceneObject& start) {
  // Halfway between the two points, but at the height of _centerForPath, so the knife passes above
  // the board.
  vec3 top = (end.Position() + start.Position()) / 2.0f;
  top.y = _centerForPath->Position().y;
  return Tween::Follow(_knife->Owner(), {{top, _additionalPathWp->Position(), start.Position()}}, 0.7f)
      .SetEase(Ease::InOutSine);
}

// Called from the end of _leaving and replaces it, so that a later Kill stops this move as well.
// After 0.5 of the 2 s, the board has gone about 58% of its way sideways but only 6% of its way in
// height.
void PouringKnife::PutDeckDown(const SceneObject& tableDeck) {
  constexpr float kDuration = 2;
  if (_currentProduct) _currentProduct->SetParent(Owner());  // the slices stay in the bowl
  // Aside first and down later, to get clear of the bowl's rim.
  _leaving = Sequence::Create()
                 .Append(Tween::MoveX(_deck->Owner(), tableDeck.Position().x, kDuration).SetEase(Ease::OutCubic))
                 .Join(Tween::MoveZ(_deck->Owner(), tableDeck.Position().z, kDuration).SetEase(Ease::OutCubic))
                 .Join(Tween::MoveY(_deck->Owner(), tableDeck.Position().y, kDuration).SetEase(Ease::InOutCubic))
                 .Join(Tween::Rotate(_deck->Owner(), tableDeck.Rotation(), kDuration))
                 .Join(Tween::MoveX(_knife->Owner(), 1, kDuration).SetRelative());
}

}  // namespace Kitchen::SceneParts::ColdProcessing
