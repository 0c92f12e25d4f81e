/*
 * Registers the meat players and answers the mincer's questions about its sounds.
 */
#include "sound/players/meat_players.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(MincerSFXPlayer, AbstractSFXPlayer)
REFLECT(DumpMeatSFXPlayer, AbstractSFXPlayer)
REFLECT(MeatBallsFormationSFXPlayer, AbstractSFXPlayer)
REFLECT(PressCutletSFXPlayer, AbstractSFXPlayer)

bool MincerSFXPlayer::IsLoopPlaying() const {
  return _soundManager->IsPlayed(KeyOf(Loop));
}

float MincerSFXPlayer::GetLength(const std::string& event) const {
  // The length is asked of the clip, so timing built on it follows when a recording is replaced.
  return _soundManager->GetClipLength(KeyOf(event));
}

}  // namespace Sound
