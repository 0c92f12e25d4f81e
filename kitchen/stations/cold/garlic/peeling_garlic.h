#pragma once

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"

namespace engine {
class Animator;
class ImpulseSource;
class Particles;
}  // namespace engine
namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager
namespace Kitchen {
class HandView;
class ProductView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// One blow of the fist, and the garlic's skin bursts off.
class IPeelingGarlic {
 public:
  virtual ~IPeelingGarlic() = default;
  virtual engine::Ref<InputManager::IInputItem> ClickItem() const = 0;
  /// The hands come; it calls back when they are ready.
  virtual void AnimatePeelingGarlic(engine::Action<> onComplete) = 0;
  virtual void Prepare(engine::Ref<ProductView> product) = 0;
  /// What each "MoveCamera" and "EndAnimation" of the clips calls from now on.
  virtual void SetAction(engine::Action<> nextStepAction) = 0;
  virtual void Hit() = 0;
  virtual void Dispose() = 0;
};

class PeelingGarlic : public engine::Component, public IPeelingGarlic {
  REFLECTED(PeelingGarlic)
 public:
  static constexpr const char* ActionTrigger = "t_action";

  engine::Ref<InputManager::IInputItem> ClickItem() const override;
  void AnimatePeelingGarlic(engine::Action<> onComplete) override;
  void Prepare(engine::Ref<ProductView> product) override;
  void SetAction(engine::Action<> nextStepAction) override { _nextStepAction = std::move(nextStepAction); }
  void Hit() override;
  void Dispose() override;

 protected:
  void OnCreate() override;

 private:
  void SmashGarlic();
  void PeelGarlic();
  void NextStep();

  engine::Ref<UniversalAnimatorHandler> _animationHandler;
  engine::Ref<engine::Animator> _animationObject;
  engine::Ref<engine::Particles> _hitParticles, _peelParticles;
  engine::Ref<engine::SceneObject> _garlicParent;   // holds the whole bulb
  engine::Ref<engine::SceneObject> _partialGarlic;  // cloves and loose skin
  engine::Ref<engine::SceneObject> _explosionEpicenter;
  engine::vec2 _explosionForce{0};  // the least and the most impulse that a piece of skin gets
  engine::Ref<HandView> _rightHandView, _leftHandView;
  engine::Ref<engine::ImpulseSource> _explosionCameraImpulse;
  float _shakeForce = 0.05f;
  engine::Ref<InputManager::BaseInputItem> _clickZone;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Action<> _nextStepAction;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
