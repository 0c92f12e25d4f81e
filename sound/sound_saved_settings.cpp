/*
 * Translates the saved switches into mixer levels, 0 decibels for on and -80 for off; all three
 * are written each time, and nothing happens while there is no mixer.
 */
#include "sound/sound_saved_settings.h"

#include "engine/data/codecs.h"
#include "engine/sound/audio_mixer.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(SoundSavedSettings, Service, _soundManager)

void SoundSavedSettings::RefreshMixer() {
  constexpr float kOn = 0, kOff = -80;  // decibels
  const engine::Ref<engine::AudioMixer>& mixer = _soundManager->MasterMixer();
  if (!mixer) return;
  mixer->SetFloat("SfxVolume", SfxEnabled() ? kOn : kOff);
  mixer->SetFloat("MusicVolume", MusicEnabled() ? kOn : kOff);
  mixer->SetFloat("VoiceVolume", VoiceEnabled() ? kOn : kOff);
}

}  // namespace Sound
