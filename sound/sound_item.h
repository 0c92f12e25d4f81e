#pragma once

#include <string>
#include <vector>

#include "app/ids.h"
#include "engine/data/reflect.h"

namespace Sound {

/// The kinds of sounds, each with a switch of its own. Their names are also those of the mixer's groups.
ENUM(SoundGroup, Sfx = 0, Music = 1, Voice = 2)

/// What playing sounds are found by: their own key, or the tag that they were started with.
ENUM(SoundKeyType, key = 0, tag = 1)

/// One row of the sound table: what a sound key plays.
struct SoundItem {
  REFLECTED_RECORD(SoundItem)
  SoundItem() = default;
  explicit SoundItem(std::string soundId) : SoundId(std::move(soundId)) {}

  std::vector<App::LevelId> Scenes() const { return _scenes; }

  std::string SoundId;
  float Volume = 1;                   // 0 to 1
  std::string ClipResourcesPath;      // a folder "ru" in it stands for that of the current language
  std::string ClipAssetBundlePath;    // for clips that are downloaded
  std::vector<App::LevelId> _scenes;  // where it is made ready in advance
};

class SoundConfigLoader {
 public:
  static constexpr const char* SoundsConfigFilePath = "Sounds/SoundsConfig.json";
  /// Empty when there is no table.
  static std::vector<SoundItem> LoadConfig();
};

}  // namespace Sound
