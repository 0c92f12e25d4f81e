/*
 * Runs one carry from the first touch to the drop. TouchStart takes hold if the finger hit this
 * set's object, TouchProgress pulls the object along, and TouchEnd either completes the set or
 * sends the object back. _isDragging makes a set whose object wasn't taken ignore the later steps.
 * A tap and the controller's Skip reach Complete without any drag.
 */
#include "gameplays/drag_n_drop/drag_n_drop_set.h"

#include "gameplays/tutorial/tutorial_controller_3d.h"

namespace Gameplays::DragNDrop {

DragNDropSet::DragNDropSet(DragPlane* dragPlane, DropTarget* dropTarget, DragObject* dragObject,
                           DragNDropGameplayController::Actions actions,
                           engine::Action<DragNDropSet*> completeSetCallback,
                           engine::Injected<TutorialController3D> tutorialController)
    : _dragPlane(dragPlane),
      _dropTarget(dropTarget),
      _dragObject(dragObject),
      _actions(std::move(actions)),
      _completeSetCallback(std::move(completeSetCallback)),
      _tutorialController(tutorialController) {
  // Init lists this set as an activator, which switches the collider on. A plane or target shared
  // by several sets stays on until the last of them completes.
  _dragPlane->Init(this);
  _dropTarget->Init(this);
  _dragObject->Init(this);
  _dragObject->OnClick += engine::Action{this, &DragNDropSet::OnObjectClick};
}

void DragNDropSet::TouchStart(const engine::Hit& hit) {
  if (!_dragObject->Validate(hit.collider.Get())) return;
  _tutorialController->Interrupt();
  Invoke(EventType::StartDrag);
  _isDragging = true;
  // Until the finger hits the plane, the goal is the object's own position, so it stays put.
  _targetPosition = _dragObject->Owner()->Position();
  _dragObject->SetDraggingState(true);
}

void DragNDropSet::TouchProgress(const engine::Hit& hit, float seconds) {
  if (!_isDragging || !hit) return;
  _tutorialController->Interrupt();
  // Over another set's plane the last point remains the goal, and the object keeps moving towards
  // it.
  if (_dragPlane->Validate(hit.collider.Get())) _targetPosition = hit.point;
  _dragObject->MoveTowards(_targetPosition, seconds);
}

void DragNDropSet::TouchEnd(const engine::Hit& hit) {
  if (!std::exchange(_isDragging, false)) return;
  Invoke(EventType::EndDrag);
  if (_dropTarget->Validate(hit.collider.Get())) {
    Complete();
  } else if (!_isCompleted) {
    // The EndDrag action may itself have completed the set, and then the object must not fly back.
    _dragObject->ReturnToStart();
  }
}

void DragNDropSet::Complete() {
  // The flag is set before any action runs, so an action that calls Complete again returns here.
  if (std::exchange(_isCompleted, true)) return;
  const std::shared_ptr<DragNDropSet> alive = shared_from_this();  // the controller lets go of it below
  _isDragging = false;
  _tutorialController->Interrupt();
  _tutorialController->Forget(*_dragObject->Owner());
  Invoke(EventType::Complete);
  _dragPlane->Completed(this);
  _dropTarget->Completed(this);
  _dragObject->Completed(this);
  _dragObject->OnClick -= engine::Action{this, &DragNDropSet::OnObjectClick};
  _completeSetCallback(this);
}

void DragNDropSet::Invoke(EventType event) const {
  if (const auto action = _actions.find(event); action != _actions.end()) action->second();
}

}  // namespace Gameplays::DragNDrop
