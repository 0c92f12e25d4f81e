/*
 * Runs the peeling of one product by taps. PeelingUniversalSequence sets up the peeling station on
 * entry and puts the peeled product in place on exit. In between, the queue asks the station
 * whether it is done, the action offers the station's product for tapping, and the reaction passes
 * a tap on to the station. They share no state but the station, which they reach through the cold
 * processing holder, so the sequence must be entered before the others ask for anything.
 */
#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/peeling/peeling_universal.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

/// Swaps the product on the board for one made of peel, and in the end that for the peeled one.
class PeelingUniversalSequence : public ColdStep<SequenceStoryBoard> {
  REFLECTED(PeelingUniversalSequence)
 protected:
  void EnterInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    // Hidden first, so that it doesn't show through the peelable product made next.
    holder.ProcessedProduct()->SetActive(false);
    // The lambda holds a bare pointer to this storyboard, so the station may call it only while
    // the storyboard lives.
    holder.PeelingUniversal()->Init(
        holder.CurrentProductId(),
        [this](auto product, auto parent) { return _productsFactory->CreatePeelingUniversalProduct(product, parent); },
        holder.Deck()->DeckWp());
    // The target belongs to the station, so the cameras are given it on each entry. With no
    // cameras listed, nothing happens.
    for (const auto& camera : _cameras) camera->SetFollow(holder.PeelingUniversal()->ProductParent().Get());
  }
  void ExitInner() override {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    holder.RefreshProductView(_productsFactory->CreatePeeledProduct(holder.CurrentProductId()));
    // Read after the refresh, so that the peeled product's view goes on the board and not the
    // earlier one's.
    holder.CurrentProductView()->Owner()->SetParent(holder.Deck()->DeckWp().Get(), false);
    // Last, when the peeled product already lies on the board.
    holder.PeelingUniversal()->Dispose();
  }

 private:
  engine::Injected<ProductsFactory> _productsFactory;
  std::vector<engine::Ref<engine::VirtualCamera>> _cameras;  // those that follow the product
};
REFLECT(PeelingUniversalSequence, SequenceStoryBoard, _coldProcessingHolder, _productsFactory, _cameras)

class PeelingUniversalQueue : public ColdStep<AbstractDynamicQueueStoryBoard> {
  REFLECTED(PeelingUniversalQueue)
 protected:
  // The queue keeps no count of taps; the station alone decides when to stop.
  bool IsCompleted() const override { return _coldProcessingHolder->PeelingUniversal()->IsCompleted(); }
};
REFLECT(PeelingUniversalQueue, AbstractDynamicQueueStoryBoard, _coldProcessingHolder)

class PeelingUniversalAction : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PeelingUniversalAction)
 protected:
  InputManager::InputItems Items() override { return {Station()->Product()->InputItem()}; }
  TutorialSettings GetTutorialSettings() override {
    return Gameplays::Common::GameplayTutorialSettings(
        Gameplays::ShakeTutorialLayerSettings({Station()->Product()->Owner()}, 1),
        Gameplays::MaskotTutorialLayerSettings(Station()->MaskotWP(),
                                               Gameplays::MaskotTutorialLayerAction::ShowToLeft));
  }

 private:
  // Fetched anew on each call, so this storyboard can be built before the station is set up.
  engine::Ref<Cold::IPeelingUniversal> Station() const { return _coldProcessingHolder->PeelingUniversal(); }
};
REFLECT(PeelingUniversalAction, AbstractTapGameplayStoryboard, _coldProcessingHolder)

class PeelingUniversalReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PeelingUniversalReaction)
 public:
  /// The next tap need not wait for the peel to land.
  void Reaction() { _coldProcessingHolder->PeelingUniversal()->Reaction({}); }
};
REFLECT(PeelingUniversalReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, Reaction)

}  // namespace Kitchen::Storyboards::ColdProcessing
