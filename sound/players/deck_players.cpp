#include "sound/players/deck_players.h"

#include "engine/data/codecs.h"

namespace Sound {

REFLECT(ColdHubSFXPlayer, AbstractSFXPlayer)
REFLECT(StartDeckSFXPlayer, AbstractSFXPlayer)
REFLECT(PickDeckSFXPlayer, AbstractSFXPlayer)
REFLECT(PlaceToDeckSFXPlayer, AbstractSFXPlayer)
REFLECT(PutSFXPlayer, AbstractSFXPlayer)
REFLECT(StartCharacterSFXPlayer, AbstractSFXPlayer)
REFLECT(ThrowProductAnimationSFXPlayer, AbstractSFXPlayer)
REFLECT(ExampleSFXPlayer, AbstractSFXPlayer)

}  // namespace Sound
