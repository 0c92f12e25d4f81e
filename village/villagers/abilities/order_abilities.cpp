/*
 * Lets a villager be tapped and carry its food. Waiting stores one action, turns the markers'
 * colliders on and subscribes to their click events; a tap then runs from the marker through the
 * ability to that action. A reset undoes all of this, and puts the props of the villager's look
 * away.
 */
#include "village/villagers/abilities/order_abilities.h"

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"
#include "gameplays/characters/character_visual.h"

namespace Village {

using engine::Action;

REFLECT(BubbleAbility, AbstractAbility, _bubble)
REFLECT(ClickMarker, Component, _collider)
REFLECT(ClickAbility, AbstractAbility, _clickMarkers)
REFLECT(GrabAbility, AbstractAbility)

void ClickMarker::SetColliderState(bool state) {
  _collider->SetEnabled(state);
}

void ClickAbility::StartWaiting(Action<> clickAction) {
  Reset();  // or one tap would count twice
  _clickAction = std::move(clickAction);
  for (const engine::Ref<ClickMarker>& marker : _clickMarkers) {
    marker->SetColliderState(true);
    marker->OnClick += Action{this, &ClickAbility::OnMarkerClick};
  }
}

void ClickAbility::Reset() {
  _clickAction = nullptr;
  for (const engine::Ref<ClickMarker>& marker : _clickMarkers) {
    marker->SetColliderState(false);
    // An equal action, built from the same object and method, finds the subscription made in
    // StartWaiting.
    marker->OnClick -= Action{this, &ClickAbility::OnMarkerClick};
  }
}

void GrabAbility::TakeFood() {
  // A look may lack either prop, and is then left as it is.
  if (engine::SceneObject* burger = Visual().Burger()) burger->SetActive(true);
  if (engine::SceneObject* tray = Visual().Tray()) tray->SetActive(true);
}

void GrabAbility::DisableFood() {
  if (engine::SceneObject* burger = Visual().Burger()) burger->SetActive(false);
}

void GrabAbility::Reset() {
  Visual().PutPropsAway();
}

}  // namespace Village
