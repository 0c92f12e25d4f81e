// The product goes into the basket, down into the oil, up again and out on the plate.

#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/fryer/deep_frying_set.h"
#include "kitchen/stations/hot/fryer/frying_product.h"
#include "kitchen/stations/hot/fryer/place_product.h"
#include "kitchen/stations/hot/fryer/steps/fryer_step.h"
#include "kitchen/stations/hot/fryer/transfer_to_plate.h"

namespace Kitchen::Storyboards::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ref;

// Gets the basket, the hand and the food ready before the child's drag. From here on the food is
// known to the station's holder and no longer looked up in the set.
class PlaceProductToDeepFryer : public FryerStep<SequenceStoryBoard> {
  REFLECTED(PlaceProductToDeepFryer)
 public:
  // The basket waits at the same point to which CellUpReaction lifts it again after the frying.
  void CellPrepare(Action<> done) { Basket()->Prepare(Fryer()->CellPrepareWp(), done); }
  void TakePlate() {
    const auto product = Station()->ProductsSetHolder()->Set()->FryingProduct();
    // Only loose pieces are tipped out of something, so one piece that slides in needs no hand.
    // For a physics product ParentRoot() is the plate.
    if (product->IsPhysicsProduct()) Station()->PlaceProduct()->TakePlate(product->ParentRoot());
  }
  void ProductPrepare(Action<> done) {
    const auto set = Station()->ProductsSetHolder()->Set();
    // The steps for placing, frying and serving ask the holder for the product. Without this line
    // placing would get an empty reference, and the frying would call back at once with nothing
    // fried.
    Station()->FryingProductHolder()->SetProduct(set->FryingProduct());
    // The object moved is the one on which the product stands: the root of the drag handle for
    // loose pieces, the board for one piece. The product itself is not reparented yet.
    Station()->PlaceProduct()->ProductPrepare(
        set->FryingProduct()->IsPhysicsProduct() ? set->DragProductRoot() : set->Deck(), done);
  }

 protected:
  void EnterInner() override {
    // Comes before the base enters the sequence, so that the rig already hangs on the basket and
    // its object is active when the steps of this sequence use them.
    Station()->PlaceProduct()->Init(Basket()->ProductWp());
    SequenceStoryBoard::EnterInner();
  }
};
REFLECT(PlaceProductToDeepFryer, SequenceStoryBoard, _hotProcessingHolder, CellPrepare, TakePlate, ProductPrepare)

/// The child drags the plate over the basket.
class PlaceProductAction : public FryerStep<AbstractDragNDropGameplayStoryboard> {
  REFLECTED(PlaceProductAction)
 protected:
  void EnterInner() override { Station()->PlaceProduct()->DragNDrop()->Show(); }
  Ref<Gameplays::DragNDrop::DragPlane> DragPlane() override {
    return Station()->PlaceProduct()->DragNDrop()->DragPlane();
  }
  Ref<Gameplays::DragNDrop::DropTarget> DropTarget() override {
    return Station()->PlaceProduct()->DragNDrop()->DropTarget();
  }
  // The handle belongs to the burger's set, while the drag plane and the drop target belong to the
  // station, so the same drag works with whatever set was loaded.
  Ref<Gameplays::DragNDrop::DragObject> DragObject() override {
    return Station()->ProductsSetHolder()->Set()->DragProduct();
  }
};
REFLECT(PlaceProductAction, AbstractDragNDropGameplayStoryboard, _hotProcessingHolder)

class PlaceProductReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(PlaceProductReaction)
 public:
  void PlaceProduct(Action<> done) {
    Station()->PlaceProduct()->PlaceProductAnimation(Station()->FryingProductHolder()->Product(), Basket()->ProductWp(),
                                                     done);
  }
  void WaitForAnimationEnd(Action<> done) { Station()->PlaceProduct()->WaitForAnimationEnd(done); }

 protected:
  void ExitInner() override {
    // Freezes the loose pieces where they landed, so that they keep their places in the basket
    // when it moves. It has to wait until the exit, when the fall is over.
    Station()->FryingProductHolder()->SetProductPhysicsState(false);
    Station()->PlaceProduct()->Dispose();
    // By now the product's root hangs under the basket's point, so it stays behind when the rest
    // of the set leaves.
    Station()->ProductsSetHolder()->OutAnimation();
  }
};
REFLECT(PlaceProductReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, PlaceProduct, WaitForAnimationEnd)

class CellDown : public SequenceStoryBoard {
  REFLECTED(CellDown)
};
REFLECT(CellDown, SequenceStoryBoard)

