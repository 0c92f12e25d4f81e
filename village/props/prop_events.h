#pragma once

#include "app/events/event_bus.h"
#include "engine/core/math.h"

// What the components of one prop tell each other over its event bus. The village's camera listens too.

namespace Village {

class AbstractTarget;
using Quillet::Core::EventSystem::ISubscriber;

/// A short tap.
class IClickHandler : public virtual ISubscriber {
 public:
  virtual void Click() = 0;
};
class IPressHandler : public virtual ISubscriber {
 public:
  virtual void Press() = 0;
};
/// The press is over, in whichever way.
class IReleaseHandler : public virtual ISubscriber {
 public:
  virtual void Release() = 0;
};
/// The finger lifted; it comes before the release.
class IUpHandler : public virtual ISubscriber {
 public:
  virtual void UpHandler() = 0;
};
class IButtonHandler : public IClickHandler, public IPressHandler, public IReleaseHandler {};

class IStartDragHandler : public virtual ISubscriber {
 public:
  virtual void StartDragHandler() = 0;
};
class IEndDragHandler : public virtual ISubscriber {
 public:
  virtual void EndDragHandler() = 0;
};
/// Where the dragged prop has gone, in the world.
class IPositionChangeHandler : public virtual ISubscriber {
 public:
  virtual void PositionChange(const engine::vec3& newPos) = 0;
};

/// The dragged prop has come over a target, or has left it.
class IHoverEventHandler : public virtual ISubscriber {
 public:
  virtual void HoverHandler(AbstractTarget& target) = 0;
  virtual void HoverOverEventHandler(AbstractTarget& target) = 0;
};
/// It was dropped on a target.
class IDragInteractionHandler : public virtual ISubscriber {
 public:
  virtual void DragInteractionHandler(AbstractTarget& target) = 0;
};
/// It sets out for home, and has arrived there.
class IGoToOriginPosHandler : public virtual ISubscriber {
 public:
  virtual void GoToOriginPosStartHandler() = 0;
  virtual void GoToOriginPosFinishHandler() = 0;
};

/// Whether the prop takes touches.
class IStatusChangeHandler : public virtual ISubscriber {
 public:
  virtual void SetActive() = 0;
  virtual void SetInactive() = 0;
};

}  // namespace Village

namespace Common::Drag {

/// Hears in every frame of a drag where the finger wants the prop, in the world.
class IDragHandler : public virtual Quillet::Core::EventSystem::ISubscriber {
 public:
  virtual void OnDrag(const engine::vec3& newPos) = 0;
};

}  // namespace Common::Drag
