/*
 * Keeps a collider on while at least one activator is listed, and moves the dragged object. Init
 * and Completed add and remove activators, and RefreshCollider works out the collider's state from
 * what is left. The flight back overrides that state for a while and restores it through the same
 * method.
 */
#include "gameplays/drag_n_drop/drag_object.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace Gameplays::DragNDrop {

REFLECT(BaseDragObject, Component, Collider)
REFLECT(DragPlane, BaseDragObject)
REFLECT(DropTarget, BaseDragObject)
REFLECT(DragObject, BaseDragObject, _animator, _transform)

void BaseDragObject::FindCollider() {
  if (!Collider) Collider = Get<engine::Collider>();
}

void BaseDragObject::Init(const engine::Tracked* activator) {
  SetColliderState(true, activator);
  InitInner();
}

void BaseDragObject::Completed(const engine::Tracked* activator) {
  SetColliderState(false, activator);
  CompletedInner();
}

void BaseDragObject::SetColliderState(bool state, const engine::Tracked* activator) {
  // Removing first keeps each activator listed once, however often it is switched on, so one
  // removal is enough.
  std::erase(_activators, activator->GetLife());
  if (state) _activators.push_back(activator->GetLife());
  RefreshCollider();
}

void BaseDragObject::RefreshCollider() {
  FindCollider();  // its object may not have been switched on yet
  Collider->SetEnabled(!_activators.empty());
}

bool BaseDragObject::Validate(const engine::Collider* collider) const {
  // The null check keeps a cast that hit nothing from matching a Collider that is itself unset.
  return collider && Collider == collider;
}

void DragObject::InitInner() {
  // ReturnToStart flies back to this place, taken at Init, and not to where the latest drag began.
  _startPosition = Owner()->Position();
}

void DragObject::CompletedInner() {
  _wayBack.Kill();  // the station moves it from here on
  OnTargetPlace();
}

void DragObject::MoveTowards(const engine::vec3& point, float seconds) {
  const engine::vec3 way = point - Owner()->Position();
  const float length = glm::length(way), reach = MoveSpeed * seconds;
  // In 0.02 s it reaches 0.06 m, so a point 0.3 m away brings it a fifth of the way. The first
  // case also covers a length of zero, which would otherwise be divided by.
  Owner()->SetPosition(length <= reach ? point : Owner()->Position() + way * (reach / length));
}

void DragObject::ReturnToStart() {
  constexpr float kSecondsBack = 0.4f;
  Collider->SetEnabled(false);
  SetDraggingState(false);
  // The end refreshes the collider instead of enabling it, so it stays off if no activator is left
  // by then.
  _wayBack = engine::Tween::Move(Owner(), _startPosition, kSecondsBack)
                 .SetEase(engine::Ease::InOutSine)
                 .OnEnd({this, [this] { RefreshCollider(); }});
}

void DragObject::SetDraggingState(bool dragging) {
  static const engine::AnimatorParameter BDragInProgress = "b_dragInProgress";
  if (_animator) _animator->SetBool(BDragInProgress, dragging);
}

}  // namespace Gameplays::DragNDrop
