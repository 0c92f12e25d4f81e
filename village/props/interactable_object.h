#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "village/props/prop_events.h"

namespace Village {

/// A prop that the child can tap or drag. Its components never call each other: providers turn touches into events on
/// its own bus, and handlers answer them.
class InteractableObject : public engine::Component, public Quillet::Core::EventSystem::IEventBusKeeper {
  REFLECTED(InteractableObject)
 public:
  Quillet::Core::EventSystem::EventBus& EventBus() override { return _eventBus; }

  /// prop.Raise(&IPositionChangeHandler::PositionChange, position);
  template <class Handler, class... Parameters, class... Arguments>
  void Raise(void (Handler::*event)(Parameters...), Arguments&&... arguments) {
    _eventBus.RaiseEvent<Handler>([&](Handler& handler) { (handler.*event)(arguments...); });
  }

 private:
  Quillet::Core::EventSystem::EventBus _eventBus;
};

class IInteractableObjectsHolder {
 public:
  virtual ~IInteractableObjectsHolder() = default;
  virtual const std::vector<engine::Ref<InteractableObject>>& SceneObjects() const = 0;
};

/// The props to which the camera listens.
class InteractableObjectsHolder : public engine::Component, public IInteractableObjectsHolder {
  REFLECTED(InteractableObjectsHolder)
 public:
  const std::vector<engine::Ref<InteractableObject>>& SceneObjects() const override { return _sceneObjects; }

 private:
  std::vector<engine::Ref<InteractableObject>> _sceneObjects;
};

/// A component of a prop that hears the prop's bus while it is enabled.
class PropSubscriber : public engine::Component, public virtual ISubscriber {
  REFLECTED(PropSubscriber)
 public:
  void DoSubscribe();
  void DoUnsubscribe();

 protected:
  void OnEnable() override { DoSubscribe(); }
  void OnDisable() override { DoUnsubscribe(); }

  engine::Ref<InteractableObject> _interactableObject;
};

/// Makes further events out of those that it hears.
class AbstractEventProvider : public PropSubscriber {
  REFLECTED(AbstractEventProvider)
};

/// Does what an event means for the prop.
class AbstractEventHandler : public PropSubscriber {
  REFLECTED(AbstractEventHandler)
};

/// A place on which a dragged prop can be dropped.
class AbstractTarget : public engine::Component {
  REFLECTED(AbstractTarget)
 public:
  /// With the dropped prop's bus and its visible part.
  void Interact(Quillet::Core::EventSystem::EventBus& itemEventBus, engine::SceneObject& visual) {
    InteractInternal(itemEventBus, visual);
  }
  void OnHover() { OnHoverInternal(); }
  void OnHoverOver() { OnHoverOverInternal(); }

 protected:
  virtual void InteractInternal(Quillet::Core::EventSystem::EventBus& itemEventBus, engine::SceneObject& visual) = 0;
  virtual void OnHoverInternal() = 0;
  virtual void OnHoverOverInternal() = 0;  // the hover has ended
};

/// Marks a prop that can be both tapped and dragged.
class DragAndClickAdapter : public engine::Component {
  REFLECTED(DragAndClickAdapter)
};

}  // namespace Village
