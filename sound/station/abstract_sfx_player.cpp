/*
 * Connects a station's events with SoundManager: Init has the subclass fill the table and hands it
 * to the handler, together with the two methods that play and stop a sound by its key.
 */
#include "sound/station/abstract_sfx_player.h"

#include "engine/data/codecs.h"
#include "sound/sound_manager.h"

namespace Sound {

REFLECT(AbstractSFXPlayer, Component, _sfxHandler, _soundManager)

void AbstractSFXPlayer::Init() {
  // OnCreate calls Init as well, so a call made before it must not lead to a second filling.
  if (_isInited || !_sounds.IsEmpty()) return;
  FillDictionary(_sounds);
  _isInited = true;
  if (!_sfxHandler) return engine::LogWarning(DebugName(), " has no _sfxHandler: its station stays silent");
  _sfxHandler->Init(_sounds, {this, &AbstractSFXPlayer::PlaySound}, {this, &AbstractSFXPlayer::StopSound});
}

void AbstractSFXPlayer::PlaySound(const std::string& key, const std::string& tag) {
  const bool isLoop = key.find("Loop") != std::string::npos || key.find("loop") != std::string::npos;
  if (isLoop && !tag.empty() && _soundManager->IsPlayedTag(tag)) return;  // each cut would start one more
  _soundManager->PlaySfx(key, tag, {}, isLoop);
}

void AbstractSFXPlayer::StopSound(const std::string& key) {
  constexpr float kSecondsToFade = 0.25f;
  _soundManager->StopSound(SoundKeyType::key, key, kSecondsToFade);
}

SfxKey AbstractSFXPlayer::UnlessPlaying(const char* key) const {
  // Decided each time the key is asked for; the empty key given while the sound plays is one that
  // SoundManager ignores.
  return {{key}, [this, key] { return _soundManager->IsPlayed(key) ? "" : std::string(key); }};
}

std::string AbstractSFXPlayer::KeyOf(const std::string& event) const {
  const SfxKey* key = _sounds.Find(event);
  return key ? (*key)() : "";
}

}  // namespace Sound
