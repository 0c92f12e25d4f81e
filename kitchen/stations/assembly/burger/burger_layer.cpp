/*
 * Drives the animators of a layer and turns their events back into callbacks. ShowAnimation stores
 * two actions and sets a trigger, and the handler's events run them later; without an animator
 * both run at once. Triggers reach the additional animators only through the main one's check, so
 * a layer without that stays still.
 */
#include "kitchen/stations/assembly/burger/burger_layer.h"

#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::SceneParts::BuildingBurger {

REFLECT(BurgerLayer, Component, _layerId, _topWp, _grilledProductMesh, _animator, _additionalAnimators,
        _animatorHandler, _fallForce, _closedBurgerOffset, _wpsHolder, _componentsHolder, _additionalObjects)
REFLECT(AddSpoonSauceHolder, Component, _parentRoot, _sauces)

void BurgerLayer::OnCreate() {
  if (!_animatorHandler) return;
  // Each event runs a copy of the stored action. A callback may start another ShowAnimation, which
  // overwrites the field while the action is still running.
  _animatorHandler->Init({{"Reaction", {this, [this] { engine::Action<>{_reactionCallback}(); }}},
                          {"EndAnimation", {this, [this] { engine::Action<>{_endAnimationCallback}(); }}}});
}

void BurgerLayer::ShowAnimation(engine::Action<> reactionCallback, engine::Action<> endAnimationCallback) {
  _reactionCallback = reactionCallback;
  _endAnimationCallback = endAnimationCallback;
  if (_animator) return SetTrigger(TShow);
  reactionCallback();
  endAnimationCallback();
}

void BurgerLayer::ReactionAnimation(float forceNormalized) {
  if (!_animator) return;
  // The weight goes in before the trigger, so that the reaction starts with the force of this fall
  // and not of the last.
  _animator->SetFloat(FProductWeight, forceNormalized);
  for (const auto& animator : _additionalAnimators) animator->SetFloat(FProductWeight, forceNormalized);
  SetTrigger(TReaction);
}

void BurgerLayer::InitCondition(engine::AnimatorParameter trigger) {
  for (const auto& object : _additionalObjects) object->SetActive(true);
  _grilledProductMesh.SetGrilledState(1);
  SetTrigger(trigger);  // so that its first picture is right
  // Again a little later, since the burger may be switched on only after this call.
  if (_animator) engine::Tween::Call(0, {this, [this, trigger] { SetTrigger(trigger); }});
}

void BurgerLayer::SetTrigger(engine::AnimatorParameter trigger) {
  if (!_animator) return;
  _animator->SetTrigger(trigger);
  for (const auto& animator : _additionalAnimators) animator->SetTrigger(trigger);
}

// Goes by the layer's id and not by the product, and returns the first match.
BurgerLayer* AddSpoonSauceHolder::GetSauce([[maybe_unused]] ProductId productId) const {
  for (const auto& sauce : _sauces) {
    if (sauce->LayerId() == BurgerLayerId::SauceBurger) return sauce.Get();
  }
  return nullptr;
}

}  // namespace Kitchen::SceneParts::BuildingBurger
