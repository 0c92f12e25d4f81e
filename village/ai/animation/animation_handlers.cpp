/*
 * Animation parameters pass from a creature's states through BaseAnimationHandler into a cache,
 * which forwards a float, int or bool to the animator only when it differs from the last one sent.
 * The cache also remembers how each bool stood before its first write, so that ClearParameters can
 * undo them. BoyAnimations drives "run" straight from the agent's velocity instead.
 */
#include "village/ai/animation/animation_handlers.h"

#include "engine/animation/animator.h"
#include "engine/core/approximately.h"
#include "engine/data/codecs.h"
#include "engine/navigation/navigation_agent.h"

namespace Village::AI {
namespace {

/// Stores a value of the cache's kind; true when that changed the cache.
template <class T, class Same = std::equal_to<T>>
bool Store(std::map<int, T>& cache, int hash, const AnimatorValue& value, Same same = {}) {
  const T* given = std::get_if<T>(&value);
  if (!given) return false;
  // The first value for a hash counts as a change even if it is 0 or false, because the animator
  // may hold something else.
  const auto [entry, isNew] = cache.try_emplace(hash, *given);
  // A float that is approximately equal leaves the entry alone, so later values are compared with
  // the last one sent and slow drift still gets through.
  if (!isNew && same(entry->second, *given)) return false;
  entry->second = *given;
  return true;
}

}  // namespace

REFLECT(BaseAnimationHandler, Component)
REFLECT(ChickenAnimations, BaseAnimationHandler)
REFLECT(BoyAnimations, BaseAnimationHandler)

void AnimatorParameterStates::SetParameter(engine::Animator& animator, AnimatorParameterType type, int hash,
                                           const AnimatorValue& value) {
  const engine::AnimatorParameter parameter(hash);
  switch (type) {
    case AnimatorParameterType::Float:
      if (Store(_floats, hash, value, engine::Approximately)) animator.SetFloat(parameter, _floats[hash]);
      break;
    case AnimatorParameterType::Int:
      if (Store(_ints, hash, value)) animator.SetInt(parameter, _ints[hash]);
      break;
    case AnimatorParameterType::Bool:
      if (!Store(_bools, hash, value)) break;
      // This must come before SetBool, or it would read back our own write. try_emplace keeps the
      // first reading: if the animator had true and we send false, then true, then false, Clear
      // still restores true.
      _initialBools.try_emplace(hash, animator.GetBool(parameter));
      animator.SetBool(parameter, _bools[hash]);
      break;
    case AnimatorParameterType::Trigger:
      // Triggers skip the cache, since firing the same one twice is meaningful; the value is
      // ignored.
      animator.SetTrigger(parameter);
      break;
  }
}

void AnimatorParameterStates::Clear(engine::Animator& animator) {
  // Floats and ints are not put back, only forgotten, so the next value for them is sent again
  // even if unchanged.
  for (const auto& [hash, value] : _initialBools) animator.SetBool(engine::AnimatorParameter(hash), value);
  *this = {};
}

void BaseAnimationHandler::OnStart() {
  M_Agent = Get<engine::NavigationAgent>();
  M_Animator = Get<engine::Animator>();
}

void BaseAnimationHandler::ClearParameters() {
  if (M_Animator) _paramStates.Clear(*M_Animator);
}

engine::Animator* BaseAnimationHandler::GetAnimator() const {
  return Get<engine::Animator>();
}

void BaseAnimationHandler::SetAnimatorParameter(AnimatorParameterType type, int hash, const AnimatorValue& value) {
  // Before OnStart has found the animator, values are dropped without being cached.
  if (M_Animator) _paramStates.SetParameter(*M_Animator, type, hash, value);
}

void BoyAnimations::OnUpdate() {
  // This write bypasses the cache, so ClearParameters doesn't know of it.
  if (M_Animator && M_Agent) M_Animator->SetBool("run", M_Agent->Velocity() != engine::vec3(0));
}

}  // namespace Village::AI
