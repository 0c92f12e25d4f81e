// The steps at the mincer, from the board that brings the meat to the plate that takes it away.

#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/drag_n_drop_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;
using engine::Ref;
using engine::SceneObject;

namespace MincedMeat {

/// The thing wiggles, and the mascot points at it from the left.
static Gameplays::Common::GameplayTutorialSettings HintsAt(Ref<SceneObject> thing, Ref<SceneObject> mascotWp) {
  return {Gameplays::ShakeTutorialLayerSettings({thing}, 1),
          Gameplays::MaskotTutorialLayerSettings(mascotWp, Gameplays::MaskotTutorialLayerAction::ShowToRight)};
}

/// The board with the sliced meat leaves the table: the mincer's own board stands in for it.
class DeckAwayCinema : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(DeckAwayCinema)
 public:
  void PlayDeckAwayAnimation(Action<> callback) {
    const auto layOn = [this](Ref<SceneObject> board) {
      if (_previewProduct) _previewProduct->Owner()->SetParent(board.Get());
    };
    const auto hide = [this] {
      if (_previewProduct) _previewProduct->Owner()->SetActive(false);
    };
    _coldProcessingHolder->Mincer()->PlayDeckAwayAnimation({this, layOn}, {this, hide}, callback);
  }

 protected:
  void EnterInner() override {
    const Ref<Cold::ITableDeck> deck = _coldProcessingHolder->Deck();
    deck->SetState(false);
    _previewProduct =
        _productsFactory->CreateDeckPreviewProduct(_coldProcessingHolder->CurrentProductId(), deck->DeckWp().Get());
  }

 private:
  Injected<ProductsFactory> _productsFactory;

  Ref<Cold::DeckPreviewProduct> _previewProduct;
};
REFLECT(DeckAwayCinema, SimpleCinemaStoryBoard, _coldProcessingHolder, _productsFactory, PlayDeckAwayAnimation)

/// The board arrives at the mincer.
class StartCinema : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(StartCinema)
 public:
  void PlayDeckNotAwayAnimation() { _coldProcessingHolder->Mincer()->PlayDeckNotAwayAnimation(); }
};
REFLECT(StartCinema, SimpleCinemaStoryBoard, _coldProcessingHolder, PlayDeckNotAwayAnimation)

/// A look at the mincer.
class PickMincer : public SimpleCinemaStoryBoard {
  REFLECTED(PickMincer)
};
REFLECT(PickMincer, SimpleCinemaStoryBoard)

/// The child presses the button. The step is over when the plate comes.
class SwitchOnMincer : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(SwitchOnMincer)
 public:
  /// Does nothing: this step has no mascot.
  void HideMascot() {}

 protected:
  InputManager::InputItems Items() override { return {_coldProcessingHolder->Mincer()->MincerButtonInputItem()}; }
  void StartGameplay() override {
    AbstractTapGameplayStoryboard::StartGameplay();
    _coldProcessingHolder->Mincer()->WaitForSwitchOn();
  }
  void EndGameplay() override {
    _coldProcessingHolder->Mincer()->SwitchOn({this, [this] { AbstractTapGameplayStoryboard::EndGameplay(); }});
  }
};
REFLECT(SwitchOnMincer, AbstractTapGameplayStoryboard, _coldProcessingHolder, HideMascot)

/// One pass for each piece on the board.
class MincingMeatDragAndDropSet : public ColdStep<AbstractDynamicQueueStoryBoard> {
  REFLECTED(MincingMeatDragAndDropSet)
 public:
  void PlayEnterAnimation(Action<> callback) { _coldProcessingHolder->Mincer()->MincerDragNDrop()->Show(callback); }

 protected:
  bool IsCompleted() const override { return _coldProcessingHolder->Mincer()->MincerDragNDrop()->Completed(); }
};
REFLECT(MincingMeatDragAndDropSet, AbstractDynamicQueueStoryBoard, _coldProcessingHolder, PlayEnterAnimation)

