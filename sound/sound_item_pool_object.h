#pragma once

#include <string>

#include "engine/container/services.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/routine/routine.h"
#include "engine/tween/tween.h"
#include "sound/sound_item.h"

namespace engine {
class AudioSource;
}

namespace Sound {

class SoundManager;

/// One sound that plays. It goes back to the manager's pool when it has ended or was stopped.
class SoundItemPoolObject : public engine::Component {
  REFLECTED(SoundItemPoolObject)
 public:
  SoundItemPoolObject* Play(const SoundItem& item, SoundGroup group, const std::string& tag, bool isLoop,
                            bool keepOnLevelLoad, engine::Action<> callback);
  /// Fades out over the time, in seconds. It doesn't call back.
  void Stop(float time);
  void ReleaseObject();

  const std::string& SoundKey() const { return _soundKey; }
  const std::string& SoundTag() const { return _soundTag; }
  SoundGroup Group() const { return _soundGroup; }
  bool KeepOnLevelLoad() const { return _keepOnLevelLoad; }
  float ClipLength() const;

  /// 1 is as loud as the sound table says.
  float Volume() const { return _relativeVolume; }
  void SetVolume(float volume);

  void StopAllSoundsHandler();
  void StopSoundGroupHandler(SoundGroup group);
  void StopSoundHandler(SoundKeyType keyType, const std::string& key, float time);
  void ChangeSoundGroupStateHandler(SoundGroup group, bool state);
  void ChangeSoundVolumeHandler(SoundKeyType keyType, const std::string& key, float volume, float time);

 private:
  bool Matches(SoundKeyType keyType, const std::string& key) const;
  void ChangeSoundVolume(float volume, float time);
  engine::Routine WaitForEnd(float length);
  void End();

  engine::Ref<engine::AudioSource> _audioSource;
  engine::Injected<SoundManager> _soundManager;

  std::string _soundKey, _soundTag;
  SoundGroup _soundGroup = SoundGroup::Sfx;
  bool _keepOnLevelLoad = false;
  engine::Action<> _callback;
  float _volume = 1;  // the sound table's
  float _relativeVolume = 1;
  engine::Tween _fade;
  double _silentAt = 0;  // when it is being stopped: the moment on the game's clock; else 0
};

}  // namespace Sound
