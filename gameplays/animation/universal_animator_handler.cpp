/*
 * Looks up the name carried by a clip event in a table of actions and calls the match. Init stores
 * the table, then compares its names with the events in the animator's clips, so a name that would
 * never arrive shows up in the log at setup.
 */
#include "gameplays/animation/universal_animator_handler.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(UniversalAnimatorHandler, Component, AnimationEvent)

static bool Raises(const engine::AnimatorController& controller, const std::string& animationId) {
  return std::ranges::any_of(controller.AllClips(), [&](const engine::AnimationClip* clip) {
    return std::ranges::any_of(clip->Events(), [&](const engine::AnimationEvent& event) {
      // Both must match: an event with the right text but another method doesn't count.
      return event.method == "AnimationEvent" && engine::ArgumentText(event.argument) == animationId;
    });
  });
}

void UniversalAnimatorHandler::Init(Actions actions) {
  _actions = std::make_shared<Actions>(std::move(actions));
  const auto* animator = Get<engine::Animator>();
  // The table is stored by now, so without a controller only the check is left out.
  if (!animator || !animator->Controller()) return;
  for (const auto& [animationId, action] : *_actions) {
    if (Raises(*animator->Controller(), animationId)) continue;
    engine::LogWarning(DebugName(), " waits for the event \"", animationId, "\", which none of its clips raises");
  }
}

void UniversalAnimatorHandler::AnimationEvent(const std::string& animationId) {
  if (!_actions) return;
  const auto found = _actions->find(animationId);
  if (found == _actions->end()) return;
  const engine::Action<> action = found->second;  // it may replace the table
  action();
}

}  // namespace Kitchen
