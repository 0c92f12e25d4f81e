#pragma once

#include <functional>

#include "app/ids.h"
#include "engine/animation/animator.h"
#include "engine/container/services.h"
#include "gameplays/swipe/swipe_settings.h"

namespace Kitchen {
class IBuildingBurgerHolder;
}

namespace Kitchen::SceneParts::Serving {

/// The root of a ready-packed burger's template. No burger has one: the child's own is packed.
class PackingBurger : public engine::Component {
  REFLECTED(PackingBurger)
 public:
  void Init() {}
  engine::Ref<engine::SceneObject> GetTransform() const { return Owner(); }
};

/// The box that the burger is served in.
class IPackingBox {
 public:
  virtual ~IPackingBox() = default;
  virtual void SetState(bool state) = 0;
  /// It sits exactly on its new parent.
  virtual void ReparentTo(engine::SceneObject& parent) = 0;
  virtual void SetAnimationTrigger(engine::AnimatorParameter trigger) = 0;
  virtual void OpenBox() = 0;
};

class PackingBox : public engine::Component, public IPackingBox {
  REFLECTED(PackingBox)
 public:
  void SetState(bool state) override { Owner()->SetActive(state); }
  void ReparentTo(engine::SceneObject& parent) override;
  void SetAnimationTrigger(engine::AnimatorParameter trigger) override { _animator->SetTrigger(trigger); }
  void OpenBox() override;

 private:
  static inline const engine::AnimatorParameter TReaction = "t_reaction", FIsOpen = "f_isOpen";

  engine::Ref<engine::Animator> _animator;
};

/// Where the finished burger stands until the child swipes it into its box.
class IPacking : public Gameplays::Swipe::ISwipeable {
 public:
  using LoadBurger = std::function<PackingBurger*(App::BurgerId burgerId, engine::SceneObject* parent)>;

  virtual engine::Ref<engine::SceneObject> PackingAnimationWp() const = 0;
  virtual engine::Ref<IPackingBox> PackingBox() const = 0;
  /// Takes the very burger that the child built, so it loads none.
  virtual void Init(const LoadBurger& loadBurgerDelegate, App::BurgerId burgerId) = 0;
  /// None before Init, and when no burger was built.
  virtual engine::Ref<engine::SceneObject> GetBurgerTransform() const = 0;
};

class Packing : public engine::Component, public IPacking {
  REFLECTED(Packing)
 public:
  engine::Ref<engine::SceneObject> PackingAnimationWp() const override { return _burgerWp; }
  engine::Ref<IPackingBox> PackingBox() const override { return _packingBox; }
  void Init(const LoadBurger& loadBurgerDelegate, App::BurgerId burgerId) override;
  engine::Ref<engine::SceneObject> GetBurgerTransform() const override { return _burger; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }

 private:
  engine::Injected<IBuildingBurgerHolder> _buildingBurgerHolder;
  engine::Ref<engine::SceneObject> _burgerWp;
  engine::Ref<IPackingBox> _packingBox;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;

  engine::Ref<engine::SceneObject> _burger;
};

}  // namespace Kitchen::SceneParts::Serving
