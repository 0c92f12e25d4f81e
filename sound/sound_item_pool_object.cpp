/*
 * Plays one sound on a pooled audio source and gives the source back when the sound is over. Play
 * subscribes to the manager's events and, unless the sound loops, starts a routine that waits for
 * its end. Requests to stop or to change the volume arrive through those events, and each source
 * checks whether its own key, tag or group is meant. Ended or stopped, a sound goes through
 * ReleaseObject, which must undo what Play set up, since the object is used again for other
 * sounds.
 */
#include "sound/sound_item_pool_object.h"

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/sound/audio_source.h"
#include "sound/sound_manager.h"

namespace Sound {

using engine::Action;

REFLECT(SoundItemPoolObject, Component, _audioSource, _soundManager)

SoundItemPoolObject* SoundItemPoolObject::Play(const SoundItem& item, SoundGroup group, const std::string& tag,
                                               bool isLoop, bool keepOnLevelLoad, Action<> callback) {
  _soundManager->OnStopAllSounds += Action{this, &SoundItemPoolObject::StopAllSoundsHandler};
  _soundManager->OnStopSoundGroup += Action{this, &SoundItemPoolObject::StopSoundGroupHandler};
  _soundManager->OnStopSound += Action{this, &SoundItemPoolObject::StopSoundHandler};
  _soundManager->OnChangeSoundGroupState += Action{this, &SoundItemPoolObject::ChangeSoundGroupStateHandler};
  _soundManager->OnChangeSoundVolume += Action{this, &SoundItemPoolObject::ChangeSoundVolumeHandler};

  _soundGroup = group;
  _soundKey = item.SoundId;
  _soundTag = tag;
  _callback = std::move(callback);
  _volume = item.Volume;

  engine::AudioClip* clip = _soundManager->GetClip(_soundKey);
  if (!clip) {
    engine::LogWarning("Start sound with null clip: ", _soundKey);
    // The callback is dropped here without being called, because ReleaseObject clears it.
    ReleaseObject();
    return this;
  }
  _audioSource->SetOutput(_soundManager->MasterMixer(), engine::EnumName(group));
  _audioSource->SetClip(clip);
  _audioSource->SetLoop(isLoop);
  _keepOnLevelLoad = keepOnLevelLoad;
  SetVolume(1);
  if (!isLoop) engine::Routines::Start(this, WaitForEnd(clip->Length()));
  _audioSource->Play();
  return this;
}

engine::Routine SoundItemPoolObject::WaitForEnd(float length) {
  co_await engine::Wait::Seconds(length);
  // The length is only the earliest end: the source may still be playing then, so it is asked once
  // a frame.
  do {
    co_await engine::Wait::EndOfFrame();
  } while (_audioSource->IsPlaying());
  End();
}

void SoundItemPoolObject::End() {
  // Moved out first, as ReleaseObject clears the field. After the release this object may already
  // be playing something else, so nothing of it is touched any more.
  const Action<> callback = std::move(_callback);
  ReleaseObject();
  callback();  // it may start a new sound right here
}

void SoundItemPoolObject::Stop(float time) {
  if (time <= 0) return ReleaseObject();
  const double silentAt = engine::Time::Now() + time;
  // The earlier end wins. With a stop at 10 s over 2 s, silence is due at 12; a stop at 10.5 over
  // 5 s is ignored, while one over 0.25 s replaces the fade and ends at 10.75.
  if (_silentAt > 0 && _silentAt <= silentAt) return;  // it is on its way already
  // Zero for a moment, or ChangeSoundVolume would take the sound as already stopping and leave the
  // old fade running.
  _silentAt = 0;
  ChangeSoundVolume(0, time);
  _silentAt = silentAt;
  _fade.OnComplete({this, &SoundItemPoolObject::ReleaseObject});
}

void SoundItemPoolObject::ReleaseObject() {
  _soundManager->OnStopAllSounds -= Action{this, &SoundItemPoolObject::StopAllSoundsHandler};
  _soundManager->OnStopSoundGroup -= Action{this, &SoundItemPoolObject::StopSoundGroupHandler};
  _soundManager->OnStopSound -= Action{this, &SoundItemPoolObject::StopSoundHandler};
  _soundManager->OnChangeSoundGroupState -= Action{this, &SoundItemPoolObject::ChangeSoundGroupStateHandler};
  _soundManager->OnChangeSoundVolume -= Action{this, &SoundItemPoolObject::ChangeSoundVolumeHandler};
  _callback = {};
  _fade.Kill();  // or it would turn the next sound of this source
  _silentAt = 0;
  _audioSource->SetClip(nullptr);
  // Ends WaitForEnd too, which would otherwise cut off the next sound of this source.
  engine::Routines::StopAll(this);
  // Comes last, since the pool may hand the source out again from here on.
  _soundManager->ReleaseSound(this);
}

float SoundItemPoolObject::ClipLength() const {
  return _audioSource->Clip() ? _audioSource->Clip()->Length() : 0;
}

void SoundItemPoolObject::SetVolume(float volume) {
  _relativeVolume = volume;
  // A table volume of 0.8 turned to 0.5 is heard at 0.4.
  _audioSource->SetVolume(_volume * volume);
}

/// A sound that is being stopped stays on its way down.
void SoundItemPoolObject::ChangeSoundVolume(float volume, float time) {
  if (_silentAt > 0) return;
  _fade.Kill();
  if (time <= 0) return SetVolume(volume);
  _fade = engine::Tween::Value(
      this, [this] { return Volume(); }, [this](float now) { SetVolume(now); }, volume, time);
}

bool SoundItemPoolObject::Matches(SoundKeyType keyType, const std::string& key) const {
  // An empty tag matches every sound that was started without one.
  return key == (keyType == SoundKeyType::tag ? _soundTag : _soundKey);
}

void SoundItemPoolObject::StopAllSoundsHandler() {
  Stop(0);
}
void SoundItemPoolObject::StopSoundGroupHandler(SoundGroup group) {
  if (group == _soundGroup) Stop(0);
}
void SoundItemPoolObject::StopSoundHandler(SoundKeyType keyType, const std::string& key, float time) {
  if (Matches(keyType, key)) Stop(time);
}
void SoundItemPoolObject::ChangeSoundGroupStateHandler(SoundGroup group, bool state) {
  if (group == _soundGroup) ChangeSoundVolume(state ? 1 : 0, 0);
}
void SoundItemPoolObject::ChangeSoundVolumeHandler(SoundKeyType keyType, const std::string& key, float volume,
                                                   float time) {
  if (Matches(keyType, key)) ChangeSoundVolume(volume, time);
}

}  // namespace Sound
