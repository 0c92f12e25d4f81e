#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/log.h"

namespace engine {

/// A list of handlers, called in the order in which they were added. It is raised over a snapshot: handlers may add
/// and remove handlers, themselves too, while it runs. Handlers whose owner is gone are skipped and forgotten. One that
/// throws is logged, and the others still hear of it.
template <class... A>
class Event {
 public:
  void operator+=(Action<A...> handler) {
    if (!handler) return;
    Handlers& handlers = Own();
    std::erase_if(handlers, [](const Action<A...>& old) { return !old; });
    handlers.push_back(std::move(handler));
  }

  /// Takes off the newest handler equal to this one.
  void operator-=(const Action<A...>& handler) {
    if (!_handlers) return;
    Handlers& handlers = Own();
    const auto found = std::find(handlers.rbegin(), handlers.rend(), handler);
    if (found != handlers.rend()) handlers.erase(std::next(found).base());
  }

  void Clear() { _handlers.reset(); }

  explicit operator bool() const {
    return _handlers && std::any_of(_handlers->begin(), _handlers->end(), [](const auto& h) { return bool(h); });
  }

  void operator()(A... arguments) const {
    if (!_handlers) return;
    const std::shared_ptr<const Handlers> snapshot = _handlers;
    for (const Action<A...>& handler : *snapshot) {
      Guarded([&] { handler(arguments...); }, [] { return "a handler of an event"; });
    }
  }

 private:
  using Handlers = std::vector<Action<A...>>;

  /// The list to change: a fresh copy while a raise still walks the old one.
  Handlers& Own() {
    if (!_handlers) {
      _handlers = std::make_shared<Handlers>();
    } else if (_handlers.use_count() > 1) {
      _handlers = std::make_shared<Handlers>(*_handlers);
    }
    return *_handlers;
  }

  std::shared_ptr<Handlers> _handlers;
};

}  // namespace engine
