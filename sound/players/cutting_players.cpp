/*
 * Registers the cutting and pouring players for reflection and works out the slide sound of the
 * two-handed pour. Only the two players that cut pieces list a field, their selected product.
 */
#include "sound/players/cutting_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(CuttingPiecesSFXPlayer, AbstractSFXPlayer, _selectedProduct)
REFLECT(CuttingPiecesCinemaSFXPlayer, AbstractSFXPlayer, _selectedProduct)
REFLECT(CuttingCubesSFXPlayer, AbstractSFXPlayer)
REFLECT(CuttingChopSFXPlayer, AbstractSFXPlayer)
REFLECT(CuttingHorizontalSFXPlayer, AbstractSFXPlayer)
REFLECT(KnifePickCinemaSFXPlayer, AbstractSFXPlayer)
REFLECT(PouringHandSFXPlayer, AbstractSFXPlayer)
REFLECT(PouringHandsSFXPlayer, AbstractSFXPlayer)
REFLECT(PouringKnifeCinemaSFXPlayer, AbstractSFXPlayer)

/// Garlic is swept off once; what follows slides like everything else.
std::string PouringHandsSFXPlayer::SlideKey() {
  // Reading the product also clears it, so asking for the key just to look at it would use up the
  // garlic sound.
  const ProductId product = std::exchange(_product, ProductId::Unknown);
  return product == ProductId::Garlic ? "s_BigBro.GarlicSlideHand" : "s_Onion.SliceMoveAside";
}

}  // namespace Sound