/// The child carries the next piece to the mouth.
class MincingMeatDragAndDrop : public ColdStep<AbstractDragNDropGameplayStoryboard> {
  REFLECTED(MincingMeatDragAndDrop)
 protected:
  void EnterInner() override { _dragObject = Board()->DragObject(); }
  Ref<Gameplays::DragNDrop::DragPlane> DragPlane() override { return Board()->DragPlane(); }
  Ref<Gameplays::DragNDrop::DropTarget> DropTarget() override { return Board()->DropTarget(); }
  Ref<Gameplays::DragNDrop::DragObject> DragObject() override { return _dragObject; }
  TutorialSettings GetTutorialSettings() override {
    if (!_dragObject) return std::nullopt;
    return HintsAt(_dragObject->Owner(), _coldProcessingHolder->Mincer()->MascotMincingWp());
  }

 private:
  Ref<Cold::IMincerDragNDrop> Board() const { return _coldProcessingHolder->Mincer()->MincerDragNDrop(); }

  Ref<Gameplays::DragNDrop::DragObject> _dragObject;
};
REFLECT(MincingMeatDragAndDrop, AbstractDragNDropGameplayStoryboard, _coldProcessingHolder)

/// What follows a piece that was dropped in, and the last one of all.
class MincingMeat : public ColdStep<SequenceStoryBoard> {
  REFLECTED(MincingMeat)
 public:
  void PlayMincingMeatAnimation() {
    _coldProcessingHolder->Mincer()->PlayMincingMeatAnimation(
        _gameplaysHolder->DragNDropGameplay()->LastCompletedDragObjectTransform());
  }
  void DisposeSplines() { _coldProcessingHolder->Mincer()->DisposeSplines(); }
  void HideDeckAnimation(Action<> callback) { _coldProcessingHolder->Mincer()->MincerDragNDrop()->Hide(callback); }

 private:
  Injected<IGameplaysHolder> _gameplaysHolder;
};
REFLECT(MincingMeat, SequenceStoryBoard, _coldProcessingHolder, _gameplaysHolder, PlayMincingMeatAnimation,
        DisposeSplines, HideDeckAnimation)

/// The child taps the full plate, and it leaves for the table.
class PickPlate : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickPlate)
 public:
  /// Does nothing: the mascot comes with the hints.
  void ShowMascot() {}

 protected:
  InputManager::InputItems Items() override { return {_coldProcessingHolder->Mincer()->PlateInputItem()}; }
  TutorialSettings GetTutorialSettings() override {
    const Ref<Cold::IMincer> mincer = _coldProcessingHolder->Mincer();
    return HintsAt(mincer->PlateTutorialObject(), mincer->MascotPlateWp());
  }
  void EndGameplay() override {
    _coldProcessingHolder->Mincer()->PickPlateAnimation({this, [this] { Exit(); }});
  }
  void ExitInner() override {
    _coldProcessingHolder->Deck()->SetState(true);
    _coldProcessingHolder->Mincer()->Dispose();
  }
};
REFLECT(PickPlate, AbstractTapGameplayStoryboard, _coldProcessingHolder, ShowMascot)

}  // namespace MincedMeat

/// A hand feeds the mincer, and the plate fills at once.
class SinemaMincingMeat : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(SinemaMincingMeat)
 public:
  void Grab(Action<> callback) { Hand()->Grab(callback); }
  void MoveToMincer(Action<> callback) { Hand()->MoveToMincer(callback); }
  void PutMeatInMincer(Action<> callback) {
    _coldProcessingHolder->Mincer()->CinemaPlayMincingMeatAnimation(Hand()->Meat(), Hand()->MeatRoot(), callback);
    Hand()->HideHand();
  }
  void MoveToMincerAndPutMeatInMincer(Action<> callback) {
    MoveToMincer({this, [this, callback] { PutMeatInMincer(callback); }});
  }
  void Mince(Action<> callback) { _coldProcessingHolder->Mincer()->ForceShowMeatInPlate(callback); }

 protected:
  void EnterInner() override {
    for (const auto& camera : _followCameras) camera->SetFollow(Hand()->FocusPoint().Get());
  }
  void ExitInner() override {
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {BaseSwitcher::AtNextStep(), {this, [this] { Hand()->Dispose(); }}});
  }

 private:
  Ref<Cold::ICinemaMincer> Hand() const { return _coldProcessingHolder->CinemaMincer(); }

  std::vector<Ref<engine::VirtualCamera>> _followCameras;
};
REFLECT(SinemaMincingMeat, SimpleCinemaStoryBoard, _coldProcessingHolder, _followCameras, Grab, MoveToMincer,
        PutMeatInMincer, MoveToMincerAndPutMeatInMincer, Mince)

}  // namespace Kitchen::Storyboards::ColdProcessing
