// The greens leave the other products, and the child picks their leaves.

#include <stdexcept>

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/greens/green_isolation_element.h"
#include "kitchen/stations/cold/greens/isolation.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;
using engine::Ref;

// Prepare has to run before MovePlants: the bunches glide to the origins of their parents, and it
// is Prepare that gives them those parents.
class StartIsolation : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(StartIsolation)
 public:
  /// Swaps the hub's greens for bunches that can be picked.
  void Prepare() {
    Cold::IIsolation& isolation = *_coldProcessingHolder->Isolation();
    isolation.Prepare();
    const auto greens = _coldProcessingHolder->Hub()->GetGreens();
    for (const auto& [product, place] : greens) {
      // A product for which the factory gives no element gets no bunch, yet its place on the hub
      // is hidden all the same.
      if (auto* element = _factory->CreateGreenIsolationElement(product, place.Get())) {
        isolation.AddGreen(element);
        engine::Renderer::PassGlide(*place, *element->Owner());
      }
      place->SetActive(false);
    }
    try {
      // Looks for a layout by the number of bunches added above, which is smaller than the number
      // of greens if the factory gave none for some. The bunches were created under the hub's
      // places, which are hidden by now, so they need new parents in any case.
      isolation.RefreshParents();
    } catch (const std::invalid_argument& error) {
      // Left under their hidden places, they could never be tapped.
      engine::LogError(error.what());
      isolation.RefreshParentsWithNearestLayout();
    }
    const Cold::ITableDeck& deck = *_coldProcessingHolder->Deck();
    // The choice goes by the hub's greens: exactly one takes the first list, and any other number
    // takes the second.
    isolation.SetGatheringWps(greens.size() == 1 ? deck.GreenPickOneGreenWps() : deck.GreenPickTwoGreensWps());
  }
  void MovePlants(Action<> onComplete) { _coldProcessingHolder->Isolation()->MoveGreens(onComplete); }

 private:
  Injected<ColdProcessingFactory> _factory;
};
REFLECT(StartIsolation, SimpleCinemaStoryBoard, _coldProcessingHolder, _factory, Prepare, MovePlants)

class GreensPick : public ColdStep<SequenceStoryBoard> {
  REFLECTED(GreensPick)
 protected:
  void ExitInner() override {
    // Runs at the switcher's next step instead of at once on exit. Whatever greens were picked,
    // they go on as a single chopped GreenOnion. GreensPickExit disposes of the isolation too,
    // which does no harm, as a repeated Dispose sets the same parents and hides the same objects
    // again.
    const auto becomeOneProduct = [this] {
      _coldProcessingHolder->RefreshProduct(ProductId::GreenOnion);
      _coldProcessingHolder->SetProductState(ProductState::Chopped);
      _coldProcessingHolder->Isolation()->Dispose();
    };
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::AtNextStep(), {this, becomeOneProduct}});
  }
};
REFLECT(GreensPick, SequenceStoryBoard, _coldProcessingHolder)

class GreensPickEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(GreensPickEnter)
 public:
  void MoveDeck(Action<> onComplete) {
    _coldProcessingHolder->Deck()->Move(_coldProcessingHolder->Isolation()->DeckWp(), onComplete);
  }
};
REFLECT(GreensPickEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, MoveDeck)

/// Goes on until every bunch is bare.
class GreensPickAction : public ColdStep<AbstractTapOneOfManyGameplayStoryboard<Ref<Cold::GreenIsolationElement>>> {
  REFLECTED(GreensPickAction)
 protected:
  // Built anew on each call, so a bunch drops out once its queue is empty. The queue is filled in
  // OnStart; before that, a bunch would count as bare here.
  Choices GetInputItems() override {
    Choices leafy;
    for (const Ref<Cold::GreenIsolationElement>& green : _coldProcessingHolder->Isolation()->Elements()) {
      if (green->IsGatherAvailable()) leafy.emplace_back(green, green->InputItem());
    }
    return leafy;
  }
  void PickInner(const Choice& choice) override {
    Cold::IIsolation& isolation = *_coldProcessingHolder->Isolation();
    isolation.Gather(choice.first);
    // Asked after Gather, because only then does the queue show whether that was the last group. A
    // bunch with one group left is still available before the pick and bare after it, so it hops
    // away now.
    if (!choice.first->IsGatherAvailable()) choice.first->Hide(*isolation.GreensHidePosition());
  }
  void EndGameplay() override {
    // An empty list means that every bunch is bare, and only then does the base class end the
    // step. With two bunches of one group each, the first pick leaves one choice and starts
    // another round; the second leaves none.
    if (GetInputItems().empty()) return AbstractTapOneOfManyGameplayStoryboard::EndGameplay();
    StartGameplay();
  }
};
REFLECT(GreensPickAction, BaseTapGameplayStoryboard, _coldProcessingHolder)

class GreensPickExit : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(GreensPickExit)
 public:
  void Dispose() {
    // The empty action means that nothing is called when the board is back. The leaves are taken
    // away by the next line, not at the end of the move.
    _coldProcessingHolder->Deck()->MoveBack({});
    _coldProcessingHolder->Isolation()->Dispose();
  }
};
REFLECT(GreensPickExit, SimpleCinemaStoryBoard, _coldProcessingHolder, Dispose)

}  // namespace Kitchen::Storyboards::ColdProcessing
