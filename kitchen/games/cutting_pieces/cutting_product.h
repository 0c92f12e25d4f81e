#pragma once

#include <vector>

#include "engine/objects/scene_object.h"

namespace engine {
class Animator;
}

namespace Gameplays::CuttingPieces {

/// One slice: where the knife saws it off, and where it goes then. Soft food has an animated model for each slice, of
/// all that is uncut so far, which gives way to the knife.
struct CuttingPiece {
  REFLECTED_RECORD(CuttingPiece)
  engine::Ref<engine::SceneObject> cuttedPiece;        // the finished slice
  engine::Ref<engine::Animator> animator;              // the animated model; it follows "f_knifeMovement"
  engine::Ref<engine::Animator> cuttingEndAnimator;    // may be none; gets "t_fall"
  engine::Ref<engine::SceneObject> TopZWp, BottomZWp;  // the knife saws between their world z
  engine::Ref<engine::SceneObject> cuttedWp;           // where the slice goes, and how it lies there

  /// It is the next to be cut.
  void Init(float animationLimits, bool isReactionNeeded);
  /// The finished slice in place of the animated model.
  void ChangePiece();
  /// The knife has moved by so much along z.
  void CuttingReaction(float zVelocity);
  void FinishReaction();
  void CuttingEndReaction();
  void ActivatePiece() { cuttedPiece->SetActive(true); }
  void Dispose();

 private:
  void ShowModel();
  void HideModel();

  bool _isModelInited = false;
  bool _isReactionNeeded = false;
  float _knifeMovement = 0;  // -1 to 1
};

/// The slices of a product, in the order of cutting.
struct CuttingProduct {
  REFLECTED_RECORD(CuttingProduct)
  std::vector<CuttingPiece> productPieces;     // at least one
  engine::Ref<engine::SceneObject> lastPiece;  // what is left after the last cut
  float animationLimits = 1;
  bool isReactionNeeded = false;              // whether the slices have animated models
  engine::Ref<engine::SceneObject> topWp;     // the knife's height at the start of a cut
  engine::Ref<engine::SceneObject> bottomWp;  // and at its end

  /// Firm food is its slices side by side from the start; soft food shows them one by one.
  void ActivatePieces();
  void LastPieceInit() { lastPiece->SetActive(true); }
  void Dispose();
};

}  // namespace Gameplays::CuttingPieces
