/*
 * Registers the players of the serving step with reflection, without any fields.
 */
#include "sound/players/serving_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(PackingSFXPlayer, AbstractSFXPlayer)
REFLECT(PickingSFXPlayer, AbstractSFXPlayer)
REFLECT(ServingCompositionSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
