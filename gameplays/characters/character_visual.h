#pragma once

#include "app/ids.h"
#include "engine/animation/animator.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Village {

/// How a villager looks: the root of a species' template, with its animator and the props that its clips use. The
/// village hangs it under a Character; the kitchen seats it alone, as the waiting customer.
class CharacterVisual : public engine::Component {
  REFLECTED(CharacterVisual)
 public:
  /// Seated from this very frame on, with its origin on the seat.
  void SetKitchenSittingState();
  void PlayKitchenJoyAnimation();
  /// This model takes the place of its usual burger, until its props are put away.
  void ReplaceBurger(engine::SceneObject& model);
  /// For its next wearer.
  void PutPropsAway();

  App::CharacterTypeId TypeId() const { return _typeId; }
  App::CharacterTypeVariantId VariantId() const { return _variantId; }
  engine::Animator& Animator() const { return *_animator; }
  engine::SceneObject* EatBurgerBone() const { return _eatBurgerBone.Get(); }
  // A look may lack tray and burger.
  engine::SceneObject* Tray() const { return _tray.Get(); }
  engine::SceneObject* Burger() const { return _burger.Get(); }
  engine::SceneObject* Spatula() const { return _spatula.Get(); }

 protected:
  void OnCreate() override;
  void OnEnable() override;
  /// Tells the animator how fast the figure really moves, whoever moves it, so that its feet don't slide.
  void OnLateUpdate() override;

 private:
  void SetOrderedBurger(engine::SceneObject* model);
  void HideTray();
  void ShowSpatulaForAWhile();

  App::CharacterTypeId _typeId = App::CharacterTypeId::Unknown;
  App::CharacterTypeVariantId _variantId = App::CharacterTypeVariantId::Unknown;
  engine::Ref<engine::Animator> _animator;
  engine::Ref<Kitchen::UniversalAnimatorHandler> _universalAnimatorHandler;  // may be missing
  engine::Ref<engine::SceneObject> _eatBurgerBone;                           // carries the burger to the mouth
  engine::Ref<engine::SceneObject> _tray;
  engine::Ref<engine::SceneObject> _burger;
  engine::Ref<engine::SceneObject> _spatula;

  engine::Ref<engine::SceneObject> _orderedBurger;
  engine::vec3 _lastPosition{0};
  engine::Tween _hideSpatula;
};

/// Keeps the shadow under a villager from turning with it.
class CharacterShadow : public engine::Component {
  REFLECTED(CharacterShadow)
 protected:
  void OnLateUpdate() override;
};

}  // namespace Village
