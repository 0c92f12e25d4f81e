/*
 * Runs the slicing of the product on the board, either as a mini-game or as a cinema. On entry
 * each step sets up its slicing from the current product id and the deck's waypoint, and passes
 * the owner of the current view to the holder as the processed product. On exit both go through
 * LeaveSlices, which gives the holder a new product id and state but hands the removal of the
 * slices to the cold-processing switcher as an action for later.
 */
#include "kitchen/stations/cold/slicing/slicing_storyboards.h"

#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_id_utils.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/slicing/cinema_product.h"
#include "kitchen/stations/cold/slicing/cutting_pieces_cinema_second.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

REFLECT(СuttingPieces, BaseGameplayStoryboard, _coldProcessingHolder)
REFLECT(CuttingPiecesCinemaSecond, SimpleCinemaStoryBoard, _productsFactory, _coldProcessingHolder, _followCameras,
        StartAnimation)

namespace {

void HideUncutProduct(const IColdProcessingHolder& table) {
  if (const auto view = table.CurrentProductView()) view->Owner()->SetActive(false);
}

void LeaveSlices(engine::Injected<IColdProcessingHolder> table, engine::Action<> clearAway) {
  table->RefreshProduct(ProductIdUtils::RevertRemovePartProductId(table->CurrentProductId()));
  table->SetProductState(ProductState::CuttingSlices);
  // The test ignores the name it is given and reads the product id at each call, so it follows
  // later changes of product. CheeseSwiss fails the second comparison and gives false; a product
  // that is neither cheese gives true. The table handle is captured by value because the test can
  // outlive this call.
  const auto unlessCheese = [table](const std::string&) {
    const ProductId product = table->CurrentProductId();
    return product != ProductId::CheeseEmmental && product != ProductId::CheeseSwiss;
  };
  table->ColdProcessingSwitcher().AddSwitcher({unlessCheese, std::move(clearAway)});
}

}  // namespace

СuttingPieces::TutorialSettings СuttingPieces::GetTutorialSettings() {
  // The mini-game names its knife when it starts.
  return {{Gameplays::ShakeTutorialLayerSettings({}, 1, Gameplays::ShakeTweenID::Knife), std::nullopt}};
}

void СuttingPieces::EnterInner() {
  IColdProcessingHolder& table = *_coldProcessingHolder;
  GameplayController()->Init(table.CurrentProductId(), table.Deck()->DeckWp().Get());
  HideUncutProduct(table);
  if (const auto view = table.CurrentProductView()) table.SetProcessedProduct(view->Owner());
}

void СuttingPieces::ExitInner() {
  // The callback is set before the switcher receives an action that calls DisposeCallback, so it
  // is in place whenever that action runs.
  GameplayController()->SetDisposeCallback({this, [this] { GameplayController()->Dispose(true); }});
  LeaveSlices(_coldProcessingHolder, {this, [this] { GameplayController()->DisposeCallback(); }});
}

void CuttingPiecesCinemaSecond::EnterInner() {
  IColdProcessingHolder& table = *_coldProcessingHolder;
  auto* product = _productsFactory->CreatePiecesCinemaProduct(table.CurrentProductId(), table.Deck()->DeckWp().Get());
  table.CuttingPiecesCinemaSecond()->AddCuttingCinemaProduct(product);
  if (const auto view = table.CurrentProductView()) table.SetProcessedProduct(view->Owner());
  // This check has to come before the camera loop, which dereferences the product. Without a
  // product the cameras keep the targets they had.
  if (!product)
    return engine::LogWarning(Id(), ": there is no ", engine::EnumName(table.CurrentProductId()), " to slice");
  for (const auto& camera : _followCameras) camera->SetFollow(product->FocusRoot().Get());
}

// Entry does not hide the uncut product; that waits until the animation begins, whereas the
// mini-game hides it on entry.
void CuttingPiecesCinemaSecond::StartAnimation(engine::Action<> onComplete) {
  HideUncutProduct(*_coldProcessingHolder);
  _coldProcessingHolder->CuttingPiecesCinemaSecond()->StartAnimation(std::move(onComplete));
}

void CuttingPiecesCinemaSecond::ExitInner() {
  LeaveSlices(_coldProcessingHolder, {this, [this] { _coldProcessingHolder->CuttingPiecesCinemaSecond()->Dispose(); }});
}

}  // namespace Kitchen::Storyboards::ColdProcessing
