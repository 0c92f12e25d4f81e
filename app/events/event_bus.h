#pragma once

#include <algorithm>
#include <concepts>
#include <typeinfo>
#include <vector>

#include "engine/core/lifetime.h"
#include "engine/core/log.h"
#include "engine/core/names.h"

namespace Quillet::Core::EventSystem {

/// Whoever listens to a bus. What it hears is said by the interfaces that it implements, which derive from this one:
///
///     struct IClickHandler : virtual ISubscriber { virtual void OnClick() = 0; };
class ISubscriber {
 public:
  virtual ~ISubscriber() = default;
};

/// Tells the parts of one object, such as a ball in the village, of what happens to it. Each such object has its own.
///
///     bus.Subscribe(this);
///     bus.RaiseEvent<IClickHandler>([](IClickHandler& handler) { handler.OnClick(); });
class EventBus {
 public:
  /// Twice means that it hears everything twice. It has to be tracked, so that the bus notices when it is gone.
  template <std::derived_from<engine::Tracked> Subscriber>
  void Subscribe(Subscriber* subscriber) {
    std::erase_if(_subscribers, [](const engine::Ref<ISubscriber>& one) { return !one; });
    _subscribers.emplace_back(static_cast<ISubscriber*>(subscriber));
  }
  void Unsubscribe(ISubscriber* subscriber) {
    const auto found = std::find(_subscribers.begin(), _subscribers.end(), subscriber);
    if (found != _subscribers.end()) _subscribers.erase(found);
  }

  /// Calls all that hear events of this kind, in the order in which they subscribed. They may come and go meanwhile,
  /// and one that fails keeps nothing from the others.
  template <class Handler, class Call>
  void RaiseEvent(const Call& call) {
    const std::vector<engine::Ref<ISubscriber>> subscribers = _subscribers;
    for (const engine::Ref<ISubscriber>& subscriber : subscribers) {
      if (Handler* handler = dynamic_cast<Handler*>(subscriber.Get())) {
        engine::Guarded([&] { call(*handler); },
                        [&] { return engine::ReadableTypeName(typeid(*handler).name()) + ", told of an event"; });
      }
    }
  }

 private:
  std::vector<engine::Ref<ISubscriber>> _subscribers;
};

class IEventBusKeeper {
 public:
  virtual ~IEventBusKeeper() = default;
  virtual Core::EventSystem::EventBus& EventBus() = 0;
};

}  // namespace Quillet::Core::EventSystem

namespace Quillet::Core::EventSystem::Handlers {

class IInitHandler : public virtual ISubscriber {
 public:
  virtual void Init() = 0;
};
class IBreakHandler : public virtual ISubscriber {
 public:
  virtual void Break() = 0;
};
class IPauseHandler : public virtual ISubscriber {
 public:
  virtual void Pause() = 0;
  virtual void Unpause() = 0;
};

}  // namespace Quillet::Core::EventSystem::Handlers
