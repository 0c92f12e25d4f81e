/*
 * Gives access to the controllers of the kitchen's mini-games through the IGameplaysHolder
 * interface. Each getter hands back the matching private reference and does nothing else: it
 * creates, starts and checks no game. A caller can therefore work against the interface, but gets
 * an empty reference wherever the field is empty.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/core/holders/i_gameplays_holder.h"

namespace Kitchen {

class GameplaysHolder : public engine::Component, public IGameplaysHolder {
  REFLECTED(GameplaysHolder)
 public:
  // The getters are const, yet the controller behind a returned reference can still be changed and
  // started.
  engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> TapGameplay() const override { return _tapGameplay; }
  engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> HoldGameplay() const override { return _holdGameplay; }
  engine::Ref<Gameplays::Swipe::SwipeGameplayController> SwipeGameplay() const override { return _swipeGameplay; }
  engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> DragNDropGameplay() const override {
    return _dragNDropGameplay;
  }
  engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> TraceDistanceGameplay() const override {
    return _traceDistanceGameplay;
  }
  engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> DragDistanceGameplay() const override {
    return _dragDistanceGameplay;
  }
  // Named after the place, not the game: the fridge uses the collecting game with a list, and the
  // rack below the one with groups.
  engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> FridgeCollecting() const override {
    return _fridgeCollecting;
  }
  engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> RackCollecting() const override {
    return _rackCollecting;
  }
  engine::Ref<Gameplays::Peeling::PeelingGameplayController> PeelingGameplay() const override {
    return _peelingGameplay;
  }
  // The controller comes as it is; its Init has to make a product before the game is started, or
  // the game ends with nothing cut.
  engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> CuttingPiecesGameplay() const override {
    return _cuttingPiecesGameplay;
  }
  engine::Ref<Gameplays::Washing::WashingGameplayController> WashingGameplay() const override {
    return _washingGameplay;
  }
  engine::Ref<Gameplays::Painting::PaintingGameplayController> PaintingGameplay() const override {
    return _paintingGameplay;
  }

 private:
  // One reference for each getter above. They are empty until set from outside, as the class
  // itself doesn't assign them.
  engine::Ref<Gameplays::SimpleTap::SimpleTapGameplayController> _tapGameplay;
  engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> _holdGameplay;
  engine::Ref<Gameplays::Swipe::SwipeGameplayController> _swipeGameplay;
  engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> _dragNDropGameplay;
  engine::Ref<Gameplays::TraceDistance::TraceDistanceGameplayController> _traceDistanceGameplay;
  engine::Ref<Gameplays::DragDistance::DragDistanceGameplayController> _dragDistanceGameplay;
  engine::Ref<Gameplays::CollectingWithList::CollectingWithListGameplayController> _fridgeCollecting;
  engine::Ref<Gameplays::CollectingFromGroups::CollectingFromGroupsGameplayController> _rackCollecting;
  engine::Ref<Gameplays::Peeling::PeelingGameplayController> _peelingGameplay;
  engine::Ref<Gameplays::CuttingPieces::CuttingPiecesGameplayController> _cuttingPiecesGameplay;
  engine::Ref<Gameplays::Washing::WashingGameplayController> _washingGameplay;
  engine::Ref<Gameplays::Painting::PaintingGameplayController> _paintingGameplay;
};

}  // namespace Kitchen
