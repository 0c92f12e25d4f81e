/*
 * Shows the hand with the knife and lets the added product run its cutting animation; the product
 * has to be added before StartAnimation.
 */
#include "kitchen/stations/cold/slicing/cutting_pieces_cinema_second.h"

#include "engine/data/codecs.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/cold/slicing/cinema_knife.h"
#include "kitchen/stations/cold/slicing/cinema_product.h"

namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema {

REFLECT(CuttingPiecesCinemaSecond, Component, _knife, _hand)

void CuttingPiecesCinemaSecond::AddCuttingCinemaProduct(CuttingPiecesCinemaProduct* product) {
  // Holds one product at a time; a later call replaces the earlier one.
  _cinemaProduct = product;
}

void CuttingPiecesCinemaSecond::StartAnimation(engine::Action<> onComplete) {
  // Leaves before anything is switched on, so the hand stays as it was.
  if (!_cinemaProduct) return onComplete();
  Owner()->SetActive(true);
  _hand->SetGrip(2, 0);
  _cinemaProduct->PlayCuttingAnimation(*_knife, std::move(onComplete));
}

void CuttingPiecesCinemaSecond::Dispose() {
  if (_cinemaProduct) _cinemaProduct->Owner()->SetActive(false);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing::CuttingPiecesCinema
