#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/objects/component.h"

namespace Kitchen {

/// Stands beside an animator and turns the events of its clips into calls, by name.
///
///     _handler->Init({{"EndAnimation", {this, [this] { End(); }}}});
///     "events": [[1.2, "AnimationEvent", "EndAnimation"]]
class UniversalAnimatorHandler : public engine::Component {
  REFLECTED(UniversalAnimatorHandler)
 public:
  using Actions = std::map<std::string, engine::Action<>>;

  /// Replaces the table. It warns of each name that no clip of the animator raises, for which one would wait for ever.
  void Init(Actions actions);
  /// The same with a table that its owner goes on changing.
  template <std::same_as<Actions> T>
  void Init(std::shared_ptr<T> actions) {
    _actions = std::move(actions);
  }

  /// A name that nobody listens to is no error.
  void AnimationEvent(const std::string& animationId);

 private:
  std::shared_ptr<Actions> _actions;
};

}  // namespace Kitchen
