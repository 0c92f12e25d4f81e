/*
 * Keeps a stored switch for each sound group and has RefreshMixer carry them to the mixer, once on
 * Initialize and again after each setter's change.
 */
#pragma once

#include "app/storage/serialized_prefs.h"
#include "engine/container/container.h"

namespace Sound {

class SoundManager;

/// Which groups of sounds the player wants to hear. Remembered for good, and applied to the mixer.
class SoundSavedSettings : public engine::Service, public engine::IInitializable {
  REFLECTED(SoundSavedSettings)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  void Initialize() override { RefreshMixer(); }

  bool SfxEnabled() const { return _sfxEnabled.Value(); }
  bool MusicEnabled() const { return _musicEnabled.Value(); }
  bool VoiceEnabled() const { return _voiceEnabled.Value(); }
  // Stored first, since RefreshMixer reads the value back through SfxEnabled; the other setters
  // keep the same order.
  void SetSfxEnabled(bool enabled) { _sfxEnabled.SetValue(enabled), RefreshMixer(); }
  void SetMusicEnabled(bool enabled) { _musicEnabled.SetValue(enabled), RefreshMixer(); }
  void SetVoiceEnabled(bool enabled) { _voiceEnabled.SetValue(enabled), RefreshMixer(); }

 private:
  void RefreshMixer();

  // The two hold each other: the manager reads and sets the switches here, and RefreshMixer gets
  // the mixer from it.
  engine::Injected<SoundManager> _soundManager;
  App::SerializedPrefsBool _sfxEnabled{"IS_SFX_ENABLED", true};
  App::SerializedPrefsBool _musicEnabled{"IS_MUSIC_ENABLED", true};
  App::SerializedPrefsBool _voiceEnabled{"IS_VOICE_ENABLED", true};
};

}  // namespace Sound
