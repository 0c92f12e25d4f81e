/*
 * Answers from one table which kind of scene a level is, and which levels a kind has.
 */
#include "app/flow/scene_types_config.h"

#include "app/logging/log_editor.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(SceneTypesConfig, Asset, _infos)
REFLECT(SceneTypesConfig::SceneInfo, void, Level, type)

std::optional<SceneType> SceneTypesConfig::GetSceneType(LevelId level) const {
  // The first entry wins when a level is listed twice.
  for (const SceneInfo& info : _infos) {
    if (info.Level == level) return info.type;
  }
  // "SceneTypesConfig has no entry for ..."
  LogEditor("В SceneTypesConfig отсутствует запись для " + engine::EnumName(level), {1, 0, 0, 1}, this);
  return std::nullopt;
}

// Keeps the table's order, because the village loads the first level of this list.
std::vector<LevelId> SceneTypesConfig::GetFullListOfLevels(SceneType type) const {
  std::vector<LevelId> levels;
  for (const SceneInfo& info : _infos) {
    if (info.type == type) levels.push_back(info.Level);
  }
  return levels;
}

}  // namespace App
