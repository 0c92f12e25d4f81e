/*
 * Keeps a clip's playing state in game time and lets a voice of the Speakers follow it. OnUpdate
 * moves _time on and decides when the clip is over; the voice only makes it heard, and _voice is 0
 * when there is none.
 */
#include "engine/sound/audio_source.h"

#include <cmath>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(AudioSource, Component, _clip, _loop, _volume, _pitch, _mixer, _group, Play, Stop, Pause, Resume, SetPitch)

void AudioSource::Play() {
  Stop();
  if (!_clip) return;
  if (!IsRunning()) return LogWarning(DebugName(), ": an inactive source can't play \"", _clip->AssetName(), "\"");
  _playing = true;
  BeginVoice();
}

void AudioSource::Stop() {
  EndVoice();
  _playing = _paused = false;
  _time = 0;
}

// Unlike Stop this keeps _time, from which Resume begins a new voice.
void AudioSource::Pause() {
  if (!_playing) return;
  EndVoice();
  _playing = false;
  _paused = true;
}

void AudioSource::Resume() {
  if (!_paused || !_clip || !IsRunning()) return;
  _paused = false;
  _playing = true;
  BeginVoice();
}

void AudioSource::SetClipTime(float seconds) {
  _time = seconds;
  if (!_playing) return;
  EndVoice();
  BeginVoice();
}

void AudioSource::SetClip(Ref<AudioClip> clip) {
  if (clip == _clip) return;
  Stop();
  _clip = clip;
}

void AudioSource::SetOutput(Ref<AudioMixer> mixer, std::string group) {
  _mixer = mixer;
  _group = std::move(group);
}

void AudioSource::OnUpdate() {
  if (!_playing) return;
  if (!_clip) return Stop();
  _time += Time::Delta() * _pitch;
  // Passing the settings on at every update is how changes of volume, pitch, loop or mixer reach a
  // playing voice.
  if (_time < _clip->Length()) return ChangeVoice();
  if (_loop && _clip->Length() > 0) {
    // Keeps what went past the end: 3.2 seconds into a clip of 3 become 0.2.
    _time = std::fmod(_time, _clip->Length());
    return ChangeVoice();
  }
  if (Speakers* speakers = Speakers::Current()) speakers->LetFinish(_voice);
  // Forgetting the number first keeps Stop from silencing the voice, which may still have its last
  // moments to play.
  _voice = 0;
  Stop();
}

void AudioSource::OnDisable() {
  Stop();
}

Speakers::Settings AudioSource::Heard() const {
  return {_volume * (_mixer ? _mixer->Gain(_group) : 1), _pitch, _loop};
}

void AudioSource::BeginVoice() {
  if (Speakers* speakers = Speakers::Current()) _voice = speakers->Play(*_clip, Heard(), _time);
}

void AudioSource::ChangeVoice() {
  if (Speakers* speakers = Speakers::Current()) speakers->Change(_voice, Heard());
}

void AudioSource::EndVoice() {
  if (Speakers* speakers = Speakers::Current()) speakers->Stop(_voice);
  _voice = 0;
}

}  // namespace engine
