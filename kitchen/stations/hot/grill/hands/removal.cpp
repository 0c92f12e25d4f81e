/*
 * Lets a hand and a spatula carry food off the grate and lay it down elsewhere. Each lift or put
 * starts a clip with a trigger, and the caller's callback waits in a field until an event of that
 * clip calls it. In between, the product hangs under a node of the tool, so the clip moves both.
 * The order is lift, prepare at the target, then put, because the later steps use the product and
 * the place that the earlier ones stored.
 */
#include "kitchen/stations/hot/grill/hands/removal.h"

#include "app/helpers/animator_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "sound/players/grill_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

// RemoveBun lists its clip events here as methods, while RemoveCutlet lists none and gets its
// events through _animatorHandler.
REFLECT(RemoveBun, Component, _animator, _handView, _productHandWp, GripHand, Reparent, EndAnimation)
REFLECT(RemoveCutlet, Component, _animator, _animatorHandler, _cutletRoot, _sfxHandler, _sfxPlayer)

void RemoveBun::TurnAnimation(Ref<SimpleGrilledProduct> product, Action<> endCallback) {
  Owner()->SetPosition(product->GetWp(HandWpName)->Position());
  _product = product;
  _endAnimationCallback = std::move(endCallback);
  Owner()->SetActive(true);
  _animator->SetTrigger("t_turn");
}

void RemoveBun::Prepare(Ref<SceneObject> wp, Action<> endCallback) {
  _productWp = wp;
  Owner()->SetPosition(wp->Position());
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, "t_prepareToPut");
  // No clip event is awaited here: the callback runs before Prepare returns.
  endCallback();
}

void RemoveBun::PutAnimation(Action<> endCallback) {
  // Without an earlier TurnAnimation there is no bun to lay down, so the caller goes on at once
  // and no clip starts.
  if (!_product) return endCallback();
  const auto end = [this, endCallback] {
    // Hiding comes first: if the callback starts the next turn with this hand, a later
    // SetActive(false) would hide it again.
    Owner()->SetActive(false);
    endCallback();
  };
  _endAnimationCallback = {this, end};
  _handView->SetGrip(0, 0.3f);
  _animator->SetTrigger("t_put");
}

void RemoveBun::GripHand() {
  _handView->SetGrip(0.7f, 0.2f);
  _product->Root()->SetParent(&*_productHandWp);
}

void RemoveBun::Reparent() {
  _product->Root()->SetParent(&*_productWp);
}

void RemoveCutlet::OnCreate() {
  // The lambdas read the callback fields when an event fires, so this one registration serves each
  // later lift and put with the callbacks stored by then.
  _animatorHandler->Init({{"AdditionalProductReaction", {this, [this] { _additionalProduceReactionCallback(); }}},
                          {"StopFryingLoop", {this, [this] { _stopFryingLoopSfxCallback(); }}},
                          {"EndAnimation", {this, [this] { _endAnimationCallback(); }}}});
}

void RemoveCutlet::LiftUpCutlet(Ref<SimpleGrilledProduct> product, Action<> additionalReaction, Action<> endCallback,
                                Action<> stopFryingLoop) {
  _additionalProduceReactionCallback = std::move(additionalReaction);
  _endAnimationCallback = std::move(endCallback);
  _stopFryingLoopSfxCallback = std::move(stopFryingLoop);
  _currentProduct = product;
  // Read before the product changes parents below; after that, Parent() would be _cutletRoot and
  // no longer the spot where the product lay.
  Owner()->SetPosition(product->Root()->Parent()->Position());
  Owner()->SetActive(true);
  product->Root()->SetParent(&*_cutletRoot);
  _sfxPlayer->SetSelectedProductId(product->ProductId());
  _animator->SetTrigger("t_liftUp");
}

void RemoveCutlet::PrepareForPutCutlet(Ref<SceneObject> wp) {
  _cutletWp = wp;
  Owner()->SetPosition(wp->Position());
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, "t_prepareToPut");
}

void RemoveCutlet::PutCutlet(Action<> additionalReaction, Action<> endCallback) {
  _sfxPlayer->SetSelectedProductId(_currentProduct->ProductId());
  _additionalProduceReactionCallback = std::move(additionalReaction);
  const auto end = [this, endCallback] {
    // The product changes parents before the callback runs, so the caller finds it already under
    // its target.
    _currentProduct->Root()->SetParent(_cutletWp.Get());
    endCallback();
  };
  _endAnimationCallback = {this, end};
  _animator->SetTrigger("t_put");
}

}  // namespace Kitchen::SceneParts::HotProcessing
