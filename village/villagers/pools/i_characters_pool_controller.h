#pragma once

#include "app/ids.h"
#include "village/villagers/archetype_id.h"

namespace Village {

class Character;

/// Where villagers come from. One goes back through its DisposeAbility.
class ICharactersPoolController {
 public:
  virtual ~ICharactersPoolController() = default;

  virtual void Init() = 0;
  /// Of the species that is seen least.
  virtual Character* CreateCharacterAutoVisual(ArchetypeId archetype, ArchetypeVariantId archetypeVariant) = 0;
  virtual Character* CreateCharacterManualVisual(ArchetypeId archetype, ArchetypeVariantId archetypeVariant,
                                                 App::CharacterTypeId type, App::CharacterTypeVariantId variant) = 0;
};

}  // namespace Village
