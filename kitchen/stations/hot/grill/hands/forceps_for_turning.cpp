/*
 * Turns one product over with the forceps. TurnProduct places the tool and, a moment later, hangs
 * the product on it; Squeeze, Unsqueeze and EndAnimation then work on _currentProduct, and the
 * last puts it back under its old parent. Only one turn can run at a time, since product, parent
 * and callback are single fields.
 */
#include "kitchen/stations/hot/grill/hands/forceps_for_turning.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "kitchen/core/hands/tool_view.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::Tween;

REFLECT(ForcepsForTurning, Component, _productWp, _forcepsTool, Squeeze, Unsqueeze, EndAnimation)

namespace {
constexpr float kJawSeconds = 0.1f;
}

void ForcepsForTurning::TurnProduct(Ref<SimpleGrilledProduct> product, Action<> endCallback) {
  constexpr float kSecondsToSettle = 0.1f;  // the waypoint stands in the clip's first pose by then
  _currentProduct = product;
  _endAnimationCallback = std::move(endCallback);
  Owner()->SetPosition(product->GetWp(ForcepsWpName)->Position());
  // Read now, as the delayed call below changes the parent.
  _cachedParent = product->Root()->Parent();
  product->SetGrillingParticlesState(false);
  Owner()->SetActive(true);
  if (product->HangsFromForceps()) Owner()->Get<engine::Animator>()->SetTrigger("t_hang");
  Tween::Call(kSecondsToSettle, {this, [this, product] { product->Root()->SetParent(&*_productWp); }})
      .SetClock(engine::TweenClock::Real);
}

void ForcepsForTurning::Squeeze() {
  _forcepsTool->SetState(_currentProduct->ForcepsSqueezeForce(), kJawSeconds);
  if (_currentProduct->HangsFromForceps()) _currentProduct->AnimationHang();
}

void ForcepsForTurning::Unsqueeze() {
  _forcepsTool->SetState(0, kJawSeconds);
  // Brings the grilling value to 1 within a second while the product turns over.
  _currentProduct->SetGrillingValue(1, 1);
  _currentProduct->AnimationTurn();
}

void ForcepsForTurning::EndAnimation() {
  _currentProduct->Root()->SetParent(_cachedParent.Get());
  // Switched off before the callback, which may start the next turn and so switch the forceps on
  // again.
  Owner()->SetActive(false);
  _endAnimationCallback();
}

}  // namespace Kitchen::SceneParts::HotProcessing
