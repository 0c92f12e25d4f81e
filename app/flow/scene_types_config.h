#pragma once

#include <optional>
#include <vector>

#include "app/ids.h"
#include "engine/objects/object.h"

namespace App {

/// Which kind of scene a level is: resources/SceneTypes.json.
class SceneTypesConfig : public engine::Asset {
  REFLECTED(SceneTypesConfig)
 public:
  struct SceneInfo {
    REFLECTED_RECORD(SceneInfo)
    LevelId Level = LevelId::Undefined;
    SceneType type = SceneType::Gallivo;
  };

  /// None, with a line for the developer, when the table lacks the level.
  std::optional<SceneType> GetSceneType(LevelId level) const;
  std::vector<LevelId> GetFullListOfLevels(SceneType type) const;

 private:
  // The usual ones, so that the child gets from scene to scene even when the file is broken.
  std::vector<SceneInfo> _infos{{LevelId::Logo, SceneType::Logo},
                                {LevelId::Village, SceneType::Gallivo},
                                {LevelId::KitchenBurger, SceneType::Kitchen}};
};

}  // namespace App
