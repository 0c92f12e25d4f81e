#pragma once

#include "engine/objects/scene_object.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace engine {
class Animator;
class Particles;
}  // namespace engine
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Pouring {

/// A bag or a box of something that trickles.
class BreadingLoosePouringProduct : public engine::DataObject, public IInteractionElement {
  REFLECTED(BreadingLoosePouringProduct)
 public:
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  engine::Ref<engine::SceneObject> VisualPivot() const { return _visualPivot; }
  /// The station's sound event while it runs out.
  const std::string& Sound() const { return _sound; }
  void SetParticlesState(bool state);

 private:
  engine::Ref<engine::Particles> _looseParticles;  // the stream out of its mouth
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _visualPivot;  // what is carried; all that is seen lies below it
  std::string _sound;
};

/// The hand that tips a container over a plate.
class ILoosePouringAnimationObject {
 public:
  virtual ~ILoosePouringAnimationObject() = default;
  /// Comes to the plate and takes over the container where it stands.
  virtual void Init(engine::Ref<engine::SceneObject> animationWP, engine::Ref<engine::SceneObject> productVisual) = 0;
  virtual void MoveProductToWaypoint(engine::Action<> onComplete) = 0;
  /// From 0, upright, to 1, where it pours.
  virtual void UpdateRotation(float normalizedRotation) = 0;
  virtual void MoveProductOut(engine::Action<> onComplete) = 0;
};

class LoosePouringAnimationObject : public engine::Component, public ILoosePouringAnimationObject {
  REFLECTED(LoosePouringAnimationObject)
 public:
  void Init(engine::Ref<engine::SceneObject> animationWP, engine::Ref<engine::SceneObject> productVisual) override;
  void MoveProductToWaypoint(engine::Action<> onComplete) override;
  void UpdateRotation(float normalizedRotation) override;
  void MoveProductOut(engine::Action<> onComplete) override;

 private:
  void EndAnimation();

  engine::Ref<engine::Animator> _pouringAnimator;
  engine::Ref<Kitchen::UniversalAnimatorHandler> _pouringAnimatorHandler;
  engine::Ref<engine::SceneObject> _productWP;       // in the hand
  engine::Ref<engine::Particles> _pouringParticles;  // may be none

  engine::Ref<engine::SceneObject> _productVisual;
  engine::Action<> _onEndAnimation;
};

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Loose::Pouring
