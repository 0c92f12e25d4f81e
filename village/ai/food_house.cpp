/*
 * A food house shares its places among villagers by looking through its slots in list order: the
 * first free one is offered and reserved, the first busy one is released. Each place keeps its own
 * busy flag, and the house derives its state from those flags, so a house without places counts as
 * busy.
 */
#include "village/ai/food_house.h"

#include <utility>

#include "engine/data/codecs.h"

namespace Village::AI::ActivitiesSystem {

REFLECT(PlainActivityObject, Component)
REFLECT(FoodHouseActivityObject, PlainActivityObject)
REFLECT(FoodHouse, Component, _controller, _activitiesSlots, _cameraWp)

bool PlainActivityObject::TryReserve(engine::SceneObject*) {
  // The flag ends up set either way; only the caller that found it clear gets true.
  return !std::exchange(_isBusy, true);
}

engine::SceneObject* FoodHouse::ActivityTransform() const {
  // Ask for this before reserving: with two free places it gives the first, but once that is
  // reserved it gives the second.
  const FoodHouseActivityObject* free = FirstSlot(false);
  return free ? free->ActivityTransform() : Owner();
}

bool FoodHouse::TryReserve(engine::SceneObject* user) {
  FoodHouseActivityObject* free = FirstSlot(false);
  return free && free->TryReserve(user);
}

void FoodHouse::Release() {
  if (FoodHouseActivityObject* busy = FirstSlot(true)) busy->Release();
}

void FoodHouse::OnDisable() {
  if (_controller) _controller->Unregister(this);  // at the scene's end it may have gone first
}

FoodHouseActivityObject* FoodHouse::FirstSlot(bool busy) const {
  for (const engine::Ref<FoodHouseActivityObject>& slot : _activitiesSlots) {
    if (slot->IsBusy() == busy) return slot.Get();
  }
  return nullptr;
}

}  // namespace Village::AI::ActivitiesSystem
