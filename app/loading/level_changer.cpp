/*
 * Takes a request for a scene through the load screen, the opening of the scene and the
 * uncovering. StartLoadLevel raises _isLoadingStarted, which turns its later calls away until a
 * scene is loaded or fails to open. LoadLevel runs directly or as the load screen's callback, and
 * OnLevelLoaded ends the load.
 */
#include "app/loading/level_changer.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/scenes.h"

namespace App {

using engine::Action;
using engine::Scenes;

REFLECT(LevelChanger, Service, _loadscreen)

LevelChanger::LevelChanger() {
  Scenes::Current().OnLoaded += Action{this, &LevelChanger::OnLevelLoaded};
}

LevelId LevelChanger::CurrentLevel() const {
  return engine::EnumValue<LevelId>(Scenes::Current().ActiveName()).value_or(LevelId::Undefined);
}

void LevelChanger::StartLoadLevel(LevelId level, bool withLoadScreen) {
  if (_isLoadingStarted) return;
  // Checked before the flag is raised, so a refused request doesn't block the next one.
  if (!Scenes::Exists(engine::EnumName(level))) {
    engine::LogError("there is no scene for the level ", engine::EnumName(level), ": the game stays where it is");
    return;
  }
  _isLoadingStarted = true;
  if (withLoadScreen) {
    OnLoadScreenShow();
    if (_loadscreen) {
      _loadscreen->Show(level, {this, [this, level] { LoadLevel(level); }});
      return;
    }
  }
  LoadLevel(level);
}

void LevelChanger::LoadLevel(LevelId level) {
  // Read before Open, while the old scene is still the active one.
  _previousScene = CurrentLevel();
  OnStartLoad(level);
  if (Scenes::Current().Open(engine::EnumName(level))) return;
  // The old scene goes on: uncover it, and let the next request through.
  _isLoadingStarted = false;
  if (IsLoadScreenShowed()) _loadscreen->Hide({this, [this] { OnLoadScreenHide(); }});
}

void LevelChanger::OnLevelLoaded(const std::string&) {
  // Lowered before OnEndLoad, so that its listeners can already ask for another scene.
  _isLoadingStarted = false;
  if (IsLoadScreenShowed()) _loadscreen->Hide({this, [this] { OnLoadScreenHide(); }});
  OnEndLoad(CurrentLevel());
}

}  // namespace App
