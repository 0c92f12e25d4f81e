/*
 * Builds sound keys from a villager's calls and voice, and plays a sound only if IsHeard allows
 * it.
 */
#include "gameplays/characters/character_voice.h"

#include "app/scenes/scene_cameras.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "sound/nearby_sound.h"
#include "sound/sound_manager.h"

namespace Village {

REFLECT(CharacterVoice, Component, _voice, _soundManager, _sceneCameras, Say, Mutter, PlaySound)

void CharacterVoice::Say(const std::string& call) {
  const std::string key = engine::Concat("s_Villager.", call, "_", _voice);
  if (IsHeard(key)) _soundManager->PlayVoice(key, Sound::SoundManager::VoiceTag);
}

void CharacterVoice::Mutter(const std::string& call) {
  constexpr double kSecondsOfPeace = 25;
  // Shared by all villagers. Starting 25 seconds below zero lets the first mutter through even at
  // time 0.
  static double latest = -kSecondsOfPeace;
  const double now = engine::Time::Now();
  if (now >= latest && now < latest + kSecondsOfPeace) return;  // the clock of a new game begins at 0
  // Set before anyone knows whether the call is heard, so a mutter out of the picture holds the
  // others back too.
  latest = now;
  Say(call);
}

void CharacterVoice::PlaySound(const std::string& key) {
  if (IsHeard(key)) _soundManager->PlaySfx(key);
}

bool CharacterVoice::IsHeard(const std::string& key) const {
  if (!_soundManager || _soundManager->IsPlayed(key)) return false;
  // Without scene cameras distance can't be judged, and the sound plays.
  return !_sceneCameras || Sound::Audibility(*_sceneCameras, Owner()->Position()) > 0;
}

}  // namespace Village
