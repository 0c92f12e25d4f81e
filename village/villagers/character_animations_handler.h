#pragma once

#include "engine/animation/animator.h"

namespace Village {

/// The three moves of a simple creature, for an owner that keeps it as a member.
class CharacterAnimationsHandler {
  REFLECTED_RECORD(CharacterAnimationsHandler)
  static constexpr const char* IdleParameterName = "idle";
  static constexpr const char* WalkParameterName = "Speed";
  static constexpr const char* RejoiceParameterName = "rejoice";

  void Idle() const { _animator->SetTrigger(IdleParameterName); }
  void Walk(float speed) const { _animator->SetFloat(WalkParameterName, speed); }
  void Explore([[maybe_unused]] engine::SceneObject* target) const {}  // looks like standing
  void Rejoice() const { _animator->SetTrigger(RejoiceParameterName); }

 private:
  engine::Ref<engine::Animator> _animator;
};

}  // namespace Village
