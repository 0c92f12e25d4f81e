/*
 * Puts a component on its keeper's event bus and takes it off again.
 */
#include "app/events/abstract_event_bus_observer.h"

#include "engine/data/codecs.h"

namespace Quillet::Core::EventBusObservers {

REFLECT(AbstractEventBusObserver, Component, _eventBusHandler)

void AbstractEventBusObserver::DoSubscribe() {
  _eventBusHandler->EventBus().Subscribe(this);
}

void AbstractEventBusObserver::DoUnsubscribe() {
  // The keeper may be gone before its observer, hence the check.
  if (_eventBusHandler) _eventBusHandler->EventBus().Unsubscribe(this);
}

}  // namespace Quillet::Core::EventBusObservers
