#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "engine/sound/speakers.h"

namespace engine {

/// Plays one clip at a time. A clip lasts its length of game time whether it is heard or not, so that a game without
/// loudspeakers goes its way all the same. Switching the object off stops it.
class AudioSource : public Component {
  REFLECTED(AudioSource)
 public:
  void Play();  // from the beginning
  void Stop();
  void Pause();
  void Resume();
  bool IsPlaying() const { return _playing; }

  /// Seconds since the beginning of the clip.
  float ClipTime() const { return _time; }
  void SetClipTime(float seconds);

  const Ref<AudioClip>& Clip() const { return _clip; }
  void SetClip(Ref<AudioClip> clip);
  bool Loop() const { return _loop; }
  void SetLoop(bool loop) { _loop = loop; }
  float Volume() const { return _volume; }
  void SetVolume(float volume) { _volume = volume; }
  float Pitch() const { return _pitch; }
  void SetPitch(float pitch) { _pitch = pitch; }
  /// The group of a mixer that it goes through; none leaves it as loud as it is.
  void SetOutput(Ref<AudioMixer> mixer, std::string group);

 protected:
  void OnUpdate() override;
  void OnDisable() override;

 private:
  Speakers::Settings Heard() const;
  void BeginVoice();
  void ChangeVoice();
  void EndVoice();

  Ref<AudioClip> _clip;
  bool _loop = false;
  float _volume = 1;  // 0 to 1
  float _pitch = 1;   // 2 is twice as fast and an octave higher
  Ref<AudioMixer> _mixer;
  std::string _group;

  bool _playing = false;
  bool _paused = false;
  float _time = 0;
  int _voice = 0;
};

}  // namespace engine
