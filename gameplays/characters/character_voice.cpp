#include "gameplays/characters/character_voice.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "sound/nearby_sound.h"
#include "sound/sound_manager.h"

namespace Village {

REFLECT(CharacterVoice, Component, _voice, _soundManager, _sceneCameras, Say, PlaySound)

void CharacterVoice::Say(const std::string& call) {
  const std::string key = engine::Concat("s_Villager.", call, "_", _voice);
  if (IsHeard(key)) _soundManager->PlayVoice(key, Sound::SoundManager::VoiceTag);
}

void CharacterVoice::PlaySound(const std::string& key) {
  if (IsHeard(key)) _soundManager->PlaySfx(key);
}

bool CharacterVoice::IsHeard(const std::string& key) const {
  if (!_soundManager || _soundManager->IsPlayed(key)) return false;
  return !_sceneCameras || Sound::Audibility(*_sceneCameras, Owner()->Position()) > 0;
}

}  // namespace Village
