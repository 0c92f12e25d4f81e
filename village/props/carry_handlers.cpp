/*
 * Answers a prop's drag events with tweens. The visible part rises and sinks in local space, apart
 * from the prop, while a returning prop flies home as a whole and then reports its arrival on the
 * bus.
 */
#include "village/props/carry_handlers.h"

#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Village {

REFLECT(LiftingEventHandler, AbstractEventHandler, _visual, _dragHeight)
REFLECT(VisualDragEventHandler, LiftingEventHandler)
REFLECT(VisualDragToTargetEventHandler, LiftingEventHandler)
REFLECT(ReturningEventHandler, AbstractEventHandler)
REFLECT(VillageDragToTargetItemEventHandler, ReturningEventHandler, _meshRenderer)

void LiftingEventHandler::LiftTo(float height) {
  // A drag can end before the half second of lifting is over; without this the old lift would work
  // against the new movement.
  engine::Tweens::Kill(_visual.Get());
  engine::Tween::MoveLocalY(_visual, height, kLiftSeconds);
}

void VisualDragToTargetEventHandler::DragInteractionHandler(AbstractTarget& target) {
  target.Interact(_interactableObject->EventBus(), *_visual);
}

void VisualDragToTargetEventHandler::GoToOriginPosStartHandler() {
  engine::Tweens::Kill(_visual.Get());
  // Resets all three axes and not just the height, so the visible part ends exactly at the prop's
  // own origin.
  engine::Tween::MoveLocal(_visual, engine::vec3(0), kLiftSeconds);
}

void ReturningEventHandler::GoToOriginPosStartHandler() {
  // Raised at the end of the flight, not at its start: DragObjectSwitcherEventHandler waits for it
  // to switch the collider on again.
  const auto arrived = [this] { _interactableObject->Raise(&IGoToOriginPosHandler::GoToOriginPosFinishHandler); };
  engine::Tween::MoveLocal(Owner(), _originPos, 0.25f).OnComplete({this, arrived});
}

void VillageDragToTargetItemEventHandler::HoverHandler(AbstractTarget& target) {
  _meshRenderer->OwnMaterial().SetColor(engine::Color{1, 0, 1, 1});
  ReturningEventHandler::HoverHandler(target);
}

void VillageDragToTargetItemEventHandler::HoverOverEventHandler(AbstractTarget& target) {
  _meshRenderer->OwnMaterial().SetColor(engine::Color{0, 1, 0, 1});
  ReturningEventHandler::HoverOverEventHandler(target);
}

}  // namespace Village