class CellDownAction : public FryerStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(CellDownAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return Basket()->DownSwipeAction();
  }
};
REFLECT(CellDownAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class CellDownReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(CellDownReaction)
 public:
  // Only the basket is moved. The product goes along because placing it made it a child of the
  // basket's product point.
  void CellDown(Action<> done) { Basket()->Move(Fryer()->CellFryingWp(), done); }
};
REFLECT(CellDownReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, CellDown)

/// The product bubbles and turns golden. Loose pieces are put in order when the next step changes the camera.
class FryingStoryboard : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(FryingStoryboard)
 public:
  void ProductReaction(Action<> done) {
    // The oil surface becomes trigger 0 of each particle system. This call reports nothing back:
    // the bubbling goes on past this step until CellUpReaction stops it.
    Station()->FryingProductHolder()->SetFryingParticlesState(true, {Fryer()->OilSurface()});
    // The step's length comes from here, as done is called when the material has reached its full
    // value, or at once if there is no product or no material to fry.
    Station()->FryingProductHolder()->SetProductMaterialState(done);
  }

 protected:
  void ExitInner() override {
    const auto holder = Station()->FryingProductHolder();
    // Asks the holder when it is called and not now, since the product may have been removed in
    // between. The holder is captured by value because both functions are used after ExitInner has
    // returned.
    const auto isLoose = [holder](const std::string&) {
      return holder->Product() && holder->Product()->IsPhysicsProduct();
    };
    const auto putInOrder = [holder] {
      // Lays the fried pieces by the loose ones before the next call swaps the two looks. Without
      // it the fried pieces would appear where they were set up, not where the loose ones fell.
      holder->ResetProductPosition();
      if (holder->Product()) holder->Product()->ReplaceComposition();
    };
    _sceneController->CommonSwitcher().AddSwitcher({isLoose, {this, putInOrder}});
  }

 private:
  engine::Injected<KitchenSceneController> _sceneController;
};
REFLECT(FryingStoryboard, SimpleCinemaStoryBoard, _hotProcessingHolder, _sceneController, ProductReaction)

class CellUpSequence : public FryerStep<SequenceStoryBoard> {
  REFLECTED(CellUpSequence)
 protected:
  void EnterInner() override {
    // The transfer is set up before the sequence starts, as its later steps ask it for the plate,
    // the swipe and the final move.
    Station()->TransferToPlate()->Init();
    SequenceStoryBoard::EnterInner();
  }
};
REFLECT(CellUpSequence, SequenceStoryBoard, _hotProcessingHolder)

class CellUpAction : public FryerStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(CellUpAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return Basket()->UpSwipeAction();
  }
};
REFLECT(CellUpAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class CellUpReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(CellUpReaction)
 public:
  void Reaction(Action<> done) {
    // No triggers are needed to stop: with an empty list the particles keep the ones they were
    // given at the start. The end of the step is reported by the basket's move alone.
    Station()->FryingProductHolder()->SetFryingParticlesState(false, {});
    Basket()->Move(Fryer()->CellPrepareWp(), done);
  }
  void PlatePrepare(Action<> done) { Station()->TransferToPlate()->PreparePlate(done); }
};
REFLECT(CellUpReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, Reaction, PlatePrepare)

/// The child swipes the product out of the basket.
class ReplaceProductAction : public FryerStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(ReplaceProductAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return Station()->TransferToPlate()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(ReplaceProductAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class ReplaceProductReaction : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(ReplaceProductReaction)
 public:
  void Reaction(Action<> done) {
    // Needs a product in the holder, as it is dereferenced without a check. Root() is passed and
    // not ParentRoot(), which for loose pieces would be the plate they were tipped from.
    Station()->TransferToPlate()->TransferProduct(Station()->FryingProductHolder()->Product()->Root(), done);
  }
};
REFLECT(ReplaceProductReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, Reaction)

/// Praise; then the station is gone, so the next step has to begin with a cut.
class DeepFryerEnd : public FryerStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeepFryerEnd)
 public:
  void PlayParticles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 protected:
  // Done on exit and not along with the particles, so that the station stays in view during the
  // praise.
  void ExitInner() override { Station()->Dispose(); }

 private:
  engine::Injected<Overlay::OverlayController> _overlayController;
};
REFLECT(DeepFryerEnd, SimpleCinemaStoryBoard, _hotProcessingHolder, _overlayController, PlayParticles)

}  // namespace Kitchen::Storyboards::HotProcessing::DeepFryer
