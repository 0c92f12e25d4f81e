#pragma once

#include "engine/animation/animator.h"

/// Poses that must be there in this very frame. Setting one also wakes an animator that was disabled.
namespace App::AnimatorExtensions {

inline void SetTriggerImmediately(engine::Animator& animator, engine::AnimatorParameter trigger) {
  animator.SetTrigger(trigger);
  animator.Update(0);
  animator.SetEnabled(true);
}

inline void SetBoolImmediately(engine::Animator& animator, engine::AnimatorParameter parameter, bool value) {
  animator.SetBool(parameter, value);
  animator.Update(0);
  animator.SetEnabled(true);
}

/// Back to how it starts.
inline void Reset(engine::Animator& animator) {
  animator.Rebind();
  animator.Update(0);
}

}  // namespace App::AnimatorExtensions
