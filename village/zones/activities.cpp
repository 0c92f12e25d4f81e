/*
 * Finds free interaction points and holds them for a set time. Occupancy lives in the points
 * themselves, so each question reads it afresh. A timed hold reserves its point at once and later
 * goes through EndInteraction(), which leaves the rest to the subclass.
 */
#include "village/zones/activities.h"

#include <algorithm>
#include <limits>

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Village {

REFLECT(GallivoActivity, DataObject)
REFLECT(ContainerActivity, GallivoActivity)
REFLECT(InteractableActivity, GallivoActivity, Interactions)
REFLECT(SpawnActivity, InteractableActivity)
REFLECT(WanderActivity, InteractableActivity)
REFLECT(ExitActivity, InteractableActivity)
REFLECT(GetOrderActivity, InteractableActivity)

int InteractableActivity::GetAvailableInteractionPointsCount() const {
  return static_cast<int>(std::ranges::count_if(Interactions, [](const auto& point) { return !point->IsOccupied(); }));
}

InteractionPoint* InteractableActivity::GetAnyAvailableInteractionPoint() const {
  const auto free = std::ranges::find_if(Interactions, [](const auto& point) { return !point->IsOccupied(); });
  return free == Interactions.end() ? nullptr : free->Get();
}

InteractionPoint* InteractableActivity::GetClosestAvailablePointTo(const engine::SceneObject& object) const {
  InteractionPoint* closest = nullptr;
  // Any real distance beats infinity, so null is left only when no point was free.
  float least = std::numeric_limits<float>::infinity();
  for (const engine::Ref<InteractionPoint>& point : Interactions) {
    if (point->IsOccupied()) continue;
    const float distance = glm::distance(point->GetClosestPosition(), object.Position());
    // Strictly less, so the first of equals stays: at 4, 2 and 2 metres the second point wins.
    if (distance < least) least = distance, closest = point.Get();
  }
  return closest;
}

void InteractableActivity::HoldFor(float seconds, Character& character, InteractionPoint& point) {
  point.Reserve(character);
  // This only ends the interaction. The base EndInteractionInner() does nothing, so a subclass
  // that holds points this way must release them there, as SpawnActivity does after its 3 seconds.
  engine::Tween::Call(seconds, {this, [this, &point] { EndInteraction(point); }})
      .SetClock(engine::TweenClock::Real)
      .SetTarget(&point);
}

}  // namespace Village
