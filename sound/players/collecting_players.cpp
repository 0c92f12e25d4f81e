/*
 * Registers the players of the collecting scenes for reflection; none lists a field, not even the
 * current product.
 */
#include "sound/players/collecting_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(FridgeCollectingSFXPlayer, AbstractSFXPlayer)
REFLECT(FridgeSFXPlayer, AbstractSFXPlayer)
REFLECT(RackSFXPlayer, AbstractSFXPlayer)
REFLECT(MascotSFXPlayer, AbstractSFXPlayer)
REFLECT(ParticlesSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
