/*
 * Passes a tilt value on to an animator and reports only the moments when the stream starts or
 * stops.
 */
#include "kitchen/stations/hot/common/pouring_tilt.h"

#include <utility>

#include "engine/animation/animator.h"
#include "engine/core/approximately.h"

namespace Kitchen::SceneParts::HotProcessing {

std::optional<bool> PouringTilt::Set(const engine::Ref<engine::Animator>& rig, float value) {
  static const engine::AnimatorParameter FToolWork = "f_toolWork";
  if (!rig || engine::Approximately(value, _lastTiltStateValue)) return std::nullopt;
  _lastTiltStateValue = value;
  rig->SetFloat(FToolWork, value);
  const bool flows = engine::Approximately(value, FlowOnStateValue);
  // The exchange stores the new state and yields the old one: after 0.5 a value of 1 gives true,
  // and 0.8 after that gives false.
  return std::exchange(_lastFlowState, flows) != flows ? std::optional(flows) : std::nullopt;
}

}  // namespace Kitchen::SceneParts::HotProcessing
