#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "kitchen/stations/cold/slicing/piece_reactions.h"

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

/// One slice of a product that is cut while the child watches.
class CuttingPiecesCinemaProductPiece : public engine::Component {
  REFLECTED(CuttingPiecesCinemaProductPiece)
 public:
  /// The knife comes down at its world x.
  engine::Ref<engine::SceneObject> CuttingPosition() const { return _cuttingKnifePosition; }

  void Init(CuttingPiecesCinemaKnife& knife);
  void StartCutting();
  void StopCutting();
  /// Stops the cutting, then plays the reactions to it one after another.
  void PlayAfterCuttingSequence(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete);
  void Fall() {
    if (_fallReaction) _fallReaction->Fall();
  }

 private:
  void PlayReaction(std::size_t index, engine::Ref<CuttingPiecesCinemaKnife> knife, engine::Action<> onComplete);

  engine::Injected<engine::Container> _container;
  engine::Ref<engine::SceneObject> _cuttingKnifePosition;
  std::unique_ptr<IFallReaction> _fallReaction;
  std::vector<std::unique_ptr<ICuttingReaction>> _optionalCuttingReactions;
  std::vector<std::unique_ptr<IAfterCuttingReaction>> _optionalAfterCuttingSequence;
};

/// Leads the knife through its pieces, each with the same stroke at another x.
class CuttingPiecesCinemaProduct : public engine::Component {
  REFLECTED(CuttingPiecesCinemaProduct)
 public:
  /// What cameras follow.
  engine::Ref<engine::SceneObject> FocusRoot() const { return _focusRoot; }
  /// Calls back when the knife has left; without pieces, at once.
  void PlayCuttingAnimation(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete);

 private:
  using Piece = engine::Ref<CuttingPiecesCinemaProductPiece>;

  void CutNextPiece();
  void OnPieceDone();
  std::vector<engine::vec3> GeneratePath(const Piece& piece) const;

  engine::Ref<engine::SceneObject> _focusRoot;
  engine::vec3 _knifeEndShift{0};                              // its way out, in the world
  float _cuttingDuration = 0.6f;                               // seconds for one cut
  std::vector<engine::Ref<engine::SceneObject>> _cuttingPath;  // only y and z count
  std::vector<Piece> _pieces;

  std::deque<Piece> _queuedCuttingPieces;
  engine::Ref<CuttingPiecesCinemaKnife> _knife;
  engine::Action<> _onComplete;
};

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
