#pragma once

#include "village/props/interactable_object.h"

// Handlers that any prop may carry.

namespace Village {

/// An inactive prop takes no touches.
class ButtonStatusChangeHandler : public AbstractEventHandler, public IStatusChangeHandler {
  REFLECTED(ButtonStatusChangeHandler)
 public:
  void SetActive() override;
  void SetInactive() override;

 private:
  engine::Ref<engine::Collider> _collider;
};

/// A dropped prop takes no touches until it is back home.
class DragObjectSwitcherEventHandler : public AbstractEventHandler,
                                       public IGoToOriginPosHandler,
                                       public IDragInteractionHandler {
  REFLECTED(DragObjectSwitcherEventHandler)
 public:
  void DragInteractionHandler(AbstractTarget& target) override;
  void GoToOriginPosStartHandler() override;
  void GoToOriginPosFinishHandler() override;

 private:
  engine::Ref<engine::Collider> _collider;
};

/// Moves its object with the finger, and tells where it has gone.
class SimpleDragEventHandler : public AbstractEventHandler, public ::Common::Drag::IDragHandler {
  REFLECTED(SimpleDragEventHandler)
 public:
  void OnDrag(const engine::vec3& newPos) override;
};

/// The same, but never out of a box.
class RestrictedDragEventHandler : public SimpleDragEventHandler {
  REFLECTED(RestrictedDragEventHandler)
 public:
  void OnDrag(const engine::vec3& newPos) override;

 private:
  engine::Ref<engine::Collider> _movementZone;  // only its bounds count
};

}  // namespace Village
