/*
 * Registers the handler's animator field for reflection.
 */
#include "village/villagers/character_animations_handler.h"

#include "engine/data/codecs.h"

namespace Village {

REFLECT(CharacterAnimationsHandler, void, _animator)

}  // namespace Village
