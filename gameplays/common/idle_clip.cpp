#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"

namespace Gameplays {

/// Holds an animator at its start while a finger is down, so that its clip plays only for a child who does nothing.
class IdleClip : public engine::Component {
  REFLECTED(IdleClip)
 protected:
  void OnUpdate() override {
    if (!engine::Input::Touches().empty()) _animator->Rebind();
  }

 private:
  engine::Ref<engine::Animator> _animator;
};
REFLECT(IdleClip, Component, _animator)

}  // namespace Gameplays
