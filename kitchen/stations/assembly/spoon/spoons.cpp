/*
 * Drives two spoons. AddSauceSpoon works with clips: it puts its animated object where a clip is
 * to play and fires a trigger, and the events named in OnCreate show the sauce layer, start its
 * spreading and call back. SauceSpoon slides in by tween, then takes its position from a delegate
 * at each late update and shrinks its heap by the distance covered, until HideSpoon stops it.
 */
#include "kitchen/stations/assembly/spoon/spoons.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/animator_extensions.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"

namespace Kitchen::SceneParts::BuildingBurger {

using App::AnimatorExtensions::SetTriggerImmediately;
using engine::Action;
using engine::vec3;

REFLECT(AddSauceSpoon, Component, _animatorHandler, _animObjectAnimator, _sauceParent, _spoon)
REFLECT(SauceSpoon, Component, _spoon, _tutorialObject, _spoonfulWp, _invitation)

void AddSauceSpoon::OnCreate() {
  const auto spread = [this] {
    if (engine::Animator* sauce = _sauceLayer->Animator()) SetTriggerImmediately(*sauce, SetSauceTrigger);
  };
  // Layer and callback are read when an event fires, so PrepareSauce must come before the clips.
  // EndAnimation calls a copy, because the callback may start another clip and so overwrite
  // _onComplete while it runs.
  _animatorHandler->Init({{"ShowSauce", {this, [this] { _sauceLayer->Owner()->SetActive(true); }}},
                          {"TransformSauce", {this, spread}},
                          {"EndAnimation", {this, [this] { Action<>{_onComplete}(); }}}});
}

void AddSauceSpoon::PrepareSauce(BurgerLayer* sauce, bool sauceStartState) {
  _sauceLayer = sauce;
  engine::SceneObject* layer = _sauceLayer->Owner();
  layer->SetActive(sauceStartState);
  layer->SetParent(_sauceParent.Get());
  layer->SetLocalPosition(vec3(0));
  layer->SetLocalEulerAngles(vec3(0));
}

void AddSauceSpoon::PlayGetSauceAnimation(Action<> onComplete) {
  Owner()->SetActive(true);
  _animObjectAnimator->Owner()->SetPosition(_dipWp->Position());
  _animObjectAnimator->SetTrigger(GetSauceTrigger);
  _onComplete = std::move(onComplete);
}

void AddSauceSpoon::PrepareForSetSauceAnimation() {
  Owner()->SetActive(true);
  PlayOverBurger(PrepareTrigger);
}

// Doesn't switch the object on: PlayGetSauceAnimation or PrepareForSetSauceAnimation must have
// done so.
void AddSauceSpoon::PlaySetSauceAnimation(Action<> onComplete) {
  PlayOverBurger(SetSauceTrigger);
  _onComplete = std::move(onComplete);
}

void AddSauceSpoon::PlayOverBurger(engine::AnimatorParameter trigger) {
  _animObjectAnimator->Owner()->SetPosition(_addingRootEndPosition);
  SetTriggerImmediately(*_animObjectAnimator, trigger);
}

void SauceSpoon::ShowSpoon(SpoonPositionDelegate spoonPositionDelegate, Action<> endAnimationCallback) {
  _spoonPositionDelegate = std::move(spoonPositionDelegate);
  const vec3 brush = _spoonPositionDelegate();
  Owner()->SetActive(true);
  _spoon->SetPosition(brush + SpoonOffset);
  const auto arrived = [this, endAnimationCallback] {
    _syncing = true;
    // Distance counts from here; otherwise the gap from an earlier position would use up sauce at
    // the first update.
    _brushedTo = _spoonPositionDelegate();
    if (_invitation) _invitation->SetActive(true);
    endAnimationCallback();
  };
  MoveTo(brush, 0.6f, {this, arrived});
}

void SauceSpoon::HideSpoon() {
  // Comes first, or OnLateUpdate would pull the spoon back to the brush while it slides out.
  _syncing = false;
  if (_invitation) _invitation->SetActive(false);
  MoveTo(_spoon->Position() + SpoonOffset, 0.7f, {this, [this] { Owner()->SetActive(false); }});
}

void SauceSpoon::Fill(engine::SceneObject& spoonful) {
  spoonful.SetParent(_spoonfulWp.Get());
  spoonful.SetLocalPosition(vec3(0));
  spoonful.SetLocalEulerAngles(vec3(0));
  _spoonful = &spoonful;
  // Read after the change of parent, to which a local scale is relative. SpreadAlong scales from
  // this size each time, so the shrinking doesn't compound.
  _fullSize = spoonful.LocalScale();
  _left = 1;
}

void SauceSpoon::OnLateUpdate() {
  if (!_syncing) return;
  const vec3 position = _spoonPositionDelegate();
  _spoon->SetPosition(position);
  if (position == _brushedTo) return;
  if (_invitation) _invitation->SetActive(false);
  SpreadAlong(glm::distance(position, _brushedTo));
  _brushedTo = position;
}

/// The sauce on the spoon gets less as it is spread, but for a rest that sticks to it.
void SauceSpoon::SpreadAlong(float distance) {
  constexpr float kSharePerMetre = 0.9f, kRest = 0.4f;
  // After 0.5 of brushing, 1 - 0.5 * 0.9 leaves 0.55, drawn 0.74 wide; from about 0.67 on it stays
  // at 0.4, drawn 0.63 wide.
  _left = std::max(_left - distance * kSharePerMetre, kRest);
  const float width = std::sqrt(_left);  // the bowl is round: what is left in it sinks more than it narrows
  if (_spoonful) _spoonful->SetLocalScale(_fullSize * vec3(width, _left, width));
}

void SauceSpoon::MoveTo(const vec3& position, float time, Action<> onComplete) {
  // Moves are tied to the owner so that a new one can end the last. A slide out still running
  // would otherwise switch off a spoon that has just been shown again.
  engine::Tweens::Kill(Owner());
  engine::Tween::Move(_spoon, position, time).SetTarget(Owner()).OnComplete(std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::BuildingBurger
