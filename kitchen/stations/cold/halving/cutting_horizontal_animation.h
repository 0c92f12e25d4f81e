#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class ProductView;
}  // namespace Kitchen

// The "С" of Сutting in these names is the Cyrillic letter; the aliases below can be typed on any keyboard.
namespace Kitchen::SceneParts::ColdProcessing {

/// Two hands that halve a bun or an onion with the knife held level.
class IСuttingHorizontalAnimation {
 public:
  virtual ~IСuttingHorizontalAnimation() = default;
  virtual engine::Ref<engine::SceneObject> MaskotWp() const = 0;
  /// The knife comes to the height of the product's cut, and the left hand holds the product down.
  virtual void TakeKnifeAnimation(engine::Ref<ProductView> productView) = 0;
  /// The same, but they are there at once.
  virtual void TakeKnifeSkip(engine::Ref<ProductView> productView) = 0;
  virtual void CutAnimation(engine::Action<> endAnimationCallback) = 0;
};

class СuttingHorizontalAnimation : public engine::Component, public IСuttingHorizontalAnimation {
  REFLECTED(СuttingHorizontalAnimation)
 public:
  static constexpr float ProductParticlesDelay = 0.2f;  // seconds from the start of the cut to the first crumbs

  engine::Ref<engine::SceneObject> MaskotWp() const override { return _maskotWP; }
  void TakeKnifeAnimation(engine::Ref<ProductView> productView) override;
  void TakeKnifeSkip(engine::Ref<ProductView> productView) override;
  void CutAnimation(engine::Action<> endAnimationCallback) override;
  void Prepare(engine::Ref<ProductView> productView);

  // The clips' events.
  void ProductReaction() { _productReactionAction(); }
  void LeftHandGrip();
  void RightHandGrip();
  void EndAnimation();

 private:
  /// Prepares, and tells where the knife has to be.
  engine::vec3 StartTake(engine::Ref<ProductView> productView);

  engine::Ref<engine::SceneObject> _maskotWP;
  engine::Ref<engine::Animator> _animator;
  engine::Ref<engine::SceneObject> _knifeRoot, _knifeStartWp, _knifeSliceWp;
  engine::Ref<HandView> _leftHand;
  engine::Ref<engine::SceneObject> _leftHandRoot;
  engine::Ref<HandView> _rightHand;

  engine::Action<> _productReactionAction;
  engine::Action<> _endAnimationCallback;
  engine::Ref<ProductView> _productView;
};

/// Stands beside the animator and hands its events on.
class СuttingHorizontalAnimationHandler : public engine::Component {
  REFLECTED(СuttingHorizontalAnimationHandler)
 public:
  void LeftHandGrip() { _сuttingHorizontalAnimation->LeftHandGrip(); }
  void RightHandGrip() { _сuttingHorizontalAnimation->RightHandGrip(); }
  void EndAnimation() { _сuttingHorizontalAnimation->EndAnimation(); }
  void ProductReaction() { _сuttingHorizontalAnimation->ProductReaction(); }

 private:
  engine::Ref<СuttingHorizontalAnimation> _сuttingHorizontalAnimation;
};

using ICuttingHorizontalAnimation = IСuttingHorizontalAnimation;
using CuttingHorizontalAnimation = СuttingHorizontalAnimation;
using CuttingHorizontalAnimationHandler = СuttingHorizontalAnimationHandler;

}  // namespace Kitchen::SceneParts::ColdProcessing
