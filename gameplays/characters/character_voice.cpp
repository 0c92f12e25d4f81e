#include "gameplays/characters/character_voice.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Village {

REFLECT(CharacterVoice, Component, _voice, _soundManager, Say, PlaySound)

void CharacterVoice::Say(const std::string& call) {
  PlaySound(engine::Concat("s_Villager.", call, "_", _voice));
}

void CharacterVoice::PlaySound(const std::string& key) {
  if (_soundManager) _soundManager->PlaySfx(key);
}

}  // namespace Village
