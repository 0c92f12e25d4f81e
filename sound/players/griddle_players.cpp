/*
 * Registers the griddle players and answers whether the frying loop is sounding.
 */
#include "sound/players/griddle_players.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(TeppanSFXPlayer, AbstractSFXPlayer)
REFLECT(MeatBallsPressSFXPlayer, AbstractSFXPlayer)
REFLECT(MixingSFXPlayer, AbstractSFXPlayer)

bool TeppanSFXPlayer::IsLoopPlaying() const {
  // The manager is asked by sound key, so the event name is translated first.
  return _soundManager->IsPlayed(KeyOf(FryingLoop));
}

}  // namespace Sound
