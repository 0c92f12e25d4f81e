#pragma once

#include <functional>

#include "engine/animation/animator.h"
#include "engine/core/action.h"

namespace Kitchen {
class UniversalAnimatorHandler;
}
namespace Kitchen::SceneParts::BuildingBurger {
class BurgerLayer;
}

/// The hand that takes a spoonful of sauce from its bowl and spreads it. The spoonful is the sauce's own layer, which
/// stays with the hand until the caller hangs it elsewhere.
class IAddSauceSpoon {
 public:
  virtual ~IAddSauceSpoon() = default;
  virtual engine::SceneObject* Spoon() const = 0;
  /// Without `sauceStartState` it is hidden until a clip shows it.
  virtual void PrepareSauce(Kitchen::SceneParts::BuildingBurger::BurgerLayer* sauce, bool sauceStartState) = 0;
  /// The sauce will be spread where that object is now.
  virtual void SetAddingRootWp(const engine::SceneObject* bunRoot) = 0;
  virtual void SetDipWp(engine::SceneObject* dipWp) = 0;
  virtual void PlayGetSauceAnimation(engine::Action<> onComplete) = 0;
  /// In place of dipping: an empty fist comes, over the burger unless the caller moves `Spoon` elsewhere.
  virtual void PrepareForSetSauceAnimation() = 0;
  virtual void PlaySetSauceAnimation(engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

namespace Kitchen::SceneParts::BuildingBurger {

class AddSauceSpoon : public engine::Component, public IAddSauceSpoon {
  REFLECTED(AddSauceSpoon)
 public:
  static inline const engine::AnimatorParameter GetSauceTrigger = "t_getSauce";
  static inline const engine::AnimatorParameter SetSauceTrigger = "t_setSauce";  // the layer's animator has it too
  static inline const engine::AnimatorParameter PrepareTrigger = "t_prepareSetSauce";

  engine::SceneObject* Spoon() const override { return &*_spoon; }
  void PrepareSauce(BurgerLayer* sauce, bool sauceStartState) override;
  void SetAddingRootWp(const engine::SceneObject* bunRoot) override { _addingRootEndPosition = bunRoot->Position(); }
  void SetDipWp(engine::SceneObject* dipWp) override { _dipWp = dipWp; }
  void PlayGetSauceAnimation(engine::Action<> onComplete) override;
  void PrepareForSetSauceAnimation() override;
  void PlaySetSauceAnimation(engine::Action<> onComplete) override;
  void Dispose() override { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  void PlayOverBurger(engine::AnimatorParameter trigger);

  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::Animator> _animObjectAnimator;  // its object is put where each clip plays
  engine::Ref<engine::SceneObject> _sauceParent;
  engine::Ref<engine::SceneObject> _spoon;

  engine::vec3 _addingRootEndPosition{0};
  engine::Ref<engine::SceneObject> _dipWp;
  engine::Ref<BurgerLayer> _sauceLayer;
  engine::Action<> _onComplete;
};

/// The spoon with which the child seems to paint: it sits on the brush of the painting mini-game.
class ISauceSpoon {
 public:
  using SpoonPositionDelegate = std::function<engine::vec3()>;

  virtual ~ISauceSpoon() = default;
  /// What wiggles as a hint.
  virtual engine::SceneObject* TutorialObject() const = 0;
  /// It slides in, calls back, and from then on keeps to that position.
  virtual void ShowSpoon(SpoonPositionDelegate spoonPositionDelegate, engine::Action<> endAnimationCallback) = 0;
  virtual void HideSpoon() = 0;
  /// Takes this heap of sauce into its bowl.
  virtual void Fill(engine::SceneObject& spoonful) = 0;
};

class SauceSpoon : public engine::Component, public ISauceSpoon {
  REFLECTED(SauceSpoon)
 public:
  static constexpr engine::vec3 SpoonOffset{-0.5f, 0, 0.8f};  // in the world: where it comes from and goes to

  engine::SceneObject* TutorialObject() const override { return _tutorialObject.Get(); }
  void ShowSpoon(SpoonPositionDelegate spoonPositionDelegate, engine::Action<> endAnimationCallback) override;
  void HideSpoon() override;
  void Fill(engine::SceneObject& spoonful) override;

 protected:
  void OnLateUpdate() override;

 private:
  void MoveTo(const engine::vec3& position, float time, engine::Action<> onComplete);
  void SpreadAlong(float distance);

  engine::Ref<engine::SceneObject> _spoon;
  engine::Ref<engine::SceneObject> _tutorialObject;
  engine::Ref<engine::SceneObject> _spoonfulWp;
  engine::Ref<engine::SceneObject> _invitation;  // shown until the child first moves the spoon; may be none

  SpoonPositionDelegate _spoonPositionDelegate;
  bool _syncing = false;
  engine::vec3 _brushedTo{0};
  engine::Ref<engine::SceneObject> _spoonful;
  engine::vec3 _fullSize{1};  // of the spoonful
  float _left = 1;            // the share of it that isn't spread yet
};

}  // namespace Kitchen::SceneParts::BuildingBurger
