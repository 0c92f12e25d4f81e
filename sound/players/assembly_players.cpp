/*
 * Registers the players of the burger's assembly with the engine's reflection; none of them lists
 * a field.
 */
#include "sound/players/assembly_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(BuildingBurgerSFXPlayer, AbstractSFXPlayer)
REFLECT(UniversalBuildingBurgerSFXPlayer, AbstractSFXPlayer)
REFLECT(AddOnionSFXPlayer, AbstractSFXPlayer)
REFLECT(SauceSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
