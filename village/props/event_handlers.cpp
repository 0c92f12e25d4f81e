/*
 * Small reactions to prop events: two handlers switch a collider, and two move the prop as drag
 * positions come in. The restricted drag clamps the position and passes it to the free one, which
 * moves the object and raises PositionChange.
 */
#include "village/props/event_handlers.h"

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace Village {

REFLECT(ButtonStatusChangeHandler, AbstractEventHandler, _collider)
REFLECT(DragObjectSwitcherEventHandler, AbstractEventHandler, _collider)
REFLECT(SimpleDragEventHandler, AbstractEventHandler)
REFLECT(RestrictedDragEventHandler, SimpleDragEventHandler, _movementZone)

void ButtonStatusChangeHandler::SetActive() {
  _collider->SetEnabled(true);
}

void ButtonStatusChangeHandler::SetInactive() {
  _collider->SetEnabled(false);
}

void DragObjectSwitcherEventHandler::DragInteractionHandler(AbstractTarget&) {
  // After a drop on a target the collider stays off; in this class only the end of a flight home
  // switches it on.
  _collider->SetEnabled(false);
}

void DragObjectSwitcherEventHandler::GoToOriginPosStartHandler() {
  _collider->SetEnabled(false);
}

void DragObjectSwitcherEventHandler::GoToOriginPosFinishHandler() {
  _collider->SetEnabled(true);
}

void SimpleDragEventHandler::OnDrag(const engine::vec3& newPos) {
  Owner()->SetPosition(newPos);
  // Raised after the move, so a listener that reads the object's position finds the new one.
  _interactableObject->Raise(&IPositionChangeHandler::PositionChange, newPos);
}

void RestrictedDragEventHandler::OnDrag(const engine::vec3& newPos) {
  const engine::Bounds zone = _movementZone->GetBounds();
  // Half the size reaches from the centre to a side: a zone 4 wide around x = 10 keeps x between 8
  // and 12.
  const engine::vec3 extents = zone.Size() / 2.0f;
  SimpleDragEventHandler::OnDrag(glm::clamp(newPos, zone.Center() - extents, zone.Center() + extents));
}

}  // namespace Village
