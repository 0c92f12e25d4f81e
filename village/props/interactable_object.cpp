/*
 * Ties a prop's components to the event bus of the InteractableObject that they refer to, from
 * enabling until disabling.
 */
#include "village/props/interactable_object.h"

#include "engine/data/codecs.h"

namespace Village {

REFLECT(InteractableObject, Component)
REFLECT(InteractableObjectsHolder, Component, _sceneObjects)
REFLECT(PropSubscriber, Component, _interactableObject)
REFLECT(AbstractEventProvider, PropSubscriber)
REFLECT(AbstractEventHandler, PropSubscriber)
REFLECT(AbstractTarget, Component)
REFLECT(DragAndClickAdapter, Component)

void PropSubscriber::DoSubscribe() {
  _interactableObject->EventBus().Subscribe(this);
}

void PropSubscriber::DoUnsubscribe() {
  // The prop may be gone before its component is disabled, and its bus goes with it.
  if (_interactableObject) _interactableObject->EventBus().Unsubscribe(this);
}

}  // namespace Village
