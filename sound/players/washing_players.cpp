/*
 * Registers the washing sound players for reflection, each under AbstractSFXPlayer and with no
 * fields of its own.
 */
#include "sound/players/washing_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(FaucetOnSFXPlayer, AbstractSFXPlayer)
REFLECT(FaucetSFXPlayer, AbstractSFXPlayer)
REFLECT(SinkEnterSFXPlayer, AbstractSFXPlayer)
REFLECT(SinkEndSFXPlayer, AbstractSFXPlayer)
REFLECT(WashingEndSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
