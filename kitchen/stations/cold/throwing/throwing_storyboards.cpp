// Peeling in the air: the product is tossed up, rubbed clean, and caught.

#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/games/peeling/peeling_gameplay_controller.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/throwing/throw_product_animation.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen {
namespace Storyboards::ColdProcessing {

class ProductThrow : public ColdStep<SequenceStoryBoard> {
  REFLECTED(ProductThrow)
 public:
  // Attaches the product to the hand through the clip's event. No completion is reported to this
  // step.
  void StartTakeProductAnimation() {
    _coldProcessingHolder->ThrowProductAnimation()->Take(_coldProcessingHolder->CurrentProductView());
  }
  /// For the version without a swipe.
  void ManualCinemaThrow() {
    // The empty callback means that nothing follows from the throw here; the animation itself
    // hides the product and the hand at its end.
    _coldProcessingHolder->ThrowProductAnimation()->Throw(_coldProcessingHolder->CurrentProductView(), {});
  }
};
REFLECT(ProductThrow, SequenceStoryBoard, _coldProcessingHolder, StartTakeProductAnimation, ManualCinemaThrow)

class ProductThrowAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(ProductThrowAction)
 protected:
  // The swipe is configured on the throwing rig itself, so the settings are read from there and
  // not kept in this step.
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->ThrowProductAnimation()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(ProductThrowAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

class ProductThrowReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(ProductThrowReaction)
 protected:
  // The throw starts as soon as the step is entered, and its end is not tied to the end of the
  // step.
  void EnterInner() override {
    _coldProcessingHolder->ThrowProductAnimation()->Throw(_coldProcessingHolder->CurrentProductView(), {});
  }
};
REFLECT(ProductThrowReaction, SimpleCinemaStoryBoard, _coldProcessingHolder)

/// It lasts until the peeled product lies on the board, however short its shots are.
class ProductCatch : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(ProductCatch)
 public:
  // The peeled product is created from the current id and becomes the holder's view before the
  // catch starts, so that the hand and the holder work with the same object. The catch calls Exit
  // from its end callback, after the hand has been reset and hidden.
  void StartProductCatchAnimation() {
    IColdProcessingHolder& holder = *_coldProcessingHolder;
    ProductView* peeled = _productsFactory->CreatePeeledProduct(holder.CurrentProductId());
    holder.RefreshProductView(peeled);
    holder.ThrowProductAnimation()->Catch(holder.Deck()->DeckWp(), peeled, {this, [this] { Exit(); }});
  }

 protected:
  // Left empty on purpose: the inherited completion does not run, and the step is left through the
  // Exit in StartProductCatchAnimation. That method therefore has to be called for the catch to
  // end the step.
  void EnterComplete() override {}

 private:
  engine::Injected<ProductsFactory> _productsFactory;
};
REFLECT(ProductCatch, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, StartProductCatchAnimation)

}  // namespace Storyboards::ColdProcessing

/// The child rubs the peel off. The transition chooses when the game starts: it must call InitGameplay.
class Peeling : public ColdStep<AbstractGameplayStoryboard<Gameplays::Peeling::PeelingGameplayController>> {
  REFLECTED(Peeling)
 public:
  // The qualified call goes straight to the base version. A plain EnterComplete() would reach the
  // empty override below and do nothing.
  void InitGameplay() { BaseGameplayStoryboard::EnterComplete(); }

 protected:
  engine::Ref<Gameplays::Peeling::PeelingGameplayController> GameplayController() const override {
    return _gameplaysHolder->PeelingGameplay();
  }
  // Holds back the inherited completion of the entry until InitGameplay asks for it.
  void EnterComplete() override {}
  // The controller gets its product before the base starts the game. The id is read at this moment
  // and not on entry, so a change of product in between is taken into account.
  void StartGameplay() override {
    GameplayController()->Init(_coldProcessingHolder->CurrentProductId());
    BaseGameplayStoryboard::StartGameplay();
  }
};
REFLECT(Peeling, BaseGameplayStoryboard, _coldProcessingHolder, InitGameplay)

}  // namespace Kitchen
