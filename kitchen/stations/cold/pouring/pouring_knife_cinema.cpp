/*
 * Plays the single-stroke pouring shot. Init resets the knife and board and lays the product out,
 * Prepare brings the knife to the slices, Action pushes them off and carries the knife out, and
 * DeckOut slides the board away. Each of these steps reports its end through a callback except
 * Init, which is done when it returns. The board's state and the rest are ended separately, by
 * DisposeDeck and Dispose.
 */
#include "kitchen/stations/cold/pouring/pouring_knife_cinema.h"

#include "app/helpers/transform_extensions.h"
#include "engine/data/codecs.h"
#include "engine/physics/rigid_body.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/pouring/pushing_knife.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Sequence;
using engine::Tween;

REFLECT(PouringKnifeCinema, Component, _knife, _deck, _plate, _handView, _handGrip, _knifeStartWp, _deckStartWp,
        _knifePrepareWp, _prepareDuration, _prepareEase, _knifePath, _actionDuration, _actionEase, _knifeOutDuration,
        _deckOutWp, _deckOutDuration, _deckOutEase, _sfxHandler, EndAnimationCallback)

engine::Ref<engine::SceneObject> PouringKnifeCinema::DeckSurfaceWp() const {
  return _deck->DeckWp();
}

void PouringKnifeCinema::Init(ProductId productId, ProductState productState, const LoadProduct& loadProductDelegate) {
  SetStartPositions();
  Owner()->SetActive(true);
  _deck->SetState(true);
  _handView->SetGrip(_handGrip, 0);
  _currentProduct = loadProductDelegate(productId, productState, Owner());
  // The product is made under this object and only posed on the board, so DeckOut moves the board
  // without it. The pose is copied once, so the board must be at its start by now.
  if (_currentProduct) App::TransformExtensions::CopyPose(*_currentProduct, *_deck->DeckWp());
}

void PouringKnifeCinema::Prepare(engine::Action<> endAnimationCallback) {
  // Undoes whatever has moved the knife or the board since Init.
  SetStartPositions();
  InPhysicsSteps(Sequence::Create())
      .Append(Tween::Move(_knife->Owner(), _knifePrepareWp->Position(), _prepareDuration))
      .Join(Tween::Rotate(_knife->Owner(), kPushingAngles, _prepareDuration))
      .SetEase(_prepareEase)
      .OnComplete(std::move(endAnimationCallback));
}

void PouringKnifeCinema::Action(engine::Action<> endAnimationCallback) {
  using Sounds = Sound::PouringKnifeCinemaSFXPlayer;
  _sfxHandler->PlaySFX(Sounds::Slide);
  engine::SceneObject* knife = _knife->Owner();
  engine::Path stroke;
  for (const auto& point : _knifePath) stroke.points.push_back(point->Position());
  // One eased run covers the stroke and the way out, 1 + 0.6 = 1.6 s by default, so the knife
  // doesn't stop between them.
  InPhysicsSteps(Tween::Follow(knife, stroke, _actionDuration + _knifeOutDuration)).SetEase(_actionEase);
  // Tilts the knife alongside the path, by 25 degrees in the stroke and 15 more on the way out. By
  // default the sound comes at 0.65 s and the callback at 1 s; both go by time, not by the point
  // reached on the path.
  InPhysicsSteps(Sequence::Create())
      .Append(Tween::Spin(knife, {0, 0, -25}, _actionDuration).SetEase(engine::Ease::InCubic))
      .AppendCallback(std::move(endAnimationCallback))
      .Append(Tween::Spin(knife, {0, 0, -15}, _knifeOutDuration))
      .InsertCallback(_actionDuration - 0.35f, {this, [this] { _sfxHandler->PlaySFX(Sounds::Fall); }});
}

void PouringKnifeCinema::DeckOut(engine::Action<> endAnimationCallback) {
  Tween::Move(_deck->Owner(), _deckOutWp->Position(), _deckOutDuration)
      .SetEase(_deckOutEase)
      .OnComplete(std::move(endAnimationCallback));
}

void PouringKnifeCinema::DisposeDeck() {
  _deck->SetState(false);
}

void PouringKnifeCinema::Dispose() {
  if (_currentProduct) _currentProduct->SetActive(false);
  _currentProduct = nullptr;
  Owner()->SetActive(false);
}

void PouringKnifeCinema::SetStartPositions() {
  // The first object takes the pose of the second.
  App::TransformExtensions::CopyPose(*_knife->Owner(), *_knifeStartWp);
  App::TransformExtensions::CopyPose(*_deck->Owner(), *_deckStartWp);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
