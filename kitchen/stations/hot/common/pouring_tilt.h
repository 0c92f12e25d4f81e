#pragma once

#include <optional>

#include "engine/core/lifetime.h"

namespace engine {
class Animator;
}

namespace Kitchen::SceneParts::HotProcessing {

/// How far a bottle or a pan is tipped, from 0, upright, to 1, where it pours.
class PouringTilt {
 public:
  static constexpr float FlowOnStateValue = 1;

  /// Hands a new value to the rig as "f_toolWork". Gives true when the stream starts with it, and false when it stops.
  /// Without a rig nothing tips.
  std::optional<bool> Set(const engine::Ref<engine::Animator>& rig, float value);

 private:
  float _lastTiltStateValue = 0;
  bool _lastFlowState = false;
};

}  // namespace Kitchen::SceneParts::HotProcessing
