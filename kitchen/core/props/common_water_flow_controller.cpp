/*
 * Finds the animator on its own object at creation and turns each call into a trigger on it. If
 * there is none, that is logged once and both calls do nothing.
 */
#include "kitchen/core/props/common_water_flow_controller.h"

#include "engine/animation/animator.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(CommonWaterFlowController, Component, ShowWaterFlow, HideWaterFlow)

void CommonWaterFlowController::OnCreate() {
  _animator = Get<engine::Animator>();
  if (!_animator) engine::LogError(Owner()->Name(), " no animator found");
}

void CommonWaterFlowController::ShowWaterFlow() {
  if (_animator) _animator->SetTrigger("t_show");
}

void CommonWaterFlowController::HideWaterFlow() {
  if (_animator) _animator->SetTrigger("t_hide");
}

}  // namespace Kitchen
