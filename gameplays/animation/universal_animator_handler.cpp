#include "gameplays/animation/universal_animator_handler.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(UniversalAnimatorHandler, Component, AnimationEvent)

void UniversalAnimatorHandler::AnimationEvent(const std::string& animationId) {
  if (!_actions) return;
  const auto found = _actions->find(animationId);
  if (found == _actions->end()) return;
  const engine::Action<> action = found->second;  // it may replace the table
  action();
}

}  // namespace Kitchen
