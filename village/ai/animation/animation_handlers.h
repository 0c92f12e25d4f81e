#pragma once

#include <map>
#include <variant>

#include "engine/objects/component.h"

namespace engine {
class Animator;
class NavigationAgent;
}  // namespace engine

namespace Village::AI {

enum class AnimatorParameterType { Float = 1, Int = 3, Bool = 4, Trigger = 9 };
using AnimatorValue = std::variant<std::monostate, float, int, bool>;

/// A write-through cache of an animator's parameters: only what changes reaches the animator.
class AnimatorParameterStates {
 public:
  /// A value of another kind than the parameter's is ignored.
  void SetParameter(engine::Animator& animator, AnimatorParameterType type, int hash, const AnimatorValue& value);
  /// Puts the bools back as it found them, and forgets everything.
  void Clear(engine::Animator& animator);

 private:
  std::map<int, bool> _bools, _initialBools;
  std::map<int, int> _ints;
  std::map<int, float> _floats;
};

class IAnimationHandler {
 public:
  virtual ~IAnimationHandler() = default;
  virtual engine::Animator* GetAnimator() const = 0;
  virtual void SetAnimatorParameter(AnimatorParameterType type, int hash, const AnimatorValue& value) = 0;
  virtual void ClearParameters() = 0;
};

/// Stands beside a creature's animator and agent; its states tell it what to show.
class BaseAnimationHandler : public engine::Component, public IAnimationHandler {
  REFLECTED(BaseAnimationHandler)
 public:
  void ClearParameters() final;
  engine::Animator* GetAnimator() const override;
  void SetAnimatorParameter(AnimatorParameterType type, int hash, const AnimatorValue& value) override;

  engine::Ref<engine::NavigationAgent> M_Agent;
  engine::Ref<engine::Animator> M_Animator;

 protected:
  BaseAnimationHandler() = default;
  void OnStart() override;

 private:
  AnimatorParameterStates _paramStates;
};

class ChickenAnimations : public BaseAnimationHandler {
  REFLECTED(ChickenAnimations)
};

/// Keeps the animator's "run" set while the creature moves.
class BoyAnimations : public BaseAnimationHandler {
  REFLECTED(BoyAnimations)
 protected:
  void OnUpdate() override;
};

}  // namespace Village::AI
