/*
 * Registers the grill players with reflection, each with AbstractSFXPlayer as its base.
 */
#include "sound/players/grill_players.h"

#include "engine/data/codecs.h"

namespace Sound {

// Of the players that hold a selection, TakeProductSFXPlayer alone lists it as a reflected field,
// so renaming that field touches this list too.
REFLECT(GrillingSFXPlayer, AbstractSFXPlayer)
REFLECT(GrillBoxSFXPlayer, AbstractSFXPlayer)
REFLECT(OverviewCutletSFXPlayer, AbstractSFXPlayer)
REFLECT(PlaceProductsSFXPlayer, AbstractSFXPlayer)
REFLECT(RawProductSetSFXPlayer, AbstractSFXPlayer)
REFLECT(ProductPickHandSFXPlayer, AbstractSFXPlayer)
REFLECT(SaltingSFXPlayer, AbstractSFXPlayer)
REFLECT(TakeProductSFXPlayer, AbstractSFXPlayer, _selectedProductId)
REFLECT(ToolSFXPlayer, AbstractSFXPlayer)
REFLECT(ForcepsForCutletSFXPlayer, AbstractSFXPlayer)
REFLECT(RemoveBunSFXPlayer, AbstractSFXPlayer)
REFLECT(CheesePlaceToCutletSFXPlayer, AbstractSFXPlayer)
REFLECT(CheeseSliceUnpackSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
