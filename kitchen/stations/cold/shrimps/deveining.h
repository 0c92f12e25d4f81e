#pragma once

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// A knife slits a peeled shrimp's back, and the vein comes out.
class IDeveining {
 public:
  virtual ~IDeveining() = default;
  /// The rig goes to the shrimp and takes hold of it.
  virtual void Init(engine::Ref<engine::SceneObject> shrimpRoot) = 0;
  /// Turns its back to the child.
  virtual void Show(engine::Action<> endAnimationCallback) = 0;
  virtual void MakeCut(engine::Action<> endAnimationCallback) = 0;
};

class Deveining : public engine::Component, public IDeveining {
  REFLECTED(Deveining)
 public:
  void Init(engine::Ref<engine::SceneObject> shrimpRoot) override;
  void Show(engine::Action<> endAnimationCallback) override;
  void MakeCut(engine::Action<> endAnimationCallback) override;

 private:
  void EndAnimation();

  engine::Ref<engine::SceneObject> _objectRoot;  // the rig
  engine::Ref<engine::SceneObject> _shrimpWp;
  engine::Ref<engine::Animator> _animator;  // none: tweens move the rig and a knife of their own
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _debugKnifeRoot, _debugKnifeWp, _debugKnifeOutWp;

  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
