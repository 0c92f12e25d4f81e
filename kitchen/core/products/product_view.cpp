/*
 * Turns a product's reactions into animator triggers, and lists them for reflection next to the
 * waypoints and settings that the view holds.
 */
#include "kitchen/core/products/product_view.h"

#include "engine/animation/animator.h"

namespace Kitchen {

REFLECT(ProductView, Component, _animator, _handGripWp, _handGripForce, _topWp, _sliceHorizontalWp, _catchPosition,
        _productJarCap, _swypeTipWp, _componentsHolder, _swipeGameplayComponentsSettings, PlayTapReaction,
        PlayAttractAttention, PlaySlicePrepare, PlayZoomEnd, PlayIdle, PlayJarOpenReaction)

void ProductView::Play(const char* trigger) {
  if (_animator) _animator->SetTrigger(trigger);
}

}  // namespace Kitchen
