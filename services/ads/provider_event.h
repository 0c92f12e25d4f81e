#pragma once

#include <memory>

#include "engine/core/event.h"
#include "engine/platform/main_thread.h"

namespace Services {

/// An event that may be raised on any thread. Its handlers hear of it on the main one at the start of the next frame,
/// in the order of the raising, so none of them needs a lock. Handlers are added and removed on the main thread.
template <class... A>
class ProviderEvent {
 public:
  void operator+=(engine::Action<A...> handler) { *_event += std::move(handler); }
  void operator-=(const engine::Action<A...>& handler) { *_event -= handler; }

  void operator()(A... arguments) const {
    engine::PostToMainThread([weak = std::weak_ptr(_event), ... copies = arguments] {
      if (const auto event = weak.lock()) (*event)(copies...);
    });
  }

 private:
  const std::shared_ptr<engine::Event<A...>> _event = std::make_shared<engine::Event<A...>>();
};

}  // namespace Services
