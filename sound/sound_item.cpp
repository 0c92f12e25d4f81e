/*
 * Reads the sound table from its JSON resource into SoundItem rows, giving an empty list when
 * nothing could be loaded.
 */
#include "sound/sound_item.h"

#include "app/storage/file_manager.h"
#include "engine/data/codecs.h"

namespace Sound {

REFLECT(SoundItem, void, SoundId, Volume, ClipResourcesPath, ClipAssetBundlePath, _scenes)

std::vector<SoundItem> SoundConfigLoader::LoadConfig() {
  return Common::Utils::FileManager::LoadFromResources<std::vector<SoundItem>>(SoundsConfigFilePath)
      .value_or(std::vector<SoundItem>());
}

}  // namespace Sound
