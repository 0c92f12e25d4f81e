/*
 * Registers the peeling and dividing players with reflection, each with AbstractSFXPlayer as its
 * base and with no fields listed, since these players hold none.
 */
#include "sound/players/peeling_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(DividingSFXPlayer, AbstractSFXPlayer)
REFLECT(DividingLeafsSFXPlayer, AbstractSFXPlayer)
REFLECT(PeelingGameplaySFXPlayer, AbstractSFXPlayer)
REFLECT(PeelingGarlicSFXPlayer, AbstractSFXPlayer)
REFLECT(GreensPickSFXPlayer, AbstractSFXPlayer)
REFLECT(PeelingShrimpSFXPlayer, AbstractSFXPlayer)
REFLECT(PeelingUniversalSFXPlayer, AbstractSFXPlayer)
REFLECT(JarOpenSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
