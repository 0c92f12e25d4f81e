#pragma once

#include "app/events/event_bus.h"
#include "engine/objects/component.h"

namespace Quillet::Core::EventBusObservers {

/// The base of parts that listen to their object's bus while they are enabled.
class AbstractEventBusObserver : public engine::Component, public virtual EventSystem::ISubscriber {
  REFLECTED(AbstractEventBusObserver)
 public:
  void DoSubscribe();
  void DoUnsubscribe();

 protected:
  void OnEnable() override { DoSubscribe(); }
  void OnDisable() override { DoUnsubscribe(); }

 private:
  engine::Ref<EventSystem::IEventBusKeeper> _eventBusHandler;  // the component that has the bus
};

}  // namespace Quillet::Core::EventBusObservers
