// The products go through the plates, are rolled, shaken off and laid on the serving plate.

#include "engine/cameras/camera_follow.h"
#include "engine/data/codecs.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/breading/steps/breading_step.h"
#include "sound/players/breading_players.h"

using BreadingParts::DragProducts::BreadingProduct;
using Kitchen::FollowWith;

class BreadingProcessStart : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  REFLECTED(BreadingProcessStart)
 public:
  void ShowDragProductPlate(engine::Action<> onComplete) { Set().ShowBreadingProduct(std::move(onComplete)); }
};
REFLECT(BreadingProcessStart, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, ShowDragProductPlate)

/// The child carries every product one plate on. A recipe lists it once for each plate.
class ProcessDragGameplay : public BreadingStep<Kitchen::AbstractDragNDropGroupGameplayStoryboard> {
  REFLECTED(ProcessDragGameplay)
  using Dragged = engine::Ref<Gameplays::DragNDrop::DragObject>;

  // The same child is entered once for each plate, so both tallies start afresh here. Otherwise
  // three products on the second plate would count 4, 5, 6, never equal 3, and the step would not
  // end.
  void EnterInner() override {
    _reactedProducts.clear();
    _carriedProducts = 0;
    const int plate = Set().NextDropTargetPateNumber();
    _dropTarget = Set().GetDropTarget(plate);
    // The first time, the follow object is put straight at the plate, and the cameras' damping
    // changes only 0.05 seconds later, so they first have a moment to take their place. On later
    // plates it travels for half a second and draws the cameras along.
    if (std::exchange(_firstEnter, false)) {
      _followObject->SetPosition(Set().GetMidPoint(plate));
      engine::Tween::Call(0.05f, {this, &Self::SoftenCameras});
    } else {
      engine::Tween::Move(_followObject, Set().GetMidPoint(plate), 0.5f);
    }
    FollowWith(_followCameras, _followObject);
  }
  void StartGameplay() override {
    // With no products no reaction would ever report, and this class's own EndGameplay does
    // nothing, so the base version has to be called by name.
    if (Products().empty()) return AbstractDragNDropGroupGameplayStoryboard::EndGameplay();
    for (const auto& product : Products()) product->SetWaiting(true);
    _wayArrow->SetActive(true);
    AbstractDragNDropGroupGameplayStoryboard::StartGameplay();
  }
  /// The step waits for the last product's reactions, not for the last drop.
  void EndGameplay() override {}
  // Settle hides the arrow after the last drop; this also covers a step that is left earlier.
  void ExitInner() override { _wayArrow->SetActive(false); }

  std::vector<Dragged> DragObjects() override {
    std::vector<Dragged> all;
    for (const auto& product : Products()) all.push_back(product->DragObject());
    return all;
  }
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() override { return Set().DragPlane(); }
  engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() override { return _dropTarget; }
  Events GetEvents(Dragged dragged) override {
    using Event = Gameplays::DragNDrop::DragNDropGameplayController::EventType;
    // The event is set up with a drag object only, so its product is looked up again. `dragged`
    // has to be one of those that DragObjects gave out. The handler keeps its own copy of the
    // reference.
    const engine::Ref<BreadingProduct> product =
        *std::ranges::find_if(Products(), [&](const auto& one) { return one->DragObject() == dragged; });
    return {{Event::StartDrag, {this, [this] { _sfxHandler->PlaySFX(Sound::BreadingSFXPlayer::Take); }}},
            {Event::Complete, {this, [this, product] { Settle(product); }}}};
  }

  /// From their first place on they glide sideways.
  void SoftenCameras() {
    for (const auto& camera : _followCameras) {
      // Only the sideways damping becomes 1; the other two axes keep their values. A camera
      // without a CameraFollow part is passed over.
      if (auto* body = camera->Get<engine::CameraFollow>()) body->SetDamping({1, body->Damping().y, body->Damping().z});
    }
  }
  // A dropped product is counted as carried, slides to the waypoint for half a second, and then
  // the plate reacts to it. OnReacted, at the end of that chain, decides whether the step is over.
  void Settle(const engine::Ref<BreadingProduct>& product) {
    product->SetWaiting(false);
    if (++_carriedProducts == Products().size()) _wayArrow->SetActive(false);
    product->DragObject()->SetDraggingState(false);
    product->Root()->SetParent(_dropTarget->GetDropWaypoint().Get());
    // The waypoint is already the parent, so local zero is the waypoint's own place.
    engine::Tween::MoveLocal(product->Root(), engine::vec3(0), 0.5f)
        .OnComplete({this, [this, product] {
                       _dropTarget->ReactProduct(product, {this, &Self::OnReacted});
                     }});
  }
  // With three products the first two calls leave the step running and the third ends it, through
  // the base version because the override here is empty.
  void OnReacted(engine::Ref<BreadingProduct> product) {
    _reactedProducts.push_back(product->DragObject());
    if (_reactedProducts.size() == Products().size()) AbstractDragNDropGroupGameplayStoryboard::EndGameplay();
  }

