/*
 * Activity objects enlist with the ActivityController on enable and leave it on disable, keyed by
 * their own class. Reserving one goes through PlainActivityObject's busy flag, and the tapped food
 * house then also hands its guest to the click handler. A Seeker raises an event when its reached
 * state changes, and a SeekActivityObject mirrors it.
 */
#include "village/ai/activity_objects.h"

#include "engine/data/codecs.h"
#include "village/ai/food_house_visit.h"

namespace Village::AI::ActivitiesSystem {

REFLECT(RegisteredActivityObject, PlainActivityObject, _controller)
REFLECT(FoodCourt, RegisteredActivityObject)
REFLECT(GardenBed, RegisteredActivityObject)
REFLECT(WaterHolder, RegisteredActivityObject)
REFLECT(FoodHouseActivityObject_old, RegisteredActivityObject, _foodHouseClickHandler)
REFLECT(Seeker, RegisteredActivityObject, IsSeeker, SetHasReached)
REFLECT(SeekActivityObject, RegisteredActivityObject, SetSeeker)
REFLECT(ActivityTypeSelector, Component, firstActivityTypeName, secondActivityTypeName, thirdActivityTypeName,
        fourthActivityTypeName)
REFLECT(Wish, Component)

void RegisteredActivityObject::OnEnable() {
  _controller->Register(GetType(), this);
}

void RegisteredActivityObject::OnDisable() {
  if (_controller) _controller->Unregister(GetType(), this);  // at the scene's end it may have gone first
}

bool FoodHouseActivityObject_old::TryReserve(engine::SceneObject* user) {
  // The place is reserved first, so that a refused user can't displace the guest the click handler
  // already waits for.
  if (!PlainActivityObject::TryReserve(user)) return false;
  if (auto* guest = user ? user->Get<CharacterStateHandler>() : nullptr) _foodHouseClickHandler->InitCharacter(*guest);
  return true;
}

void Seeker::SetHasReached(bool hasReached) {
  // Setting the same value again raises no event, so listeners hear changes only.
  if (_hasReached == hasReached) return;
  _hasReached = hasReached;
  OnHasReached(hasReached);
}

void SeekActivityObject::SetSeeker(engine::SceneObject* seeker) {
  _seeker = seeker;
  if (Seeker* one = seeker ? seeker->Get<Seeker>() : nullptr) {
    one->OnHasReached += {this, &SeekActivityObject::HandleHasReached};
  }
}

}  // namespace Village::AI::ActivitiesSystem
