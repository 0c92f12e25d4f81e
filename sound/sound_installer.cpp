/*
 * Binds services that belong together: SoundManager is injected with the other two, and
 * SoundSavedSettings is injected with SoundManager.
 */
#include "sound/sound_installer.h"

#include "sound/sound_manager.h"
#include "sound/sound_saved_settings.h"
#include "sound/voice_manager.h"

namespace Sound {

void SoundInstaller::Install(engine::Container& container) {
  container.BindInterfacesAndSelf<SoundSavedSettings>();
  container.Bind<SoundManager>().FromNewObject("SoundManager");
  container.BindInterfacesAndSelf<VoiceManager>();
}

}  // namespace Sound
