/*
 * Runs the leaf dividing scene as storyboard steps, which reach the shared scene object through
 * the cold processing holder. The sequence hides the whole lettuce and starts the scene, and the
 * queue shows the leaves until none is left to offer. For each leaf the action step gives the drag
 * gameplay its plane, target and object, and the reaction step has the dropped leaf laid on the
 * plate. The end step moves the plate and names it as the processed product.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/products/product_view.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/leaves/dividing_leafs.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

/// Swaps the lettuce on the board for one whose leaves come off.
class DividingLeafsSequence : public ColdStep<SequenceStoryBoard> {
  REFLECTED(DividingLeafsSequence)
 public:
  void MoveToStartPositions(engine::Action<> onComplete) {
    // Only the view of the product is switched off, so that it is not seen together with the head
    // that Init switches on.
    _coldProcessingHolder->CurrentProductView()->Owner()->SetActive(false);
    _coldProcessingHolder->DividingLeafs()->Init(onComplete);
  }
};
REFLECT(DividingLeafsSequence, SequenceStoryBoard, _coldProcessingHolder, MoveToStartPositions)

class DividingLeafsDragNDropQueue : public ColdStep<AbstractDynamicQueueStoryBoard> {
  REFLECTED(DividingLeafsDragNDropQueue)
 protected:
  // True as soon as the last leaf is handed out, since DragObject takes it off the list. That leaf
  // may still be on its way to the plate.
  bool IsCompleted() const override { return Leaves()->Completed(); }
  void EnterInner() override { Leaves()->Show(); }
  void ExitInner() override { Leaves()->Hide(); }

 private:
  engine::Ref<Cold::ILeafsDragNDrop> Leaves() const { return _coldProcessingHolder->DividingLeafs()->DragNDrop(); }
};
REFLECT(DividingLeafsDragNDropQueue, AbstractDynamicQueueStoryBoard, _coldProcessingHolder)

class DividingLeafsAction : public ColdStep<AbstractDragNDropGameplayStoryboard> {
  REFLECTED(DividingLeafsAction)
 protected:
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() override { return Leaves()->DragPlane(); }
  engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() override { return Leaves()->DropTarget(); }
  // Not a plain getter: each call takes a leaf off the list, so a second call for the same drag
  // would lose one.
  engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() override { return Leaves()->DragObject(); }

 private:
  engine::Ref<Cold::ILeafsDragNDrop> Leaves() const { return _coldProcessingHolder->DividingLeafs()->DragNDrop(); }
};
REFLECT(DividingLeafsAction, AbstractDragNDropGameplayStoryboard, _coldProcessingHolder)

class DividingLeafsReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DividingLeafsReaction)
 public:
  void Reaction(engine::Action<> onComplete) {
    // The leaf is read from the gameplay, not handed over by the action step, so this must run
    // after a drag is completed and before the next one is. The scene calls onComplete before it
    // returns.
    _coldProcessingHolder->DividingLeafs()->Reaction(
        _gameplaysHolder->DragNDropGameplay()->LastCompletedDragObjectTransform(), onComplete);
  }

 private:
  engine::Injected<IGameplaysHolder> _gameplaysHolder;
};
REFLECT(DividingLeafsReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, _gameplaysHolder, Reaction)

/// The full plate takes the middle of the board, and stays until the lettuce is done.
class DividingLeafsEnd : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DividingLeafsEnd)
 public:
  void FinishAnimation(engine::Action<> onComplete) {
    _coldProcessingHolder->DividingLeafs()->FinishAnimation(_coldProcessingHolder->Deck()->DeckWp(), onComplete);
  }

 protected:
  void ExitInner() override {
    // From here on the plate with its leaves counts as the product, in place of the head.
    _coldProcessingHolder->SetProcessedProduct(_coldProcessingHolder->DividingLeafs()->Plate());
    // Dispose is left with the switcher and not called here, because it switches off the scene's
    // object while the plate has only just become the product.
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {BaseSwitcher::Never(), {this, [this] { _coldProcessingHolder->DividingLeafs()->Dispose(); }}});
  }
};
REFLECT(DividingLeafsEnd, SimpleCinemaStoryBoard, _coldProcessingHolder, FinishAnimation)

}  // namespace Kitchen::Storyboards::ColdProcessing
