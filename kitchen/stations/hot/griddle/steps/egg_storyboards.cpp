// An egg is broken onto the griddle.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/griddle/steps/griddle_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;

// Frames the steps in which the egg is shown, tapped, cracked and opened over its spot.
class EggPut : public GriddleStep<SequenceStoryBoard> {
  REFLECTED(EggPut)
 protected:
  // The steps that follow use the spot unchecked, so its absence is caught here, before they
  // begin.
  bool CheckForAutoSkip() override { return Lacks(*this, Spot(ProductId::Egg), "spot for Egg"); }
};
REFLECT(EggPut, SequenceStoryBoard, _hotProcessingHolder)

class EggPutEnter : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(EggPutEnter)
 public:
  // The same spot later becomes the parent of the egg that is fried.
  void Show(Action<> done) { Teppan()->EggPut()->Show(Spot(ProductId::Egg), done); }
};
REFLECT(EggPutEnter, SimpleCinemaStoryBoard, _hotProcessingHolder, Show)

class EggPutAction : public GriddleStep<AbstractTapGameplayStoryboard> {
  REFLECTED(EggPutAction)
 protected:
  // The tap counts on the item that the egg itself offers.
  InputManager::InputItems Items() override { return {Teppan()->EggPut()->ClickItem()}; }
};
REFLECT(EggPutAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)

class EggPutReaction : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(EggPutReaction)
 public:
  // The callback is passed straight on, so the egg's own animation decides when this is done.
  void Crack(Action<> done) { Teppan()->EggPut()->Crack(done); }
};
REFLECT(EggPutReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, Crack)

class EggPutExit : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(EggPutExit)
 public:
  // This ends the animated egg's part; Dispose then brings in the product.
  void Break(Action<> done) { Teppan()->EggPut()->Break(done); }
  /// An egg that can be fried and lifted takes the place of the one that ran out.
  void Dispose() {
    // The new egg is created on the spot and handed to the grill before the animated one is put
    // away, so the spot does not stand empty in between.
    Grill()->Grilling()->PlaceProduct(_grillFactory->CreateGrilledProduct(ProductId::Egg, &*Spot(ProductId::Egg)),
                                      false);
    Teppan()->EggPut()->Dispose();
  }

 private:
  engine::Injected<GrillFactory> _grillFactory;
};
REFLECT(EggPutExit, SimpleCinemaStoryBoard, _hotProcessingHolder, _grillFactory, Break, Dispose)

}  // namespace Kitchen::Storyboards::HotProcessing
