/*
 * StartNewMelody passes itself as the callback of the melody it starts, so the chain keeps itself
 * going once Initialize has set it off.
 */
#include "sound/kitchen_music.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(KitchenMusic, Service, _soundManager)

void KitchenMusic::StartNewMelody() {
  _soundManager->PlaySound(App::ListExtensions::GetRandomItem(_musicList), SoundGroup::Music, SoundManager::MusicTag,
                           false, false, {this, &KitchenMusic::StartNewMelody});
}

}  // namespace Sound
