/*
 * Runs a knife over the chopping board and halves the pieces that it meets. CuttingChop starts a
 * run and hands the movement to CuttingChopAnimationObject, which raises "Hit" through the
 * animator handler at each landing; Hit() then looks for pieces in a box, cuts them and pushes
 * them about. Prepare() has to come before the first Cut(), because it ties that event to Hit().
 * The IsCutted marks on the pieces last for one run and are cleared at its end.
 */
#include "kitchen/stations/cold/chopping/cutting_chop.h"

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/physics/physics.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/physics/explosion.h"
#include "kitchen/stations/cold/chopping/half_cutting_product.h"
#include "sound/players/cutting_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ease;
using engine::Tween;

REFLECT(CuttingChopAnimationObject, Component, _animatorHandler, _jumpHeight, _moveObject, _idlePosition,
        _leavePosition, _points, _handView)
REFLECT(CuttingChop, Component, _animatorHandler, _animationObject, _impulseSource, _inputItem, _setParent,
        _boxCastCenter, _boxCastSize, _sfxHandler)

constexpr const char* kHitEvent = "Hit";

void CuttingChopAnimationObject::OnCreate() {
  _handView->SetGrip(2, 0);
  _moveObject->SetPosition(_idlePosition->Position());
}

void CuttingChopAnimationObject::Cut(Action<> onComplete) {
  // Without landing points there is nothing to animate, so the caller is told at once and does not
  // wait for ever.
  if (_points.empty()) return onComplete();
  const engine::Sequence hops = engine::Sequence::Create();
  for (const engine::Ref<engine::SceneObject>& point : _points) {
    // Each callback stands between two hops, so the hit falls at the landing and before the next
    // take-off. Five points make five hits in 5 * 0.18 = 0.9 seconds. The positions are read while
    // the sequence is built, so a point that moves during the run is not followed.
    hops.Append(Tween::Jump(_moveObject, point->Position(), _jumpHeight, 1, 0.18f).SetEase(Ease::OutCubic))
        .AppendCallback({this, [this] { _animatorHandler->AnimationEvent(kHitEvent); }});
  }
  hops.OnComplete(onComplete);
}

void CuttingChopAnimationObject::MoveBack(Action<> onComplete) {
  Tween::Jump(_moveObject, _idlePosition->Position(), 2 * _jumpHeight, 1, 0.25f)
      .SetEase(Ease::OutCubic)
      .OnComplete(onComplete);
}

void CuttingChopAnimationObject::Leave(Action<> onComplete) {
  Tween::Move(_moveObject, _leavePosition->Position(), 0.7f).OnComplete(onComplete);
}

engine::Ref<InputManager::IInputItem> CuttingChop::ClickInputItem() const {
  return _inputItem;
}

void CuttingChop::SetShown(bool shown) {
  Owner()->SetActive(shown);
  _animationObject->Owner()->SetActive(shown);
}

void CuttingChop::Prepare(const SetCreator& setCreator) {
  SetShown(true);
  if (setCreator) setCreator(_setParent.Get());
  _animatorHandler->Init({{kHitEvent, {this, &CuttingChop::Hit}}});
}

void CuttingChop::Cut(Action<> onComplete) {
  _sfxHandler->PlaySFX(Sound::CuttingChopSFXPlayer::Cut);
  const auto finish = [this, onComplete] {
    // The marks go only after the last landing. One piece therefore becomes at most two in a run,
    // and at most four after the next.
    for (HalfCuttingProduct* piece : _setParent->GetAllInChildren<HalfCuttingProduct>()) piece->IsCutted = false;
    onComplete();
  };
  _animationObject->Cut({this, finish});
}

void CuttingChop::SettlePieces() {
  for (HalfCuttingProduct* piece : _setParent->GetAllInChildren<HalfCuttingProduct>()) piece->Settle();
}

void CuttingChop::Hit() {
  // A piece that still moves at one check gets another chance at the next. The check at 0.3
  // seconds falls after the following landing, which comes at 0.18.
  for (const float seconds : {0.1f, 0.16f, 0.3f}) Tween::Call(seconds, {this, &CuttingChop::SettlePieces});
  _impulseSource->Generate(0.025f);
  // The sweep leaves the board at once: what counts is what the box overlaps at its start.
  const engine::Ray sweep{_boxCastCenter->Position(), glm::normalize(engine::vec3(1))};
  for (const engine::Hit& hit : engine::Physics::SweepBox(sweep, _boxCastSize, {1, 0, 0, 0}, engine::LayerMask{})) {
    engine::SceneObject& struck = *hit.collider->Owner();
    if (auto* piece = struck.Get<HalfCuttingProduct>(); piece && !piece->IsCutted) {
      // The mark must be set before the cut, since the halves take it over from the piece. It also
      // stops a second cut when the sweep reports the same piece through another collider.
      piece->IsCutted = true;
      piece->CutInHalf();
    }
    // The push goes to whatever was struck, including pieces already cut in this run and objects
    // that are no pieces.
    Explosion(struck.Position(), 0.02f, 0.02f, 0.05f).Explode();
  }
}

}  // namespace Kitchen::SceneParts::ColdProcessing
