// The ways in which hands take cut food off the board.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/pouring/i_pick_deck.h"
#include "kitchen/stations/cold/pouring/i_pouring_hand.h"
#include "kitchen/stations/cold/tipping/deck_pouring_hands.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen {
namespace Storyboards::ColdProcessing {

/// Two hands raise the board with all that is on it.
class PickDeckStoryboard : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PickDeckStoryboard)
 public:
  void Prepare(engine::Action<> onComplete) { _coldProcessingHolder->PickDeck()->Prepare(onComplete); }
  void RaiseDeck(engine::Action<> onComplete) { _coldProcessingHolder->PickDeck()->RaiseDeck(onComplete); }
  // Raising starts from the callback of Prepare, so the two motions cannot overlap, and onComplete
  // reports the end of the second one. It is captured by value because the lambda can run after
  // this method has returned.
  void PrepareAndRaiseDeck(engine::Action<> onComplete) {
    Prepare({this, [this, onComplete] { RaiseDeck(onComplete); }});
  }

 protected:
  void EnterInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // The exit of this step does not turn the deck's state back. That is left to the clean-up
    // which DeckPouringHandStoryboard registers, so the deck stays as it is between the two steps.
    holder.Deck()->SetState(false);
    holder.PickDeck()->Init(holder.CurrentProductId(), holder.ProductState(),
                            Cold::PouringProductsOf(*_productsFactory));
  }
  void ExitInner() override { _coldProcessingHolder->PickDeck()->Dispose(); }

 private:
  engine::Injected<ProductsFactory> _productsFactory;
};
REFLECT(PickDeckStoryboard, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, Prepare, RaiseDeck,
        PrepareAndRaiseDeck)

/// The raised board is tipped into a plate, which stays until the product is done.
class DeckPouringHandStoryboard : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeckPouringHandStoryboard)
 public:
  void StartPouring(engine::Action<> onComplete) {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // Set here as well as in PickDeckStoryboard, so the pour does not rely on that step having run
    // before it.
    holder.Deck()->SetState(false);
    holder.DeckPouringHands()->StartPouring(holder.CurrentProductId(), holder.ProductState(),
                                            Cold::PouringProductsOf(*_productsFactory), onComplete);
  }

 protected:
  void ExitInner() override {
    // Runs after the step has been left, when the switcher calls for it. The hands and their plate
    // go first, then the deck returns.
    const auto clearAway = [this] {
      _coldProcessingHolder->DeckPouringHands()->Dispose();
      _coldProcessingHolder->Deck()->SetState(true);
    };
    // The plate now holds the food, so it takes over as the processed product and must outlive the
    // step. That is why the exit registers the clean-up instead of disposing of the hands. The
    // condition is Never, so no step name is meant to set it off early.
    _coldProcessingHolder->SetProcessedProduct(_coldProcessingHolder->DeckPouringHands()->Plate());
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::Never(), {this, clearAway}});
  }

 private:
  engine::Injected<ProductsFactory> _productsFactory;
};
REFLECT(DeckPouringHandStoryboard, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, StartPouring)

}  // namespace Storyboards::ColdProcessing

/// One hand gathers the slices and drops them into a bowl, which stays until the closing zoom is over.
class PouringHand : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PouringHand)
 public:
  // Needs the preview that EnterInner creates, since the hand is led to a waypoint on it.
  void ShowHand(engine::Action<> onComplete) {
    _coldProcessingHolder->PouringHand()->ShowHand(_preview->HandWp(), onComplete);
  }
  // The slices on the deck are hidden before the bowl is shown, because the hand rig has its own
  // copy of them.
  void ShowPlate() {
    _preview->Owner()->SetActive(false);
    _coldProcessingHolder->PouringHand()->ShowPlate();
  }

 protected:
  // Creates the slices twice: a preview that lies on the deck, and the product that belongs to the
  // hand. The second goes through a loader because the hand rig supplies the parent.
  void EnterInner() override {
    const ProductId product = _coldProcessingHolder->CurrentProductId();
    _preview = _productsFactory->CreateDeckPreviewProduct(product, _coldProcessingHolder->Deck()->DeckWp().Get());
    _coldProcessingHolder->PouringHand()->AddProduct(
        [this, product](auto parent) { return _productsFactory->CreatePouringHandProduct(product, parent); });
  }
  // The bowl becomes the processed product, so the hand rig is not disposed of here. The step
  // listens on for later exits and clears up in OnStepExited.
  void ExitInner() override {
    _coldProcessingHolder->SetProcessedProduct(_coldProcessingHolder->PouringHand()->Plate());
    _kitchenStateMachine->OnExitStoryBoard += {this, &PouringHand::OnStepExited};
  }

 private:
  // Called for each storyboard exit while subscribed, and passes over all but the closing zoom. It
  // unsubscribes with the same object and method pair that ExitInner added, so a second pouring
  // starts with one subscription and not two.
  void OnStepExited(const std::string& step) {
    if (step != "C_ColdProcessing_End_Zoom") return;
    _kitchenStateMachine->OnExitStoryBoard -= {this, &PouringHand::OnStepExited};
    _coldProcessingHolder->PouringHand()->Dispose();
  }

  engine::Injected<ProductsFactory> _productsFactory;

  // Set in EnterInner; ShowHand and ShowPlate dereference it without a check, so neither may be
  // called earlier.
  engine::Ref<Cold::DeckPreviewProduct> _preview;
};
REFLECT(PouringHand, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, ShowHand, ShowPlate)

}  // namespace Kitchen
