#pragma once

#include "engine/objects/scene_object.h"
#include "gameplays/input/base_input_item.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::Break {

/// An egg that is held over a plate, cracked, and opened.
class IBreadingEggBreakAnimationObject {
 public:
  virtual ~IBreadingEggBreakAnimationObject() = default;
  virtual void Init() = 0;
  virtual void SetUp(engine::Ref<engine::SceneObject> wp) = 0;
  virtual void Show(engine::Action<> onComplete) = 0;
  /// Cracks it; the next time, breaks it.
  virtual void Break(engine::Action<> onComplete) = 0;
};

/// The egg and the hands that open it. Without both the rig and the shell, a plain egg hops and slides in their place.
class BreadingEggBreakAnimationObject : public engine::Component, public IBreadingEggBreakAnimationObject {
  REFLECTED(BreadingEggBreakAnimationObject)
 public:
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }

  void Init() override;
  void SetUp(engine::Ref<engine::SceneObject> wp) override;
  void Show(engine::Action<> onComplete) override;
  void Break(engine::Action<> onComplete) override;

 private:
  bool IsAnimated() const { return _eggAnimationObject && _shellAnimationObject; }
  void Crack();
  void Open();
  /// Rig and shell may both report the same ending; the first one counts.
  void EndAnimation();

  engine::Ref<engine::Animator> _eggAnimationObject;
  engine::Ref<Kitchen::UniversalAnimatorHandler> _eggAnimatorHandler;
  engine::Ref<engine::Animator> _shellAnimationObject;
  engine::Ref<Kitchen::UniversalAnimatorHandler> _shellAnimatorHandler;
  engine::Ref<engine::Animator> _insidesAnimator;  // outside the rig: they stay on the plate when it has left
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _demoEgg;

  bool _crackOnly = true;
  bool _opened = false;  // the empty shell goes when its animation ends
  engine::Action<> _onComplete;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::Break

using BreadingEggAnimationObject =
    Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::Break::BreadingEggBreakAnimationObject;
