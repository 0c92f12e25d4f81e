#pragma once

#include "engine/animation/animator.h"
#include "engine/objects/component.h"

namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class PackingSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::Serving {

class IPackingBox;

/// The packing show in its three stages. Each calls back when its clip has ended.
class IPackingAnimation {
 public:
  virtual ~IPackingAnimation() = default;
  /// A hand sets the box down beside the burger, which may be missing.
  virtual void StartAnimation(engine::Ref<engine::SceneObject> wp, engine::Ref<engine::SceneObject> burgerTransform,
                              engine::Ref<IPackingBox> packingBox, engine::Action<> endAnimationCallback) = 0;
  /// The burger hops in, and the box snaps shut.
  virtual void PackingBoxAnimation(engine::Action<> endAnimationCallback) = 0;
  /// The hand carries the box off, and the show disappears.
  virtual void HandAnimation(engine::Action<> endAnimationCallback) = 0;
};

class PackingAnimation : public engine::Component, public IPackingAnimation {
  REFLECTED(PackingAnimation)
 public:
  void StartAnimation(engine::Ref<engine::SceneObject> wp, engine::Ref<engine::SceneObject> burgerTransform,
                      engine::Ref<IPackingBox> packingBox, engine::Action<> endAnimationCallback) override;
  void PackingBoxAnimation(engine::Action<> endAnimationCallback) override;
  void HandAnimation(engine::Action<> endAnimationCallback) override;
  void Dispose() { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  static inline const engine::AnimatorParameter TPacking = "t_packing", TEat = "t_eat", TTake = "t_take";

  void EndAnimation();

  engine::Ref<engine::SceneObject> _burgerRoot;  // holds the burger
  engine::Ref<engine::Animator> _rootAnimator;
  engine::Ref<UniversalAnimatorHandler> _rootAnimatorHandler;
  engine::Ref<engine::SceneObject> _boxParent;
  engine::Ref<HandView> _handView;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::PackingSFXPlayer> _sfxPlayer;

  engine::Ref<IPackingBox> _packingBox;
  engine::Action<> _endAnimationCallback;  // of the stage that was started last
};

}  // namespace Kitchen::SceneParts::Serving
