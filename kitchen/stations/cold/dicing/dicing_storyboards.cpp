// Tap by tap an onion is cut lengthwise, and then across into cubes.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/dicing/cutting_cubes.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;

/// The cubes stay on the board until the next step's first shot.
class CuttingCubesStoryboard : public ColdStep<SequenceStoryBoard> {
  REFLECTED(CuttingCubesStoryboard)
 public:
  // Called by CuttingCubesMainEnter as it enters, since the station's other calls need a product.
  // It is made at the board's CuttingProductWp from the current product's id. Init does its work
  // within the call, so the empty callback leaves nothing to wait for.
  void CreateProduct() {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    _cuttingProduct =
        _productsFactory->CreateCuttingCubesProduct(holder.CurrentProductId(), holder.Deck()->CuttingProductWp().Get());
    holder.CuttingCubes()->Init(_cuttingProduct, {});
  }

 protected:
  // The state changes at once, while clearAway is only handed to the switcher for later.
  void ExitInner() override {
    const auto clearAway = [this] {
      // The station goes first: its Dispose still asks the product for what it must destroy.
      _coldProcessingHolder->CuttingCubes()->Dispose();
      _cuttingProduct->Dispose();
    };
    _coldProcessingHolder->SetProductState(ProductState::CuttingCubes);
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::AtNextStep(), {this, clearAway}});
  }

 private:
  Injected<ProductsFactory> _productsFactory;

  Cold::ICuttingCubes::Product _cuttingProduct;
};
REFLECT(CuttingCubesStoryboard, SequenceStoryBoard, _coldProcessingHolder, _productsFactory)

namespace CuttingCubes {

// Swaps the whole product for one that can be cut, and brings in the left hand and the knife.
class CuttingCubesMainEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingCubesMainEnter)
 public:
  // Takes no callback, as the hand is just shown: nothing waits for it.
  void LeftHandAnimation() { _coldProcessingHolder->CuttingCubes()->LeftHandShowAnimation(); }
  void KnifePlacing(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->CuttingEnterKnifePlacing(onEnd); }

 protected:
  void EnterInner() override {
    // The view is hidden, not destroyed; left visible, it would be seen along with the product to
    // be cut.
    _coldProcessingHolder->CurrentProductView()->Owner()->SetActive(false);
    _cuttingCubesStoryboard->CreateProduct();
  }

 private:
  engine::Ref<CuttingCubesStoryboard> _cuttingCubesStoryboard;  // the one around it
};
REFLECT(CuttingCubesMainEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, _cuttingCubesStoryboard,
        LeftHandAnimation, KnifePlacing)

/// Repeats the lengthwise cut as often as the product asks for.
class CuttingManager : public ColdStep<AbstractDynamicQueueStoryBoard> {
  REFLECTED(CuttingManager)
 protected:
  // The station's Init sets this to false, and it turns true once a "MoveKnife" event finds no
  // waypoint left. The number of strokes thus comes from the product's waypoints, not from a count
  // here.
  bool IsCompleted() const override { return _coldProcessingHolder->CuttingCubes()->IsCompleted(); }
};
REFLECT(CuttingManager, AbstractDynamicQueueStoryBoard, _coldProcessingHolder)

/// A touch anywhere will do.
class CuttingCubesTapAction : public AbstractTapGameplayStoryboard {
  REFLECTED(CuttingCubesTapAction)
 protected:
  InputManager::InputItems Items() override { return {}; }
};
REFLECT(CuttingCubesTapAction, AbstractTapGameplayStoryboard)

class CuttingCubesReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingCubesReaction)
 public:
  // The callback comes with the clip's "EndAnimation". A second stroke before that would replace
  // the stored callback, so the first one's would be lost.
  void CuttingAnimation(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->CuttingAnimation(onEnd); }
  void CuttingCubesAnimation(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->CuttingCubesAnimation(onEnd); }
};
REFLECT(CuttingCubesReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, CuttingAnimation, CuttingCubesAnimation)

class CuttingCubesEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingCubesEnter)
 public:
  // Must come before KnifePlacing: it hides the lengthwise knife and puts the other one at its
  // first cut. The slicing is done when onEnd is called, still within this call.
  void Init(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->InitCuttingCubes(onEnd); }
  void KnifePlacing(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->CuttingCubesEnterKnifePlacing(onEnd); }
};
REFLECT(CuttingCubesEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, Init, KnifePlacing)

class CuttingCubesEnding : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingCubesEnding)
 public:
  // The knife and the left hand each store their own callback, so these two movements may overlap
  // without one losing its end.
  void CuttingCubesKnifeOut(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->CuttingCubesKnifeOut(onEnd); }
  void LeftHandTakeOut(Action<> onEnd) { _coldProcessingHolder->CuttingCubes()->LeftHandTakeOut(onEnd); }
};
REFLECT(CuttingCubesEnding, SimpleCinemaStoryBoard, _coldProcessingHolder, CuttingCubesKnifeOut, LeftHandTakeOut)

}  // namespace CuttingCubes
}  // namespace Kitchen::Storyboards::ColdProcessing
