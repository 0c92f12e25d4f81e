#pragma once

#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

namespace Kitchen {

/// What the steps of the drag-and-drop mini-game share.
class BaseDragNDropGameplayStoryboard
    : public AbstractGameplayStoryboard<Gameplays::DragNDrop::DragNDropGameplayController> {
 protected:
  virtual engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() = 0;

  engine::Ref<Gameplays::DragNDrop::DragNDropGameplayController> GameplayController() const override {
    return _gameplaysHolder->DragNDropGameplay();
  }
};

/// The child carries one thing to its place.
class AbstractDragNDropGameplayStoryboard : public BaseDragNDropGameplayStoryboard {
  REFLECTED(AbstractDragNDropGameplayStoryboard)
 protected:
  virtual engine::Ref<Gameplays::DragNDrop::DragObject> DragObject() = 0;

  void StartGameplay() override;
};

/// The child carries several things to one place, in any order.
class AbstractDragNDropGroupGameplayStoryboard : public BaseDragNDropGameplayStoryboard {
  REFLECTED(AbstractDragNDropGroupGameplayStoryboard)
 protected:
  using Events = Gameplays::DragNDrop::DragNDropGameplayController::Actions;

  virtual std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> DragObjects() = 0;
  /// What happens when this one is picked up, let go, and in its place.
  virtual Events GetEvents([[maybe_unused]] engine::Ref<Gameplays::DragNDrop::DragObject> dragObject) { return {}; }

  void StartGameplay() override;
  void EndGameplay() override;
};

}  // namespace Kitchen
