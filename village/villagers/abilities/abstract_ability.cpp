/*
 * Holds the villager and the look that an ability works on. Init must come before the accessors,
 * which follow the references unchecked.
 */
#include "village/villagers/abilities/abstract_ability.h"

#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "gameplays/characters/character_visual.h"
#include "village/villagers/i_character.h"

namespace Village {

REFLECT(AbstractAbility, DataObject)

void AbstractAbility::Init(ICharacter* character, CharacterVisual* visual) {
  _character = character;
  _visual = visual;
}

void AbstractAbility::Reset() {
  // Finds only what was started with SetTarget(this), so abilities must mark their tweens that
  // way.
  engine::Tweens::Kill(this);
}

ICharacter& AbstractAbility::Character() const {
  return *_character;
}

CharacterVisual& AbstractAbility::Visual() const {
  return *_visual;
}

engine::Animator& AbstractAbility::Animator() const {
  return _visual->Animator();
}

}  // namespace Village
