/*
 * Registers the board and cold-shelf players with reflection and fills the sample table, where two
 * keys are wrapped so that they log before they give their sound.
 */
#include "sound/players/deck_players.h"

#include "app/logging/log_editor.h"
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

void ExampleSFXPlayer::FillDictionary(SfxTable& sounds) {
  const auto traced = [](const char* trace, const SfxKey& key) {
    // The lambda copies the key, which may be a temporary, but of the trace only the pointer, so
    // that text must live on as a literal does. The comma drops the log call's result and returns
    // the key's.
    return SfxKey(key.Keys(), [=] { return App::LogEditor(trace), key(); });
  };
  sounds.Add("TestBase", "s_Fridge.DoorOpen");
  sounds.Add("TestProduct", traced("GetCutSFX()", "s_Onion.StopCut_1"));
  sounds.Add("TestRandom", traced("GetRandomPeelSound()", Numbered("s_Onion.Peel_", 0, 5)));
}

}  // namespace Sound
