/*
 * Turns touches into prop events in stages that are linked by the prop's bus. Touch callbacks
 * become press, up, release and click; a press that is held long enough becomes a drag start, and
 * its release a drag end. In between, the finger's place on the ground goes out as OnDrag in each
 * frame. The target variant also searches below the prop, and at the end of the drag raises either
 * a drop or the way home.
 */
#include "village/props/event_providers.h"

#include <ranges>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/physics/physics.h"
#include "engine/toolkit2d/ui_item.h"
#include "engine/toolkit2d/ui_touches.h"

namespace Village {

REFLECT(ClickEventProvider, UI::AbstractToucheObject, _interactableObject)
REFLECT(PressReleaseEventProvider, UI::AbstractToucheObject, _interactableObject)
REFLECT(DragEventProvider, AbstractEventProvider)
REFLECT(VillageDragEventProvider, AbstractEventProvider, _camera)
REFLECT(VillageDragToTargetEventProvider, VillageDragEventProvider)

// The touch's own times, so that a slow frame doesn't make a tap long.
void ClickEventProvider::Presed() {
  _pressTime = _uiItem->HeldTouch().beganAt;
}

void ClickEventProvider::Action() {
  // With the limit of 0.2 seconds, a touch that began at 10.00 is a click at 10.15 but not at
  // 10.30.
  if (_uiItem->HeldTouch().time - _pressTime <= _clickTime) _interactableObject->Raise(&IClickHandler::Click);
}

void PressReleaseEventProvider::OnEnable() {
  AbstractToucheObject::OnEnable();
  _uiItem->OnUp += engine::Action{this, &PressReleaseEventProvider::Up};
}

void PressReleaseEventProvider::OnDisable() {
  // The touch item may already be gone when the component is disabled.
  if (_uiItem) _uiItem->OnUp -= engine::Action{this, &PressReleaseEventProvider::Up};
  AbstractToucheObject::OnDisable();
  Released();  // it wouldn't hear the finger lift, and the camera would stay pressed
}

void PressReleaseEventProvider::Presed() {
  _pressRaised = true;
  _interactableObject->Raise(&IPressHandler::Press);
}

void PressReleaseEventProvider::Released() {
  // The flag is cleared before the event goes out, so a handler that disables this component in
  // response doesn't cause a second release.
  if (std::exchange(_pressRaised, false) && _interactableObject) _interactableObject->Raise(&IReleaseHandler::Release);
}

void DragEventProvider::Press() {
  // Drops a wait left from an earlier press, so that two of them can't run side by side.
  _waiting.Stop();
  _waiting = engine::Routines::Start(this, WaitForPressToDrag());
}

engine::Routine DragEventProvider::WaitForPressToDrag() {
  // A finger that lifts after 0.1 seconds stops the routine during this wait, so a tap starts no
  // drag.
  co_await engine::Wait::Seconds(PressToDragTime);
  // Set before the event, so that a release raised while handlers answer it still ends the drag.
  _startDragEventRaised = true;
  _interactableObject->Raise(&IStartDragHandler::StartDragHandler);
}

void DragEventProvider::Release() {
  _waiting.Stop();
  if (std::exchange(_startDragEventRaised, false) && _interactableObject) {
    _interactableObject->Raise(&IEndDragHandler::EndDragHandler);
  }
}

void DragEventProvider::OnDisable() {
  Release();
  AbstractEventProvider::OnDisable();
}

std::optional<engine::vec2> VillageDragEventProvider::InputPos() const {
  const engine::UiItem* held = engine::UiTouches::Current().PressedItem();
  return held ? std::optional(held->HeldTouch().position) : std::nullopt;
}

engine::vec3 VillageDragEventProvider::GetNewPos() const {
  if (const std::optional<engine::vec2> finger = InputPos()) {
    const std::vector<engine::Hit> hits = engine::Physics::RaycastAll(_camera->ScreenRay(*finger));
    for (const engine::Hit& hit : hits | std::views::take(MostHits())) {
      // Things without the ground tag are passed over but still count towards MostHits.
      if (hit.collider->Owner()->Tag() == GroundTag) return hit.point;
    }
  }
  // Without a finger or ground the prop's own position is the answer, so OnDrag still goes out but
  // leaves it in place.
  return Owner()->Position();
}

void VillageDragEventProvider::OnUpdate() {
  if (_isDragged) _interactableObject->Raise(&::Common::Drag::IDragHandler::OnDrag, GetNewPos());
}

void VillageDragEventProvider::OnDisable() {
  _isDragged = false;  // it may not hear the end any more
  AbstractEventProvider::OnDisable();
}

void VillageDragToTargetEventProvider::EndDragHandler() {
  // Clears the drag flag first, so that OnUpdate searches for no further targets after the drop.
  VillageDragEventProvider::EndDragHandler();
  // The target found by the latest search decides; there is no new search at the moment of the
  // drop.
  if (_previousTarget) {
    _interactableObject->Raise(&IDragInteractionHandler::DragInteractionHandler, *_previousTarget);
  } else {
    _interactableObject->Raise(&IGoToOriginPosHandler::GoToOriginPosStartHandler);
  }
}

AbstractTarget* VillageDragToTargetEventProvider::FindNewTargetBelow() const {
  // Starts 5 units above the prop, so for a prop at height 1 the ray begins at 6 and also meets
  // targets whose top is higher than the prop's position.
  const engine::Ray down{Owner()->Position() + engine::kUp * 5.0f, -engine::kUp};
  const std::vector<engine::Hit> hits = engine::Physics::RaycastAll(down);
  for (const engine::Hit& hit : hits | std::views::take(MostHits())) {
    if (AbstractTarget* target = hit.collider->Get<AbstractTarget>()) return target;
  }
  return nullptr;
}

void VillageDragToTargetEventProvider::FindTargetBelow() {
  AbstractTarget* target = FindNewTargetBelow();
  AbstractTarget* previous = _previousTarget.Get();
  _previousTarget = target;
  // Staying over the same target raises nothing, so the hover is told on arrival and not in each
  // frame.
  if (target && target != previous) _interactableObject->Raise(&IHoverEventHandler::HoverHandler, *target);
  if (!target && previous) _interactableObject->Raise(&IHoverEventHandler::HoverOverEventHandler, *previous);
}

void VillageDragToTargetEventProvider::OnUpdate() {
  // This raises OnDrag, on which a drag handler moves the prop, so the search below starts from
  // the new place.
  VillageDragEventProvider::OnUpdate();
  if (IsDragged()) FindTargetBelow();
}

}  // namespace Village
