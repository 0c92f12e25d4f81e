/*
 * Joins a villager's shell to its look and role, and passes zones, resets and queries on to them.
 * Init must come before SetZone and the type queries, which use the role or the look unchecked.
 */
#include "village/villagers/character.h"

#include "engine/data/codecs.h"
#include "gameplays/characters/character_visual.h"
#include "village/villagers/abilities/animation_ability.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/roles/abstract_archetype.h"
#include "village/zones/base_zone.h"

namespace Village {

REFLECT(Character, Component, _archetypeRoot, _visualRoot, _abilities)
REFLECT(CharacterVisualSetter, Component, _character, _characterVisual)

void Character::Init(CharacterVisual* visual, AbstractArchetype* archetype) {
  _visual = visual;
  _abstractArchetype = archetype;
  // Runs on each assembly, because a pooled shell may come back with another look.
  for (const auto& ability : _abilities) ability->Init(this, visual);
}

void Character::SetZone(BaseZone* zone) {
  _abstractArchetype->Init(this, zone);
  // Unchecked: a shell that is given a zone must have a MoveAbility.
  GetAbility<MoveAbility>()->SetZones(zone->Id());
}

void Character::Reset() {
  if (_abstractArchetype) _abstractArchetype->Reset();
  for (const auto& ability : _abilities) ability->Reset();
}

void Character::OnStart() {
  if (const auto animation = GetAbility<AnimationAbility>(); animation && _visual) animation->Update();
}

ArchetypeId Character::ArchetypeId() const {
  return _abstractArchetype->ArchetypeId();
}

App::CharacterTypeId Character::TypeId() const {
  return _visual->TypeId();
}

App::CharacterTypeVariantId Character::TypeVariantId() const {
  return _visual->VariantId();
}

AbstractAbility* Character::FindAbility(const engine::Type& kind) const {
  for (const auto& ability : _abilities) {
    if (ability->GetType().Is(kind)) return ability.get();
  }
  // GetAbility turns this into an empty reference, which callers must expect for an ability that a
  // shell may lack.
  return nullptr;
}

void CharacterVisualSetter::OnCreate() {
  // Without a role, SetZone and ArchetypeId must not be called on this villager.
  _character->Init(&*_characterVisual, nullptr);
}

}  // namespace Village
