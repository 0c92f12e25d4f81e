/*
 * Turns sound keys into playing sources. A key is looked up in the table read by OnCreate, its
 * clip is loaded for the current language and cached, and a SoundItemPoolObject from the pool
 * plays it. Stops and volume changes travel as events, which the active sources test against
 * themselves. Level and language changes both rework the clip cache: the first drops the clips
 * that the new level doesn't list and then prepares those it does, the second loads the cached
 * rows again.
 */
#include "sound/sound_manager.h"

#include <algorithm>
#include <set>

#include "app/helpers/generic_pool.h"
#include "app/loading/i_asset_bundle_holder.h"
#include "app/loading/level_changer.h"
#include "engine/data/codecs.h"
#include "engine/sound/audio_clip.h"
#include "engine/sound/audio_mixer.h"
#include "localization/i_localization_controller.h"
#include "sound/sound_item_pool_object.h"
#include "sound/sound_saved_settings.h"
#include "sound/voice_manager.h"

namespace Sound {

using engine::Action;
using engine::AudioClip;

REFLECT(SoundManager, Component, _container, _localizationController, _levelChanger, _savedSettings, _voiceManager,
        _assetBundleHolder)

SoundManager::SoundManager() = default;
// Defaulted here and not in the header, where GenericPool is only declared: deleting what the
// unique_ptr holds needs the full type.
SoundManager::~SoundManager() = default;

void SoundManager::OnCreate() {
  constexpr int kSourcesAtStart = 5;
  // The rows must stay where they are from now on: _clipsData uses their addresses as its keys,
  // and FindItem hands out pointers into this vector.
  _soundsDictionary = SoundConfigLoader::LoadConfig();
  engine::Assets& assets = _container->GetAssets();
  _soundItemPool = std::make_unique<App::GenericPool<SoundItemPoolObject>>(
      _container.Get(), assets.Load<engine::Template>(SoundItemPoolObjectPath), kSourcesAtStart, Owner());
  _masterMixer = assets.Load<engine::AudioMixer>(MasterMixerPath);
}

void SoundManager::OnEnable() {
  _localizationController->OnLocalizationChange += Action{this, &SoundManager::LocalizationChangeHandler};
  _levelChanger->OnStartLoad += Action{this, &SoundManager::StartLoadHandler};
  _levelChanger->OnEndLoad += Action{this, &SoundManager::EndLoadHandler};
}

void SoundManager::OnDisable() {
  _localizationController->OnLocalizationChange -= Action{this, &SoundManager::LocalizationChangeHandler};
  _levelChanger->OnStartLoad -= Action{this, &SoundManager::StartLoadHandler};
  _levelChanger->OnEndLoad -= Action{this, &SoundManager::EndLoadHandler};
}

void SoundManager::PlaySfx(const std::string& key, const std::string& tag, Action<> callback, bool isLoop,
                           bool keepOnLevelLoad) {
  PlaySound(key, SoundGroup::Sfx, tag, isLoop, keepOnLevelLoad, std::move(callback));
}

void SoundManager::PlayVoice(const std::string& key, const std::string& tag, Action<> callback) {
  PlaySound(key, SoundGroup::Voice, tag, false, false, std::move(callback));
}

void SoundManager::PlayMusic(const std::string& key) {
  PlaySound(key, SoundGroup::Music, MusicTag, true, false, {});
}

void SoundManager::PlaySound(const std::string& key, SoundGroup group, const std::string& tag, bool isLoop,
                             bool keepOnLevelLoad, Action<> callback) {
  const SoundItem* item = FindItem(key);
  // An unknown key ends here, so its callback is never called.
  if (!item) return;
  // Whoever asks for a sound, such as a button, still has its work to do when that fails.
  const auto play = [&] {
    SoundItemPoolObject* source = _soundItemPool->GetObjectFromPool();
    if (source) source->Play(*item, group, tag, isLoop, keepOnLevelLoad, std::move(callback));
  };
  engine::Guarded(play, [&] { return "the sound " + key; });
}

void SoundManager::StopSoundGroup(SoundGroup group) {
  if (group == SoundGroup::Voice) {
    // "to stop the sounds of the group Voice use the VoiceManager"
    engine::LogWarning("Для остановки группы звуков Voice используейте функционал VoiceManager");
  }
  // Raised for Voice too: the warning above doesn't end the call.
  OnStopSoundGroup(group);
}

bool SoundManager::GetSoundGroupState(SoundGroup group) const {
  switch (group) {
    case SoundGroup::Sfx:
      return _savedSettings->SfxEnabled();
    case SoundGroup::Music:
      return _savedSettings->MusicEnabled();
    case SoundGroup::Voice:
      return _savedSettings->VoiceEnabled();
  }
  // Reached only by a value outside the enum, which counts as enabled.
  return true;
}

void SoundManager::SetSoundGroupState(SoundGroup group, bool enabled) {
  switch (group) {
    case SoundGroup::Sfx:
      _savedSettings->SetSfxEnabled(enabled);
      break;
    case SoundGroup::Music:
      _savedSettings->SetMusicEnabled(enabled);
      break;
    case SoundGroup::Voice:
      _savedSettings->SetVoiceEnabled(enabled);
      break;
    default:
      return;
  }
  // By now the switch is stored and the mixer refreshed; the event then turns the sources of this
  // group that are already playing.
  OnChangeSoundGroupState(group, enabled);
}

bool SoundManager::SwitchSoundGroupState(SoundGroup group) {
  SetSoundGroupState(group, !GetSoundGroupState(group));
  return GetSoundGroupState(group);
}

template <class Fits>
SoundItemPoolObject* SoundManager::FindPlaying(const Fits& fits) const {
  // The first match wins; further sources with the same key or tag aren't looked at.
  for (const engine::Ref<SoundItemPoolObject>& source : _soundItemPool->GetAllActiveObjects()) {
    if (fits(*source)) return source.Get();
  }
  return nullptr;
}

bool SoundManager::IsPlayed(const std::string& key) const {
  return FindPlaying([&](const SoundItemPoolObject& source) { return source.SoundKey() == key; });
}
bool SoundManager::IsPlayedTag(const std::string& tag) const {
  return FindPlaying([&](const SoundItemPoolObject& source) { return source.SoundTag() == tag; });
}
bool SoundManager::IsPlayedGroup(SoundGroup group) const {
  return FindPlaying([&](const SoundItemPoolObject& source) { return source.Group() == group; });
}

float SoundManager::GetClipLength(const std::string& key) {
  const SoundItemPoolObject* playing =
      FindPlaying([&](const SoundItemPoolObject& source) { return source.SoundKey() == key; });
  // A playing source answers from the clip it holds. Only otherwise is the clip looked up, which
  // may load it and add it to the cache.
  if (playing) return playing->ClipLength();
  const AudioClip* clip = GetClip(key);
  return clip ? clip->Length() : 0;
}

bool SoundManager::IsClipExists(const std::string& key) const {
  const SoundItem* item = FindItem(key);
  // Goes past the cache, so that a mere question leaves no entry in _clipsData.
  return item && LoadAudioClip(*item);
}

AudioClip* SoundManager::GetClip(const std::string& key) {
  const SoundItem* item = FindItem(key);
  return item ? LoadSound(*item) : nullptr;
}

void SoundManager::ReleaseSound(SoundItemPoolObject* source) {
  if (_soundItemPool->IsObjectExistInPool(source)) _soundItemPool->ReleaseObject(source);
}

const SoundItem* SoundManager::FindItem(const std::string& key) const {
  if (key.empty()) return nullptr;
  const auto found = std::find_if(_soundsDictionary.begin(), _soundsDictionary.end(),
                                  [&](const SoundItem& item) { return item.SoundId == key; });
  // When a key stands in several rows, the first one is used.
  return found == _soundsDictionary.end() ? nullptr : &*found;
}

AudioClip* SoundManager::LoadAudioClip(const SoundItem& item) const {
  // The resources path takes precedence: when it is given, the bundle isn't tried, even if this
  // load finds nothing.
  if (!item.ClipResourcesPath.empty()) return _container->GetAssets().Load<AudioClip>(GetPath(item.ClipResourcesPath));
  if (item.ClipAssetBundlePath.empty() || !_assetBundleHolder) return nullptr;
  return _assetBundleHolder->LoadAudioClip(GetPath(item.ClipAssetBundlePath));
}

AudioClip* SoundManager::LoadSound(const SoundItem& item) {
  const auto found = _clipsData.find(&item);
  if (found != _clipsData.end()) return found->second.Get();
  AudioClip* clip = LoadAudioClip(item);
  // A failed load isn't cached, so the next request tries again.
  if (clip) _clipsData[&item] = clip;
  return clip;
}

/// Each language has its own recordings; the table names the Russian ones.
std::string SoundManager::GetPath(const std::string& path) const {
  static const std::string kRussian = "/ru/";
  const std::string current = "/" + _localizationController->CurrentLanguageCode() + "/";
  std::string localized = path;
  // With "en", "Voice/ru/Hello" becomes "Voice/en/Hello". The step past the replacement is needed
  // when the language is "ru" itself, as the text just put in would be found again for ever.
  for (std::size_t at = 0; (at = localized.find(kRussian, at)) != std::string::npos; at += current.size()) {
    localized.replace(at, kRussian.size(), current);
  }
  return localized;
}

static bool IsListedFor(const SoundItem& item, App::LevelId level) {
  return std::find(item._scenes.begin(), item._scenes.end(), level) != item._scenes.end();
}

void SoundManager::StartLoadHandler(App::LevelId level) {
  const auto playing = _soundItemPool->GetAllActiveObjects();  // a copy: released ones leave the list
  for (const engine::Ref<SoundItemPoolObject>& source : playing) {
    // Released at once, without a fade or a callback. This also takes the clip off the source
    // before clips are unloaded below.
    if (!source->KeepOnLevelLoad()) source->ReleaseObject();
  }
  std::set<AudioClip*> unwanted, wanted;  // several rows may play one clip
  // Say two rows share a clip and only one is listed for the level: the clip lands in both sets,
  // the unlisted row loses its entry, and the clip stays loaded because it is still wanted.
  std::erase_if(_clipsData, [&](const auto& entry) {
    const bool listed = IsListedFor(*entry.first, level);
    (listed ? wanted : unwanted).insert(entry.second.Get());
    return !listed;
  });
  for (AudioClip* clip : unwanted) {
    if (clip && !wanted.contains(clip)) clip->Unload();
  }
}

void SoundManager::EndLoadHandler(App::LevelId level) {
  for (const SoundItem& item : _soundsDictionary) {
    if (!IsListedFor(item, level)) continue;
    if (AudioClip* clip = LoadSound(item)) clip->Load();
  }
}

void SoundManager::LocalizationChangeHandler(const std::string&) {
  _voiceManager->StopCurrentVoiceAndQueue(true);
  // Emptying the cache first makes LoadSound miss and build each path with the language that is
  // current now. A row whose clip can't be found stays out of the cache until it is asked for
  // again.
  for (const auto& [item, clip] : std::exchange(_clipsData, {})) LoadSound(*item);
}

}  // namespace Sound
