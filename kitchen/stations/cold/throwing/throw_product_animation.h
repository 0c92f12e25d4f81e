#pragma once

#include "engine/core/action.h"
#include "gameplays/swipe/swipe_settings.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class HandView;
class ProductView;
}  // namespace Kitchen

namespace Kitchen::SceneParts::ColdProcessing {

/// The hand that tosses an onion up to be peeled in the air, and catches it again.
class IThrowProductAnimation : public Gameplays::Swipe::ISwipeable {
 public:
  virtual void Take(engine::Ref<ProductView> productView) = 0;
  /// Product and hand are hidden in the end.
  virtual void Throw(engine::Ref<ProductView> productView, engine::Action<> onComplete) = 0;
  /// The product ends upright on the waypoint, as its child.
  virtual void Catch(engine::Ref<engine::SceneObject> wp, engine::Ref<ProductView> productView,
                     engine::Action<> onComplete) = 0;
};

class ThrowProductAnimation : public engine::Component, public IThrowProductAnimation {
  REFLECTED(ThrowProductAnimation)
 public:
  static constexpr const char* TTake = "t_take";
  static constexpr const char* TThrow = "t_throw";
  static constexpr const char* TCatch = "t_catch";

  void Take(engine::Ref<ProductView> productView) override;
  void Throw(engine::Ref<ProductView> productView, engine::Action<> onComplete) override;
  void Catch(engine::Ref<engine::SceneObject> wp, engine::Ref<ProductView> productView,
             engine::Action<> onComplete) override;
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }

  // The clips' events. Taking has no end of its own: EndAnimation would repeat that of the last throw or catch.
  /// As a share of the product's own grip.
  void SetHandGrip(float factor);
  void ReparentProduct() { _productParentCallback(); }
  void EndAnimation();

 private:
  void ReachFor(engine::Ref<ProductView> productView);
  void Play(const char* trigger);
  void Leave();

  engine::Ref<engine::Animator> _moveAnimator;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _handOnProductWp;
  engine::Ref<engine::SceneObject> _productParent;  // carries the product
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;

  engine::Action<> _endAnimationCallback;
  engine::Action<> _productParentCallback;
  float _gripForce = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
