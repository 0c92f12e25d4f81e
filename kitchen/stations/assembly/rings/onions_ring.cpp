/*
 * Takes two onion rings from the burger's layer into a pair of animated hands, shows them, lays
 * them down and returns them to their parents. PickPrepare has to come first: it fills
 * _ringsCachedParents, which the later phases use to pass on triggers and to give the rings back.
 * Pick, watch and put each leave their callback in _endAnimationCallback, and the "EndAnimation"
 * event of the animation calls it.
 */
#include "kitchen/stations/assembly/rings/onions_ring.h"

#include "app/helpers/animator_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/hands/hand_view.h"

namespace Kitchen::SceneParts::BuildingBurger {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(OnionsRing, Component, _watchAnimationWp, _watchAnimationFollowWp, _watchAnimationLookAtWp, _animationRoot,
        _animator, _animatorHandler, _rightHandView, _rightHandOnionRingParent, _leftHandView, _leftHandOnionRingParent)

void OnionsRing::OnCreate() {
  const auto grip = [this](Ref<HandView> hand, float value) {
    return Action<>{this, [hand, value] { hand->SetGrip(value, 0.2f); }};
  };
  // The callback is looked up when the event fires, so one binding serves all phases. It is called
  // through a copy, because it may start the next phase and overwrite the member while it runs.
  _animatorHandler->Init({{"Take_GripR", grip(_rightHandView, 2)},
                          {"Take_GripL", grip(_leftHandView, 2)},
                          {"Put_UngripR", grip(_rightHandView, 0)},
                          {"Put_UngripL", grip(_leftHandView, 0)},
                          {"Rings_Back_Reparent", {this, &OnionsRing::GiveRingsBack}},
                          {"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}}});
}

void OnionsRing::PickPrepare(Ref<SceneObject> wp, const std::vector<Ref<SceneObject>>& onionRings) {
  MoveTo(*wp);
  // Rings left from an earlier pick would otherwise be triggered and given back again.
  _ringsCachedParents.clear();
  // at() throws if the list holds fewer than two rings.
  Borrow(onionRings.at(0), _rightHandOnionRingParent.Get());
  Borrow(onionRings.at(1), _leftHandOnionRingParent.Get());
}

void OnionsRing::PickAnimation(Action<> endAnimationCallback) {
  _endAnimationCallback = std::move(endAnimationCallback);
  Owner()->SetActive(true);
  TellRings(TTake);
}

void OnionsRing::WatchAnimation(Action<> endAnimationCallback) {
  MoveTo(*_watchAnimationWp);
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, TLook);
  TellRings(TLook);
  _endAnimationCallback = std::move(endAnimationCallback);
}

void OnionsRing::PutAnimation(Action<> endAnimationCallback) {
  _endAnimationCallback = {this, [this, endAnimationCallback] {
                             Owner()->SetActive(false);
                             endAnimationCallback();
                           }};
  // Borrow set the scale to 1. Under a hand of world scale 1, a parent of world scale 0.8 now
  // gives a ring of 0.8, its size in the layer.
  for (const auto& [ring, parent] : _ringsCachedParents) ring->SetLocalScale(parent->WorldScale());
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, TPut);
  TellRings(TPut);
}

void OnionsRing::MoveTo(const SceneObject& wp) {
  _animationRoot->SetPosition(wp.Position());
  _animationRoot->SetRotation(wp.Rotation());
}

void OnionsRing::Borrow(const Ref<SceneObject>& ring, SceneObject* hand) {
  // The parent must be noted before SetParent replaces it with the hand.
  _ringsCachedParents.emplace_back(ring, ring->Parent());
  ring->SetParent(hand);
  ring->SetLocalPosition(vec3(0));
  ring->SetLocalEulerAngles(vec3(0));
  ring->SetLocalScale(vec3(1));
  ring->SetActive(true);
}

void OnionsRing::TellRings(engine::AnimatorParameter trigger) {
  for (const auto& [ring, parent] : _ringsCachedParents) {
    if (auto* animator = ring->Get<engine::Animator>())
      App::AnimatorExtensions::SetTriggerImmediately(*animator, trigger);
  }
}

void OnionsRing::GiveRingsBack() {
  for (const auto& [ring, parent] : _ringsCachedParents) {
    parent->SetActive(true);
    ring->SetParent(parent.Get());
    engine::Tween::MoveLocal(ring, vec3(0), 0.2f);
    engine::Tween::RotateLocal(ring, vec3(0), 0.2f);
  }
}

}  // namespace Kitchen::SceneParts::BuildingBurger
