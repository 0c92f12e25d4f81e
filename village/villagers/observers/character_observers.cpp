/*
 * Decides how many villagers of a role a zone gets and what they do first. Orderers fill the free
 * make-order activities once, at the start; wanderers are kept up to a limit, and a departure
 * schedules a later refill. Both kinds are created, given their zone, put on a point and only then
 * start to interact.
 */
#include "village/villagers/observers/character_observers.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "village/villagers/character.h"
#include "village/zones/base_zone.h"
#include "village/zones/make_order_activity.h"

namespace Village {

using engine::Ref;

REFLECT(OrdererObserver, BaseCharacterObserver)
REFLECT(WandererObserver, BaseCharacterObserver)
REFLECT(RecipientObserver, BaseCharacterObserver)
REFLECT(RunnerObserver, BaseCharacterObserver)

void OrdererObserver::InitInner() {
  _archetypeId = ArchetypeId::Orderer;
  _activityTypes = {&MakeOrderActivity::StaticType()};
}

void OrdererObserver::StartCreationAlgorithm() {
  for (const Ref<BaseZone>& zone : _zones) {
    if (!zone->HasAnyAvailableActivity()) continue;
    // The count is read once, before interactions begin to use the activities up: with 3
    // available, the body runs for 3, 2 and 1.
    for (int left = zone->GetAvailableActivitiesCount(*_activityTypes.front()); left > 0; --left) {
      const Ref<MakeOrderActivity> activity = zone->GetActivity<MakeOrderActivity>();
      const Ref<InteractionPoint> point = activity->GetAnyAvailableInteractionPoint();
      Character& orderer = *CreateCharacter(*zone, _archetypeId, _variantId);
      orderer.SetZone(zone.Get());
      PutOn(*point, orderer);
      activity->StartInteraction(orderer, *point);
    }
  }
}

void WandererObserver::InitInner() {
  _archetypeId = ArchetypeId::Wanderer;
  _activityTypes = {&WanderActivity::StaticType()};
}

void WandererObserver::StartCreationAlgorithm() {
  for (const Ref<BaseZone>& zone : _zones) {
    for (int left = RoomIn(*zone); left > 0; --left) Place(*zone);
  }
}

void WandererObserver::OnZoneCollectionDecreased(BaseZone& zone) {
  // Room is counted again when the delay ends, as the zone may have filled up or lost more
  // villagers by then.
  const auto refill = [this, zone = Ref(&zone)] {
    if (RoomIn(*zone) > 0) Place(*zone);
  };
  engine::Tween::Call(SpawnDelaySeconds, {this, refill}).SetClock(engine::TweenClock::Real);
}

int WandererObserver::RoomIn(const BaseZone& zone) const {
  const WanderActivity* wander = zone.GetActivity<WanderActivity>();
  if (!wander) return 0;
  // Only this role counts towards the limit, so orderers in the same zone take no room from
  // wanderers. Empty references are skipped.
  const auto present = std::ranges::count_if(
      zone.Characters(), [&](const Ref<Character>& one) { return one && one->ArchetypeId() == _archetypeId; });
  // The tighter limit wins: with 1 wanderer present and 5 free points it is min(3 - 1, 5) = 2,
  // with 1 free point it is 1. A result below zero counts as no room for both callers.
  return std::min(MaxPerZone - static_cast<int>(present), wander->GetAvailableInteractionPointsCount());
}

void WandererObserver::Place(BaseZone& zone) {
  Character& wanderer = *CreateCharacter(zone, _archetypeId, _variantId);
  wanderer.SetZone(&zone);
  SpawnActivity* spawn = zone.GetActivity<SpawnActivity>();
  WanderActivity* wander = zone.GetActivity<WanderActivity>();
  InteractionPoint* spawnPoint = spawn ? spawn->GetAnyAvailableInteractionPoint() : nullptr;
  InteractionPoint* wanderPoint = wander ? wander->GetAnyAvailableInteractionPoint() : nullptr;
  // Both points are looked up before either interaction starts, so a zone that lacks one of them
  // has neither taken.
  if (!spawnPoint || !wanderPoint) {
    engine::LogWarning(zone.Owner()->Path(), " has no free point for a wanderer: give it a spawn point for each one");
    return;
  }
  PutOn(*spawnPoint, wanderer);
  spawn->StartInteraction(wanderer, *spawnPoint);
  wander->StartInteraction(wanderer, *wanderPoint);
}

void RecipientObserver::InitInner() {
  _archetypeId = ArchetypeId::Recipient;
  _activityTypes = {&GetOrderActivity::StaticType()};
}

}  // namespace Village
