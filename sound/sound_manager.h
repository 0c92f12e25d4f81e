#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "sound/sound_item.h"

namespace App {
template <class T>
class GenericPool;
class IAssetBundleHolder;
class LevelChanger;
}  // namespace App
namespace engine {
class AudioClip;
class AudioMixer;
class Container;
}  // namespace engine
namespace Localization {
class ILocalizationController;
}

namespace Sound {

class SoundItemPoolObject;
class SoundSavedSettings;
class VoiceManager;

/// Everything that is heard, by the keys of the sound table. A sound can be stopped or turned softer while it plays, by
/// its key or by the tag that it was started with. An empty or unknown key plays nothing.
///
///     _soundManager->PlaySfx("ui_click");
///     _soundManager->PlaySfx("s_Grill.Frying", "grill", {}, true);
///     _soundManager->StopSound(SoundKeyType::tag, "grill", 0.25f);
///
/// A callback comes once, when a sound has come to its own end; never for one that was stopped, not even by the load of
/// another level, which ends all sounds that weren't asked to be kept.
class SoundManager : public engine::Component {
  REFLECTED(SoundManager)
 public:
  static constexpr const char* MusicTag = "music";  // of all music
  static constexpr const char* VoiceTag = "voice";
  static constexpr const char* SoundItemPoolObjectPath = "Sounds/SoundItemPoolObject";
  static constexpr const char* MasterMixerPath = "Sounds/MasterMixer";

  SoundManager();
  ~SoundManager() override;

  virtual void PlaySfx(const std::string& key, const std::string& tag = {}, engine::Action<> callback = {},
                       bool isLoop = false, bool keepOnLevelLoad = false);
  /// VoiceManager calls it, which keeps voices from talking over each other.
  virtual void PlayVoice(const std::string& key, const std::string& tag, engine::Action<> callback = {});
  /// Again and again, until it is stopped.
  virtual void PlayMusic(const std::string& key);
  void PlaySound(const std::string& key, SoundGroup group, const std::string& tag, bool isLoop, bool keepOnLevelLoad,
                 engine::Action<> callback);

  void StopAll() { OnStopAllSounds(); }
  void StopSoundGroup(SoundGroup group);
  /// Fades it out over the time, in seconds.
  void StopSound(SoundKeyType keyType, const std::string& key, float time) { OnStopSound(keyType, key, time); }
  /// 1 is as loud as the sound table says. Only for what plays now.
  void ChangeSoundVolume(SoundKeyType keyType, const std::string& key, float volume, float time) {
    OnChangeSoundVolume(keyType, key, volume, time);
  }

  // The player's switches, one for each group; they are remembered.
  bool SoundsEnabled() const { return GetSoundGroupState(SoundGroup::Sfx); }
  bool MusicEnabled() const { return GetSoundGroupState(SoundGroup::Music); }
  bool VoiceEnabled() const { return GetSoundGroupState(SoundGroup::Voice); }
  void SetSoundsEnabled(bool enabled) { SetSoundGroupState(SoundGroup::Sfx, enabled); }
  void SetMusicEnabled(bool enabled) { SetSoundGroupState(SoundGroup::Music, enabled); }
  void SetVoiceEnabled(bool enabled) { SetSoundGroupState(SoundGroup::Voice, enabled); }
  /// Gives the new state.
  bool SwitchSoundGroupState(SoundGroup group);
  bool GetSoundGroupState(SoundGroup group) const;

  bool IsPlayed(const std::string& key) const;
  bool IsPlayedTag(const std::string& tag) const;
  bool IsPlayedGroup(SoundGroup group) const;

  /// In seconds; 0 when there is none.
  float GetClipLength(const std::string& key);
  /// Whether the key would be heard in the current language.
  bool IsClipExists(const std::string& key) const;
  engine::AudioClip* GetClip(const std::string& key);
  const engine::Ref<engine::AudioMixer>& MasterMixer() const { return _masterMixer; }

  // For the sources that play.
  void ReleaseSound(SoundItemPoolObject* source);
  engine::Event<> OnStopAllSounds;
  engine::Event<SoundGroup> OnStopSoundGroup;
  engine::Event<SoundKeyType, const std::string&, float> OnStopSound;  // key, time
  engine::Event<SoundGroup, bool> OnChangeSoundGroupState;
  engine::Event<SoundKeyType, const std::string&, float, float> OnChangeSoundVolume;  // key, volume, time

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void SetSoundGroupState(SoundGroup group, bool enabled);

  const SoundItem* FindItem(const std::string& key) const;
  engine::AudioClip* LoadAudioClip(const SoundItem& item) const;
  engine::AudioClip* LoadSound(const SoundItem& item);  // through the cache
  std::string GetPath(const std::string& path) const;
  template <class Fits>
  SoundItemPoolObject* FindPlaying(const Fits& fits) const;

  void StartLoadHandler(App::LevelId level);
  void EndLoadHandler(App::LevelId level);
  void LocalizationChangeHandler(const std::string& languageCode);

  engine::Injected<engine::Container> _container;
  engine::Injected<Localization::ILocalizationController> _localizationController;
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<SoundSavedSettings> _savedSettings;
  engine::Injected<VoiceManager> _voiceManager;
  engine::Optional<App::IAssetBundleHolder> _assetBundleHolder;

  std::unique_ptr<App::GenericPool<SoundItemPoolObject>> _soundItemPool;
  std::vector<SoundItem> _soundsDictionary;
  std::map<const SoundItem*, engine::Ref<engine::AudioClip>> _clipsData;
  engine::Ref<engine::AudioMixer> _masterMixer;
};

}  // namespace Sound