  Kitchen::VirtualCameras _followCameras;
  engine::Ref<engine::SceneObject> _followObject;
  engine::Ref<engine::SceneObject> _wayArrow;  // shows until the last product is carried over
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<BreadingParts::DragProducts::BreadingSetPlateTarget> _dropTarget;
  // Drops so far on this plate. It runs ahead of _reactedProducts, which grows only after the
  // slide and the reaction.
  std::size_t _carriedProducts = 0;
  std::vector<Dragged> _reactedProducts;
  // Cleared by the first entry and not set again, so it outlasts the reset of the tallies.
  bool _firstEnter = true;
};
REFLECT(ProcessDragGameplay, Kitchen::AbstractDragNDropGroupGameplayStoryboard, _hotProcessingHolder, _followCameras,
        _followObject, _wayArrow, _sfxHandler)

// Rolling.

namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::Roll {

// The cameras follow the last plate's bottom waypoint, the same place where BreadingRollGameplay
// begins its cues.
class BreadingRollStoryboard : public BreadingStep<SequenceStoryBoard> {
  REFLECTED(BreadingRollStoryboard)

  void EnterInner() override { FollowWith(_followCameras, Set().GetLastPlate()->PlateBottomWp()); }

  Kitchen::VirtualCameras _followCameras;
};
REFLECT(BreadingRollStoryboard, SequenceStoryBoard, _hotProcessingHolder, _followCameras)

class BreadingRollReaction : public BreadingStep<SimpleCinemaStoryBoard> {
  REFLECTED(BreadingRollReaction)
 public:
  void ShakeDragProducts(engine::Action<> onComplete) { Hub().BreadingRoll()->ShakeDragProducts(onComplete); }
  void PlayDustParticles(engine::Action<> onComplete) { Hub().BreadingRoll()->PlayDustParticles(onComplete); }
};
REFLECT(BreadingRollReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, ShakeDragProducts, PlayDustParticles)

}  // namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::Roll

// Turns traced finger distance into rolling: entry gives the products to BreadingRoll, progress
// updates drive it, and the cues run from the start to the end of the gameplay and are told when
// the finger goes down or up.
class BreadingRollGameplay : public BreadingStep<Kitchen::AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(BreadingRollGameplay)

  void EnterInner() override {
    AbstractTraceDistanceGameplayStoryboard::EnterInner();
    Hub().BreadingRoll()->Init(Products());
  }
  void StartGameplay() override {
    _cues->Begin(*Set().GetLastPlate()->PlateBottomWp());
    AbstractTraceDistanceGameplayStoryboard::StartGameplay();
  }
  void EndGameplay() override {
    // The cues and the roll are closed first, so both are done by the time the base version ends
    // the gameplay.
    _cues->End();
    Hub().BreadingRoll()->FinishGameplay();
    AbstractTraceDistanceGameplayStoryboard::EndGameplay();
  }
  engine::Ref<engine::SceneObject> TipWp() override { return nullptr; }
  void InputStarted() override { _cues->FingerDown(); }
  void InputEnded() override { _cues->FingerUp(); }
  void ProgressUpdated(float progress) override {
    Hub().BreadingRoll()->HandleGameplayProgress(progress);
    Hub().BreadingRoll()->Movement();
  }

  engine::Ref<StirringCues> _cues;
};
REFLECT(BreadingRollGameplay, Kitchen::AbstractTraceDistanceGameplayStoryboard, _hotProcessingHolder, _cues)

// Shaking off.

namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::ShakeOff {

/// One pass for each product. A pass first sends the product before it out, so the last one is left to BreadingEnd.
class BreadingShakeOffStoryboard : public BreadingStep<Storyboards::AbstractDynamicQueueStoryBoard> {
  REFLECTED(BreadingShakeOffStoryboard)
 public:
  /// Turns to the next product.
  void Refresh() {
    // The counter moves on as the product is handed over. With two products the calls give index
    // 0, then 1, and a third call does nothing.
    if (_processedProducts < Products().size()) Hub().BreadingShakeOff()->SetProduct(Products()[_processedProducts++]);
  }

 private:
  void EnterInner() override {
    _followTarget->SetPosition(Hub().BreadingShakeOff()->GetProductPivot());
    FollowWith(_followCameras, _followTarget);
  }
  // True as soon as Refresh has handed over the last product, not once that product has been
  // shaken.
  bool IsCompleted() const override { return _processedProducts == Products().size(); }

  Kitchen::VirtualCameras _followCameras;
  engine::Ref<engine::SceneObject> _followTarget;

  std::size_t _processedProducts = 0;
};
REFLECT(BreadingShakeOffStoryboard, Storyboards::AbstractDynamicQueueStoryBoard, _hotProcessingHolder, _followCameras,
        _followTarget, Refresh)

class BreadingShakeMoveOutReaction : public BreadingStep<SimpleCinemaStoryBoard> {
  REFLECTED(BreadingShakeMoveOutReaction)
 public:
  void MoveProductOut(engine::Action<> onComplete) {
    // The point is put at the product's pivot before the cameras turn to it, so they start out
    // looking at the product. MoveOut then gets the same point.
    _lookAtPoint->SetPosition(Hub().BreadingShakeOff()->GetProductPivot());
    for (const auto& camera : _lookCameras) camera->SetLookAt(_lookAtPoint.Get());
    Hub().BreadingShakeOff()->MoveOut(_lookAtPoint, std::move(onComplete));
  }

 private:
  Kitchen::VirtualCameras _lookCameras;
  engine::Ref<engine::SceneObject> _lookAtPoint;
};
REFLECT(BreadingShakeMoveOutReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, _lookCameras, _lookAtPoint,
        MoveProductOut)

}  // namespace Kitchen::Burgers::StoryBoards::HotProcessing::Breading::ShakeOff

// The step keeps no product of its own but asks BreadingShakeOff for the current one, so
// BreadingShakeOffStoryboard::Refresh has to have chosen one before.
class BreadingShakeOffGameplay : public BreadingStep<Kitchen::AbstractTapGameplayStoryboard> {
  REFLECTED(BreadingShakeOffGameplay)
 public:
  /// The hand comes for the product, and goes along with it until a shot lets it leave.
  void TakeProduct() {
    // The hand is off while it changes parents, and a hand still on from the product before goes
    // through a fresh switch-on.
    _hand->SetActive(false);
    _hand->SetParent(Product().Skin()->Owner(), false);
    _hand->SetActive(true);
  }
  void ShowProduct(engine::Action<> onComplete) { Hub().BreadingShakeOff()->MoveIn(std::move(onComplete)); }
  void ShowServingPlate() { Hub().BreadingShakeOff()->ShowServingPlate({}); }

 private:
  InputManager::InputItems Items() override { return {Product().InputItem()}; }
  void StartGameplay() override {
    Product().SetWaiting(true);
    AbstractTapGameplayStoryboard::StartGameplay();
  }
  // The product is asked for anew, so this has to run before Refresh turns to the next one.
  // Otherwise the flag would be cleared on the wrong product and stay on for this one.
  void ExitInner() override { Product().SetWaiting(false); }
  BreadingProduct& Product() const { return *Hub().BreadingShakeOff()->Product(); }

  engine::Ref<engine::SceneObject> _hand;
};
REFLECT(BreadingShakeOffGameplay, Kitchen::AbstractTapGameplayStoryboard, _hotProcessingHolder, _hand, TakeProduct,
        ShowProduct, ShowServingPlate)

class BreadingShakeOffReaction : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  REFLECTED(BreadingShakeOffReaction)
 public:
  void ShakeOff(engine::Action<> onComplete) { Hub().BreadingShakeOff()->Shake(std::move(onComplete)); }
};
REFLECT(BreadingShakeOffReaction, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, ShakeOff)

class BreadingEnd : public BreadingStep<Kitchen::SimpleCinemaStoryBoard> {
  REFLECTED(BreadingEnd)
 public:
  // No look point and no callback are given: the cameras stay with the serving plate that
  // EnterInner has them follow, and nothing waits for the product to be gone.
  void MoveBreadingProductOut() { Hub().BreadingShakeOff()->MoveOut(nullptr, {}); }

 private:
  void EnterInner() override { FollowWith(_followCameras, Set().ServingPlateWP()); }

  Kitchen::VirtualCameras _followCameras;
};
REFLECT(BreadingEnd, Kitchen::SimpleCinemaStoryBoard, _hotProcessingHolder, _followCameras, MoveBreadingProductOut)
