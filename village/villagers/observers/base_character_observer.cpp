/*
 * Does the part of filling zones that all roles share. Init asks the subclass for its activity
 * types, keeps the zones that offer at least one of them, and starts the subclass's creation step.
 * Each villager made here reports its disposal back, so that a subclass can replace it.
 */
#include "village/villagers/observers/base_character_observer.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "village/villagers/abilities/dispose_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/character.h"
#include "village/villagers/pools/i_characters_pool_controller.h"
#include "village/zones/interaction_point.h"
#include "village/zones/zones_holder.h"

namespace Village {

REFLECT(BaseCharacterObserver, Component, _charactersPoolController, _zonesHolder)
REFLECT(CharacterObserversHolder, Component, _characterObservers)

void BaseCharacterObserver::Init() {
  // Must run first: the filter below reads the activity types set here, and with none of them no
  // zone is kept.
  InitInner();
  for (const engine::Ref<BaseZone>& zone : _zonesHolder->AllZones()) {
    const auto offered = [&](const engine::Type* kind) { return zone->HasActivityType(*kind); };
    // The zone is tested first, since the check of its activities dereferences it.
    if (zone && std::ranges::any_of(_activityTypes, offered)) _zones.push_back(zone);
  }
  StartCreationAlgorithm();
}

Character* BaseCharacterObserver::CreateCharacter(BaseZone& zone, ArchetypeId archetypeId,
                                                  ArchetypeVariantId variantId) {
  Character* character = _charactersPoolController->CreateCharacterAutoVisual(archetypeId, variantId);
  // Done before the increase hook, so that the hook finds the villager already in the zone.
  zone.AddCharacter(*character);
  character->GetAbility<DisposeAbility>()->OnDisposeAction +=
      {this, [this, home = engine::Ref(&zone)] { OnZoneCollectionDecreased(*home); }};
  OnZoneCollectionIncreased(zone);
  return character;
}

void BaseCharacterObserver::PutOn(const InteractionPoint& point, Character& character) {
  character.GetAbility<MoveAbility>()->WarpTo(point.GetClosestPosition());
  character.Root()->SetRotation(point.Owner()->Rotation());
}

void CharacterObserversHolder::Init() {
  for (const engine::Ref<BaseCharacterObserver>& observer : _characterObservers) observer->Init();
}

}  // namespace Village
