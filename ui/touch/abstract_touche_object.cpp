/*
 * Listens to the UI item on its own object while enabled, and passes press, click and release on
 * to the virtual operations of the derived class. What OnCreate collects serves the rest: the item
 * for the subscriptions, the animations and drag items for switching availability. A derived class
 * that overrides these life cycle methods therefore has to call them.
 */
#include "ui/touch/abstract_touche_object.h"

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace UI {

REFLECT(AbstractToucheObject, Component, SetColliderState, SetAvailability)

engine::Collider* AbstractToucheObject::Collider() const {
  return Get<engine::Collider>();
}

void AbstractToucheObject::SetColliderState(bool state) {
  if (engine::Collider* collider = Collider()) collider->SetEnabled(state);
}

void AbstractToucheObject::SetAvailability(bool state) {
  _availability = state;
  for (const auto& item : _tweenItems) {
    if (item) item->SetEnabled(state);
  }
  for (const auto& item : _dragItems) {
    if (item) item->SetEnabled(state);
  }
}

void AbstractToucheObject::OnCreate() {
  // Collected once, so SetAvailability doesn't reach an animation or drag item that is added below
  // later.
  for (engine::PressAnimation* item : Owner()->GetAllInChildren<engine::PressAnimation>()) _tweenItems.push_back(item);
  for (engine::DragItem* item : Owner()->GetAllInChildren<engine::DragItem>()) _dragItems.push_back(item);
  _uiItem = Get<engine::UiItem>();
}

void AbstractToucheObject::OnEnable() {
  if (!_uiItem) return;
  _uiItem->OnDown += engine::Action{this, &AbstractToucheObject::PressHandler};
  _uiItem->OnClick += engine::Action{this, &AbstractToucheObject::ActionHandler};
  _uiItem->OnRelease += engine::Action{this, &AbstractToucheObject::ReleaseHandler};
}

void AbstractToucheObject::OnDisable() {
  if (!_uiItem) return;
  // Mirrors OnEnable: a handler added there needs its counterpart here.
  _uiItem->OnDown -= engine::Action{this, &AbstractToucheObject::PressHandler};
  _uiItem->OnClick -= engine::Action{this, &AbstractToucheObject::ActionHandler};
  _uiItem->OnRelease -= engine::Action{this, &AbstractToucheObject::ReleaseHandler};
}

void AbstractToucheObject::PressHandler() {
  if (!_availability) return;
  Presed();
  // Set after the call, so during the first Presed IsPressed is still false; during Released it is
  // still true.
  _isPressed = true;
}

void AbstractToucheObject::ActionHandler() {
  if (_availability) Action();
}

void AbstractToucheObject::ReleaseHandler() {
  if (!_availability) return;
  Released();
  _isPressed = false;
}

}  // namespace UI
