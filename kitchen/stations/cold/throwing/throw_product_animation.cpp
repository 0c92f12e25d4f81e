/*
 * Drives the hand rig that takes, throws and catches a product. Each motion first places the
 * hand's waypoint, stores the grip force and the callbacks it needs, then activates the rig and
 * fires an animator trigger. The clip's events do the rest through SetHandGrip, ReparentProduct
 * and EndAnimation, which work on whatever the latest motion stored.
 */
#include "kitchen/stations/cold/throwing/throw_product_animation.h"

#include "app/helpers/animator_extensions.h"
#include "engine/data/codecs.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/core/products/product_view.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(ThrowProductAnimation, Component, _moveAnimator, _handView, _handOnProductWp, _productParent,
        _swipeGameplayComponentsSettings, SetHandGrip, ReparentProduct, EndAnimation)

void ThrowProductAnimation::Take(Ref<ProductView> productView) {
  _handView->SetGrip(0.2f, 0);
  ReachFor(productView);
  Play(TTake);
}

void ThrowProductAnimation::Throw(Ref<ProductView> productView, Action<> onComplete) {
  ReachFor(productView);
  // The view and the callback are captured by value because this runs at the end of the clip, long
  // after Throw has returned. onComplete comes last: if it starts another motion, a Leave after it
  // would reset and hide the rig again.
  const auto end = [this, productView, onComplete] {
    productView->Owner()->SetActive(false);
    Leave();
    onComplete();
  };
  _endAnimationCallback = {this, end};
  Play(TThrow);
}

void ThrowProductAnimation::Catch(Ref<SceneObject> wp, Ref<ProductView> productView, Action<> onComplete) {
  constexpr vec3 kTiltInPalm{-14.32f, -51.01f, -5.93f};
  const Ref<SceneObject> product = productView->Owner();
  // The product is not on the board yet, so the hand's target is worked out from the waypoint and
  // the grip's offset, not read from the grip's world position as in ReachFor. With wp at (1, 1,
  // 0) and an offset of (0, 0.1, 0) the hand aims at (1, 1.1, 0).
  _handOnProductWp->SetPosition(wp->Position() + productView->HandGripWp()->LocalPosition());
  product->SetParent(&*_productParent);
  product->SetLocalPosition(productView->CatchPosition());
  product->SetLocalEulerAngles(kTiltInPalm);
  _gripForce = productView->HandGripForce();

  // In a catch the product starts out in the hand, so the clip's reparenting event releases it to
  // the waypoint, where a take or a throw attaches it to the hand. The scale is set at once, while
  // position and rotation glide to zero over 0.2 seconds.
  const auto putDown = [product, wp] {
    constexpr float kSeconds = 0.2f;
    product->SetParent(&*wp);
    product->SetLocalScale(vec3(1));
    Tween::MoveLocal(product, vec3(0), kSeconds);
    Tween::Rotate(product, vec3(0), kSeconds);
  };
  const auto end = [this, onComplete] {
    Leave();
    onComplete();
  };
  _productParentCallback = {this, putDown};
  _endAnimationCallback = {this, end};
  Play(TCatch);
}

void ThrowProductAnimation::ReachFor(Ref<ProductView> productView) {
  _handOnProductWp->SetPosition(productView->HandGripWp()->Position());
  _gripForce = productView->HandGripForce();
  _productParentCallback = {this, [this, productView] { productView->Owner()->SetParent(&*_productParent); }};
}

void ThrowProductAnimation::Play(const char* trigger) {
  Owner()->SetActive(true);
  _moveAnimator->SetTrigger(trigger);
}

// The next grip is measured against the rig at rest.
void ThrowProductAnimation::Leave() {
  App::AnimatorExtensions::Reset(*_moveAnimator);
  Owner()->SetActive(false);
}

void ThrowProductAnimation::SetHandGrip(float factor) {
  _handView->SetGrip(_gripForce * factor, 0.3f);
}

void ThrowProductAnimation::EndAnimation() {
  _endAnimationCallback();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
