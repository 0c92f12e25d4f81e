#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

#include "engine/container/container.h"
#include "engine/core/event.h"
#include "engine/core/log.h"
#include "engine/core/names.h"

namespace engine {

/// Signals between objects of one scene that don't know each other, told apart by their class. A signal must be
/// declared before it is fired or listened to; firing calls the listeners at once.
class SignalBus : public Service {
  REFLECTED(SignalBus)
 public:
  template <class S>
  void Declare() {
    _signals.try_emplace(typeid(S), std::make_unique<Listeners<S>>());
  }
  template <class S>
  void Subscribe(Action<const S&> listener) {
    if (Listeners<S>* listeners = Find<S>()) listeners->event += std::move(listener);
  }
  /// Quiet when it was not subscribed, or the signal never declared.
  template <class S>
  void Unsubscribe(const Action<const S&>& listener) {
    const auto found = _signals.find(typeid(S));
    if (found != _signals.end()) static_cast<Listeners<S>&>(*found->second).event -= listener;
  }
  template <class S>
  void Fire(const S& signal = {}) {
    if (Listeners<S>* listeners = Find<S>()) listeners->event(signal);
  }

 private:
  struct AnyListeners {
    virtual ~AnyListeners() = default;
  };
  template <class S>
  struct Listeners : AnyListeners {
    Event<const S&> event;
  };

  template <class S>
  Listeners<S>* Find() {
    const auto found = _signals.find(typeid(S));
    if (found != _signals.end()) return static_cast<Listeners<S>*>(found->second.get());
    LogWarning("the signal ", ReadableTypeName(typeid(S).name()),
               " is not declared: declare it in the scene's installer");
    return nullptr;
  }

  std::unordered_map<std::type_index, std::unique_ptr<AnyListeners>> _signals;
};

}  // namespace engine
