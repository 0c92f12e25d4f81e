/*
 * Switches the visible parts of sliced food and drives the animation of soft slices. Knife
 * activates the whole product, then for each slice calls Init, CuttingReaction as it moves,
 * FinishReaction, ChangePiece and CuttingEndReaction, in that order. The isReactionNeeded flag
 * selects between soft and firm food: firm slices stand there from the start and ignore the
 * knife's movement.
 */
#include "kitchen/games/cutting_pieces/cutting_product.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Gameplays::CuttingPieces {
namespace {

const engine::AnimatorParameter kKnifeMovement = "f_knifeMovement";
const engine::AnimatorParameter kFall = "t_fall";

}  // namespace

REFLECT(CuttingPiece, void, cuttedPiece, animator, cuttingEndAnimator, TopZWp, BottomZWp, cuttedWp)
REFLECT(CuttingProduct, void, productPieces, lastPiece, animationLimits, isReactionNeeded, topWp, bottomWp)

void CuttingPiece::Init(float, bool isReactionNeeded) {
  // Once the model has been shown, a repeated call would hide the finished slice and bring the
  // model back.
  if (_isModelInited) return;
  _isReactionNeeded = isReactionNeeded;
  if (isReactionNeeded) ShowModel();
  cuttedPiece->SetActive(!isReactionNeeded);
}

void CuttingPiece::ChangePiece() {
  HideModel();
  ActivatePiece();
}

void CuttingPiece::CuttingReaction(float zVelocity) {
  // A stroke of 0.01 m shifts the pose by 0.2, so 0.05 m takes it from the middle to an end;
  // further travel the same way is clamped off, and a reversal acts at once.
  constexpr float kPerMetre = 20;
  if (!_isReactionNeeded) return;
  if (!_isModelInited) ShowModel();
  _knifeMovement = std::clamp(_knifeMovement + zVelocity * kPerMetre, -1.0f, 1.0f);
  animator->SetFloat(kKnifeMovement, _knifeMovement);
}

void CuttingPiece::FinishReaction() {
  if (!_isModelInited || !animator || !_isReactionNeeded) return;
  engine::Animator* model = animator.Get();
  engine::Tween::Value(
      model, [model] { return model->GetFloat(kKnifeMovement); },
      [model](float value) { model->SetFloat(kKnifeMovement, value); }, 0, 0.3f)
      .SetEase(engine::Ease::InOutSine);
}

void CuttingPiece::CuttingEndReaction() {
  if (cuttingEndAnimator) cuttingEndAnimator->SetTrigger(kFall);
}

void CuttingPiece::Dispose() {
  HideModel();
  cuttedPiece->SetActive(false);
}

void CuttingPiece::ShowModel() {
  _isModelInited = true;
  animator->Owner()->SetActive(true);
}

void CuttingPiece::HideModel() {
  if (_isReactionNeeded) animator->Owner()->SetActive(false);
}

void CuttingProduct::ActivatePieces() {
  // Soft food starts with the finished slices and the last piece hidden; Init then brings in each
  // model, so it must come after this call.
  if (isReactionNeeded) return Dispose();
  for (CuttingPiece& piece : productPieces) piece.ActivatePiece();
  LastPieceInit();
}

void CuttingProduct::Dispose() {
  for (CuttingPiece& piece : productPieces) piece.Dispose();
  lastPiece->SetActive(false);
}

}  // namespace Gameplays::CuttingPieces
