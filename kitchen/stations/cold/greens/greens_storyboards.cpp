// The greens leave the other products, and the child picks their leaves.

#include <stdexcept>

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/greens/green_isolation_element.h"
#include "kitchen/stations/cold/greens/isolation.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;
using engine::Ref;

class StartIsolation : public SimpleCinemaStoryBoard {
  REFLECTED(StartIsolation)
 public:
  /// Swaps the hub's greens for bunches that can be picked.
  void Prepare() {
    Cold::IIsolation& isolation = *_processingHolder->Isolation();
    isolation.Prepare();
    const auto greens = _processingHolder->Hub()->GetGreens();
    for (const auto& [product, place] : greens) {
      if (auto* element = _factory->CreateGreenIsolationElement(product, place.Get())) isolation.AddGreen(element);
      place->SetActive(false);
    }
    try {
      isolation.RefreshParents();
    } catch (const std::invalid_argument& error) {
      // Left under their hidden places, they could never be tapped.
      engine::LogError(error.what());
      isolation.RefreshParentsWithNearestLayout();
    }
    const Cold::ITableDeck& deck = *_processingHolder->Deck();
    isolation.SetGatheringWps(greens.size() == 1 ? deck.GreenPickOneGreenWps() : deck.GreenPickTwoGreensWps());
  }
  void MovePlants(Action<> onComplete) { _processingHolder->Isolation()->MoveGreens(onComplete); }

 private:
  Injected<IColdProcessingHolder> _processingHolder;
  Injected<ColdProcessingFactory> _factory;
};
REFLECT(StartIsolation, SimpleCinemaStoryBoard, _processingHolder, _factory, Prepare, MovePlants)

class GreensPick : public SequenceStoryBoard {
  REFLECTED(GreensPick)
 protected:
  void ExitInner() override {
    const auto becomeOneProduct = [this] {
      _processingHolder->RefreshProduct(ProductId::GreenOnion);
      _processingHolder->SetProductState(ProductState::Chopped);
      _processingHolder->Isolation()->Dispose();
    };
    _processingHolder->ColdProcessingSwitcher().AddSwitcher({BaseSwitcher::AtNextStep(), {this, becomeOneProduct}});
  }

 private:
  Injected<IColdProcessingHolder> _processingHolder;
};
REFLECT(GreensPick, SequenceStoryBoard, _processingHolder)

class GreensPickEnter : public SimpleCinemaStoryBoard {
  REFLECTED(GreensPickEnter)
 public:
  void MoveDeck(Action<> onComplete) {
    _processingHolder->Deck()->Move(_processingHolder->Isolation()->DeckWp(), onComplete);
  }

 private:
  Injected<IColdProcessingHolder> _processingHolder;
};
REFLECT(GreensPickEnter, SimpleCinemaStoryBoard, _processingHolder, MoveDeck)

/// Goes on until every bunch is bare.
class GreensPickAction : public AbstractTapOneOfManyGameplayStoryboard<Ref<Cold::GreenIsolationElement>> {
  REFLECTED(GreensPickAction)
 protected:
  Choices GetInputItems() override {
    Choices leafy;
    for (const Ref<Cold::GreenIsolationElement>& green : _processingHolder->Isolation()->Elements()) {
      if (green->IsGatherAvailable()) leafy.emplace_back(green, green->InputItem());
    }
    return leafy;
  }
  void PickInner(const Choice& choice) override {
    Cold::IIsolation& isolation = *_processingHolder->Isolation();
    isolation.Gather(choice.first);
    if (!choice.first->IsGatherAvailable()) choice.first->Hide(*isolation.GreensHidePosition());
  }
  void EndGameplay() override {
    if (GetInputItems().empty()) return AbstractTapOneOfManyGameplayStoryboard::EndGameplay();
    StartGameplay();
  }

 private:
  Injected<IColdProcessingHolder> _processingHolder;
};
REFLECT(GreensPickAction, BaseTapGameplayStoryboard, _processingHolder)

class GreensPickExit : public SimpleCinemaStoryBoard {
  REFLECTED(GreensPickExit)
 public:
  void Dispose() {
    _processingHolder->Deck()->MoveBack({});
    _processingHolder->Isolation()->Dispose();
  }

 private:
  Injected<IColdProcessingHolder> _processingHolder;
};
REFLECT(GreensPickExit, SimpleCinemaStoryBoard, _processingHolder, Dispose)

}  // namespace Kitchen::Storyboards::ColdProcessing
