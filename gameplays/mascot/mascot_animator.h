#pragma once

#include "engine/core/event.h"
#include "engine/data/enumeration.h"
#include "engine/data/reflected.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::Mascot {

/// The parameters of the mascot's animator, under these very names. f_showSide: 0 left, 1 right.
ENUM(MascotAnimatorParamId, t_idleAction_1 = 0, t_idleAction_2 = 1, t_greeting = 10, t_rightReaction = 11,
     b_showOnItem = 12, f_showSide = 13, t_show = 20, t_hide = 21)

/// Tells the mascot's animator what to play and hears the events of its clips. It keeps one end callback: each new
/// parameter replaces the one that waits.
class MascotAnimator : public engine::Tracked {
  REFLECTED_RECORD(MascotAnimator)
  engine::Event<> OnPoofParticlesEvent;

  void Init();
  void SetTrigger(MascotAnimatorParamId parameter, engine::Action<> endCallback = {});
  void SetBool(MascotAnimatorParamId parameter, bool value, engine::Action<> endCallback = {});
  void SetFloat(MascotAnimatorParamId parameter, float value, engine::Action<> endCallback = {});

  // The clip events "EndAnimation" and "poofFX".
  void EndAnimation() { _endAnimationCallback(); }
  void LaunchPoofParticles() { OnPoofParticlesEvent(); }

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;

  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::Mascot
