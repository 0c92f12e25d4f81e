/*
 * Ties a role to one villager and one zone, and unties it again.
 */
#include "village/villagers/roles/abstract_archetype.h"

#include "engine/data/codecs.h"
#include "village/villagers/character.h"
#include "village/zones/base_zone.h"

namespace Village {

REFLECT(AbstractArchetype, Component)

void AbstractArchetype::Init(Village::Character* character, Village::BaseZone* zone) {
  _character = character;
  _zone = zone;
  InitInner();
}

void AbstractArchetype::Reset() {
  // First, while the subclass can still reach its villager and zone.
  ResetInner();
  _character = nullptr;
  _zone = nullptr;
}

}  // namespace Village
