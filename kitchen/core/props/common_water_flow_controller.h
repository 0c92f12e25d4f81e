#pragma once

#include "engine/objects/component.h"

namespace engine {
class Animator;
}

namespace Kitchen {

/// Starts and stops a stream, from a tap or a jug: the animator beside it plays "t_show" and "t_hide".
class CommonWaterFlowController : public engine::Component {
  REFLECTED(CommonWaterFlowController)
 public:
  void ShowWaterFlow();
  void HideWaterFlow();

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::Animator> _animator;
};

}  // namespace Kitchen
