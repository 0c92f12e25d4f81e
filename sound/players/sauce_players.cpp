/*
 * Registers the sauce players with reflection.
 */
#include "sound/players/sauce_players.h"

#include "engine/data/codecs.h"

namespace Sound {

// HotSauceSfxPlayer also lists _thick, which has no setter, so reflection is its way to a value
// other than false.
REFLECT(AddBrineSfxPlayer, AbstractSFXPlayer)
REFLECT(AddFromPlateSfxPlayer, AbstractSFXPlayer)
REFLECT(AddSauseSfxPlayer, AbstractSFXPlayer)
REFLECT(GrabableWhiskSfxPlayer, AbstractSFXPlayer)
REFLECT(HotSauceSfxPlayer, AbstractSFXPlayer, _thick)
REFLECT(SaltingSfxPlayer, AbstractSFXPlayer)

}  // namespace Sound
