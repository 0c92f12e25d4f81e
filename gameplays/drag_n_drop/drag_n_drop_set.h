#pragma once

#include "engine/physics/collider.h"
#include "gameplays/drag_n_drop/drag_n_drop_gameplay_controller.h"

namespace Gameplays::DragNDrop {

/// One thing to carry, the surface that it slides over, and its place.
class DragNDropSet : public engine::Tracked, public std::enable_shared_from_this<DragNDropSet> {
 public:
  using EventType = DragNDropGameplayController::EventType;

  DragNDropSet(DragPlane* dragPlane, DropTarget* dropTarget, DragObject* dragObject,
               DragNDropGameplayController::Actions actions, engine::Action<DragNDropSet*> completeSetCallback,
               engine::Injected<TutorialController3D> tutorialController);

  // Each with what the finger is over on that moment's layer, which may be nothing.
  void TouchStart(const engine::Hit& hit);
  void TouchProgress(const engine::Hit& hit, float seconds);
  void TouchEnd(const engine::Hit& hit);
  /// Works once.
  void Complete();

  DragObject* Object() const { return _dragObject.Get(); }
  DropTarget* Target() const { return _dropTarget.Get(); }

 private:
  void OnObjectClick(InputManager::IInputItem*) { Complete(); }
  void Invoke(EventType event) const;

  engine::Ref<DragPlane> _dragPlane;
  engine::Ref<DropTarget> _dropTarget;
  engine::Ref<DragObject> _dragObject;
  DragNDropGameplayController::Actions _actions;
  engine::Action<DragNDropSet*> _completeSetCallback;
  engine::Injected<TutorialController3D> _tutorialController;

  bool _isDragging = false;
  bool _isCompleted = false;
  engine::vec3 _targetPosition{0};  // where the finger last was on its own plane
};

}  // namespace Gameplays::DragNDrop
