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

/// Subscribers in the order in which they came. One that is gone reads as null, until the next one is added.
template <class Subscriber>
class SubscribersList {
 public:
  void Add(Subscriber* subscriber) {
    std::erase_if(_list, [](const engine::Ref<Subscriber>& one) { return !one; });
    _list.emplace_back(subscriber);
  }
  /// Only its first entry.
  void Remove(Subscriber* subscriber) {
    const auto found = std::find(_list.begin(), _list.end(), subscriber);
    if (found != _list.end()) _list.erase(found);
  }
  /// A copy, so that subscribers may come and go while it is walked.
  std::vector<engine::Ref<Subscriber>> List() const { return _list; }

 private:
  std::vector<engine::Ref<Subscriber>> _list;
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
    _subscribers.Add(subscriber);
  }
  void Unsubscribe(ISubscriber* subscriber) { _subscribers.Remove(subscriber); }

  /// Calls all that hear events of this kind, in the order in which they subscribed. They may come and go meanwhile,
  /// and one that fails keeps nothing from the others.
  template <class Handler, class Call>
  void RaiseEvent(const Call& call) {
    for (const engine::Ref<ISubscriber>& subscriber : _subscribers.List()) {
      if (Handler* handler = dynamic_cast<Handler*>(subscriber.Get())) {
        engine::Guarded([&] { call(*handler); },
                        [&] { return engine::ReadableTypeName(typeid(*handler).name()) + ", told of an event"; });
      }
    }
  }

 private:
  SubscribersList<ISubscriber> _subscribers;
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
