// Herbs and garlic are chopped finer with every tap.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/chopping/cutting_chop.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;

class CuttingChop : public SequenceStoryBoard {
  REFLECTED(CuttingChop)
};
REFLECT(CuttingChop, SequenceStoryBoard)

class CuttingChopEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingChopEnter)
 public:
  // The creator runs inside the station's own Prepare(), so the current product is read at that
  // moment and its pieces are built under the parent that the station hands over.
  void Prepare() {
    _coldProcessingHolder->CuttingChop()->Prepare([this](engine::SceneObject* parent) {
      return _factory->CreateCuttingChopProducts(_coldProcessingHolder->CurrentProductId(), parent);
    });
  }

 private:
  Injected<ColdProcessingFactory> _factory;
};
REFLECT(CuttingChopEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, _factory, Prepare)

class CuttingChopAction : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(CuttingChopAction)
 protected:
  InputManager::InputItems Items() override { return {_coldProcessingHolder->CuttingChop()->ClickInputItem()}; }
};
REFLECT(CuttingChopAction, AbstractTapGameplayStoryboard, _coldProcessingHolder)

class CuttingChopReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingChopReaction)
 public:
  /// There and back.
  void Cut(Action<> onComplete) {
    // The hop back starts only when the run has ended and the marks on the pieces are cleared.
    // onComplete goes along to MoveBack(), so the caller waits for both moves.
    _coldProcessingHolder->CuttingChop()->Cut({this, [this, onComplete] { MoveBack(onComplete); }});
  }
  void MoveBack(Action<> onComplete) { _coldProcessingHolder->CuttingChop()->MoveBack(onComplete); }
};
REFLECT(CuttingChopReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, Cut, MoveBack)

class CuttingChopExit : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(CuttingChopExit)
 public:
  // Unlike Cut() in the reaction, this run has no way back: the hand stays at its last landing
  // point until HideHand() takes it from there to the leaving position.
  void LastCut(Action<> onComplete) { _coldProcessingHolder->CuttingChop()->Cut(onComplete); }
  void HideHand(Action<> onComplete) { _coldProcessingHolder->CuttingChop()->HideHand(onComplete); }
  void Dispose() {
    // Disposing only switches the station and its hand off; the pieces are not destroyed here. Of
    // these steps, this is the one that marks the product as chopped, so a sequence that leaves
    // out the call ends with the product unmarked and the station still in view.
    _coldProcessingHolder->CuttingChop()->Dispose();
    _coldProcessingHolder->SetProductState(ProductState::Chopped);
  }
};
REFLECT(CuttingChopExit, SimpleCinemaStoryBoard, _coldProcessingHolder, LastCut, HideHand, Dispose)

}  // namespace Kitchen::Storyboards::ColdProcessing
