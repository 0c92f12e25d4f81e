/*
 * Leads a product through the loss of its end: the hands come, the child swipes, the knife cuts
 * and the station clears itself. The steps keep no progress of their own; the station reached
 * through _coldProcessingHolder does, so RemovePartStart has to run before the swipe and the cut.
 * The enclosing sequence adds its part only at the exit, where it exchanges the product for the
 * trimmed one.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_id_utils.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/remove_part/remove_part.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

/// The product loses its end; the next step finds the trimmed one on the board.
class RemovePart : public ColdStep<SequenceStoryBoard> {
  REFLECTED(RemovePart)
 protected:
  void ExitInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // The trimmed id is derived from the current product, so it has to be worked out before
    // RefreshProductView changes that.
    const ProductId trimmed = ProductIdUtils::GetRemovePartProductId(holder.CurrentProductId());
    holder.RefreshProductView(trimmed, _productsFactory->CreateRawProduct(trimmed, holder.Deck()->DeckWp().Get()));
  }

 private:
  engine::Injected<ProductsFactory> _productsFactory;
};
REFLECT(RemovePart, SequenceStoryBoard, _coldProcessingHolder, _productsFactory)

class RemovePartStart : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(RemovePartStart)
 public:
  void StartAnimation(engine::Action<> onComplete) {
    // The station picks the parent and this step supplies the factory. Init uses the delegate only
    // during the call and does not store it, so capturing this is enough.
    _coldProcessingHolder->RemovePart()->Init(
        [this](auto product, auto parent) { return _gameplaysFactory->CreateRemovePart(product, parent); },
        _coldProcessingHolder->CurrentProductId(), _coldProcessingHolder->Deck()->DeckWp(), onComplete);
  }

 protected:
  // The station loads its own model of the product at the deck's point, and the two would overlap.
  // This view is not switched on again here, since the sequence puts the trimmed one in its place.
  void EnterInner() override { _coldProcessingHolder->CurrentProductView()->Owner()->SetActive(false); }

 private:
  engine::Injected<GameplaysFactory> _gameplaysFactory;
};
REFLECT(RemovePartStart, SimpleCinemaStoryBoard, _coldProcessingHolder, _gameplaysFactory, StartAnimation)

class RemovePartAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(RemovePartAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // Init fills in these settings with the tutor line of the product it has loaded, so they mean
    // nothing before that.
    return _coldProcessingHolder->RemovePart()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(RemovePartAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class RemovePartReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(RemovePartReaction)
 public:
  // Completes at the first end that a clip reports after this call.
  void StartCuttingAnimation(engine::Action<> onComplete) { _coldProcessingHolder->RemovePart()->Cutting(onComplete); }
  // To be called once StartCuttingAnimation has completed: the station holds a single callback,
  // and this one would overwrite the one still being waited for.
  void CompleteCuttingAnimation(engine::Action<> onComplete) {
    _coldProcessingHolder->RemovePart()->WaitForEndAnimation(onComplete);
  }
};
REFLECT(RemovePartReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, StartCuttingAnimation,
        CompleteCuttingAnimation)

}  // namespace Kitchen::Storyboards::ColdProcessing
