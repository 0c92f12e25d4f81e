/*
 * Changes the volume of whatever plays under the music tag over half a second, to 1 for Loud and
 * to 0.6 otherwise.
 */
#include "sound/kitchen_sounds_controller.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(KitchenSoundsController, Service, _soundManager)

void KitchenSoundsController::ChangeMusicVolume(SoundVolume volume) {
  constexpr float kSecondsToChange = 0.5f;
  _soundManager->ChangeSoundVolume(SoundKeyType::tag, SoundManager::MusicTag, volume == SoundVolume::Loud ? 1 : 0.6f,
                                   kSecondsToChange);
}

}  // namespace Sound
