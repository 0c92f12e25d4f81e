/*
 * Reflects the tool views' fields and moves the forceps jaws by tweening one float parameter of
 * their animator.
 */
#include "kitchen/core/hands/tool_view.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Kitchen {

REFLECT(BaseToolView, Component, _toolId, _inputItem, _handleWp)
REFLECT(ForcepsToolView, BaseToolView, _animator)

void ForcepsToolView::SetState(float state, float time) {
  static const engine::AnimatorParameter kState = "f_stateForceps";
  // Stops the tween of an earlier call, found by the target set below, so that two don't write the
  // parameter at once.
  engine::Tweens::Kill(Owner());
  // The getter gives the starting value: a move cut short at 0.4 goes on from 0.4, and a requested
  // state of 1.5 ends at 1.
  engine::Tween::Value(
      this, [this] { return _animator->GetFloat(kState); }, [this](float value) { _animator->SetFloat(kState, value); },
      std::clamp(state, 0.0f, 1.0f), time)
      .SetEase(engine::Ease::Linear)
      .SetTarget(Owner());
}

}  // namespace Kitchen
