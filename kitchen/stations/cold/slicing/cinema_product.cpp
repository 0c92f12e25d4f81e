/*
 * Cuts a product piece by piece as a chain of callbacks. For each piece the knife makes its
 * stroke, the after-cut reactions play in order, the piece falls, and the knife hops to the next
 * one. When the queue is empty the knife moves away and the caller's callback runs. The knife and
 * that callback are kept in fields meanwhile, so the knife must outlive the whole chain.
 */
#include "kitchen/stations/cold/slicing/cinema_product.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/cold/slicing/cinema_knife.h"

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

REFLECT(CuttingPiecesCinemaProductPiece, Component, _container, _cuttingKnifePosition, _fallReaction,
        _optionalCuttingReactions, _optionalAfterCuttingSequence)
REFLECT(CuttingPiecesCinemaProduct, Component, _focusRoot, _knifeEndShift, _cuttingDuration, _cuttingPath, _pieces)

void CuttingPiecesCinemaProductPiece::Init(CuttingPiecesCinemaKnife& knife) {
  for (const auto& reaction : _optionalCuttingReactions) reaction->Init(knife, *_container);
}

void CuttingPiecesCinemaProductPiece::StartCutting() {
  for (const auto& reaction : _optionalCuttingReactions) reaction->Enable();
}

void CuttingPiecesCinemaProductPiece::StopCutting() {
  for (const auto& reaction : _optionalCuttingReactions) reaction->Disable();
}

void CuttingPiecesCinemaProductPiece::PlayAfterCuttingSequence(CuttingPiecesCinemaKnife& knife,
                                                               engine::Action<> onComplete) {
  StopCutting();
  PlayReaction(0, &knife, std::move(onComplete));
}

// Plays one reaction and calls itself with the next index from its callback. With two reactions it
// runs for 0 and 1, and index 2 equals the size and ends the chain; an empty list ends it at once.
void CuttingPiecesCinemaProductPiece::PlayReaction(std::size_t index, engine::Ref<CuttingPiecesCinemaKnife> knife,
                                                   engine::Action<> onComplete) {
  if (index == _optionalAfterCuttingSequence.size()) return onComplete();
  _optionalAfterCuttingSequence[index]->ReacteBeingCutted(
      *knife, {this, [=, this] { PlayReaction(index + 1, knife, onComplete); }});
}

void CuttingPiecesCinemaProduct::PlayCuttingAnimation(CuttingPiecesCinemaKnife& knife, engine::Action<> onComplete) {
  if (_pieces.empty()) return onComplete();
  _knife = &knife;
  _onComplete = std::move(onComplete);
  for (const Piece& piece : _pieces) piece->Init(knife);
  // The queue is a copy that the cutting uses up, so _pieces stays complete.
  _queuedCuttingPieces.assign(_pieces.begin(), _pieces.end());
  // The path needs at least one point, because at(0) throws on an empty one.
  knife.ForcePrepareFor(GeneratePath(_pieces.front()).at(0));
  CutNextPiece();
}

void CuttingPiecesCinemaProduct::CutNextPiece() {
  // Copied before pop_front, which destroys the queue's element; the callbacks below keep this
  // copy.
  const Piece piece = _queuedCuttingPieces.front();
  _queuedCuttingPieces.pop_front();
  const auto fall = [this, piece] {
    // Nothing waits for the fall: the knife moves on while the piece may still be dropping.
    piece->Fall();
    OnPieceDone();
  };
  const auto react = [this, piece, fall] { piece->PlayAfterCuttingSequence(*_knife, {this, fall}); };
  piece->StartCutting();
  _knife->Cut(GeneratePath(piece), _cuttingDuration, {this, react});
}

void CuttingPiecesCinemaProduct::OnPieceDone() {
  if (_queuedCuttingPieces.empty()) {
    return _knife->Shift(_knife->Owner()->Position() + _knifeEndShift, 0.5f, _onComplete);
  }
  _knife->PrepareFor(GeneratePath(_queuedCuttingPieces.front()).at(0), {this, &Self::CutNextPiece});
}

// Takes x from the piece and y and z from the path: a piece at x = 3 and a point (5, 1, 2) give
// (3, 1, 2).
std::vector<engine::vec3> CuttingPiecesCinemaProduct::GeneratePath(const Piece& piece) const {
  std::vector<engine::vec3> path;
  for (const auto& point : _cuttingPath) {
    path.emplace_back(piece->CuttingPosition()->Position().x, point->Position().y, point->Position().z);
  }
  return path;
}

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
