#pragma once

#include "engine/tween/tween.h"
#include "kitchen/stations/assembly/sauce/sauce_animations.h"

namespace Kitchen {
class HandView;
}

namespace InputManager {
class IInputItem;
}
namespace Sound {
class AbstractSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// Carries a bottle of ready-made sauce by its neck, and squeezes it over the bowl.
class ISauceTube {
 public:
  virtual ~ISauceTube() = default;
  virtual engine::Ref<InputManager::IInputItem> InputItem() const = 0;
  /// Takes the bottle up where it stands.
  virtual void Prepare(engine::Ref<engine::SceneObject> view, engine::Ref<engine::SceneObject> neckWp,
                       engine::Ref<engine::Animator> animator,
                       engine::Ref<BuildingBurger::SauceAnimations> sauceAnimations) = 0;
  /// Nobody is called back.
  virtual void Open(engine::Action<> onComplete) = 0;
  /// One squirt along the nodes.
  virtual void PlaySaucingAnimation(engine::Action<> onComplete, const BuildingBurger::SplineNodes& nodes) = 0;
  virtual void MoveToPosition(engine::Ref<engine::SceneObject> target, engine::Action<> onComplete) = 0;
  /// Calls back while the bottle is still leaving.
  virtual void Dispose(engine::Action<> onComplete) = 0;
};

class SauceTube : public engine::Component, public ISauceTube {
  REFLECTED(SauceTube)
 public:
  engine::Ref<InputManager::IInputItem> InputItem() const override { return _inputItem; }
  void Prepare(engine::Ref<engine::SceneObject> view, engine::Ref<engine::SceneObject> neckWp,
               engine::Ref<engine::Animator> animator,
               engine::Ref<BuildingBurger::SauceAnimations> sauceAnimations) override;
  void Open(engine::Action<> onComplete) override;
  void PlaySaucingAnimation(engine::Action<> onComplete, const BuildingBurger::SplineNodes& nodes) override;
  void MoveToPosition(engine::Ref<engine::SceneObject> target, engine::Action<> onComplete) override;
  void Dispose(engine::Action<> onComplete) override;

 private:
  engine::Ref<engine::SceneObject> _moveWp;
  engine::Ref<engine::SceneObject> _hand;  // holds the bottle under `_moveWp`
  engine::Ref<HandView> _handView;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _awayWp;
  engine::Ref<Sound::UniversalSFXHandler> _universalSfxHandler;
  engine::Ref<Sound::AbstractSFXPlayer> _sfxPlayer;

  // Of the bottle.
  engine::Ref<engine::Animator> _animator;
  engine::Ref<BuildingBurger::SauceAnimations> _sauceAnimations;
  engine::Ref<engine::SceneObject> _viewTransform;
  engine::Tween _leaving;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
