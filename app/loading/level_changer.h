#pragma once

#include "app/ids.h"
#include "app/loading/loadscreen_manager.h"
#include "engine/container/container.h"
#include "engine/core/event.h"

namespace App {

/// The one way to another scene. A load may be covered by the load screen:
/// OnLoadScreenShow, the screen is up, OnStartLoad, the scene is loaded, OnEndLoad, the screen is down,
/// OnLoadScreenHide.
class LevelChanger : public engine::Service {
  REFLECTED(LevelChanger)
 public:
  LevelChanger();

  /// Ignored while another load runs.
  virtual void StartLoadLevel(LevelId level, bool withLoadScreen);
  /// At once, without the load screen, whatever else runs.
  virtual void LoadLevel(LevelId level);

  LevelId CurrentLevel() const;
  LevelId PreviousScene() const { return _previousScene; }
  bool IsLoadingStarted() const { return _isLoadingStarted; }
  /// Whether the load screen covers the game, so that a scene should wait for OnLoadScreenHide.
  bool IsLoadScreenShowed() const { return _loadscreen && _loadscreen->IsLoadScreenShowed(); }

  engine::Event<LevelId> OnStartLoad;  // the scene to come
  engine::Event<LevelId> OnEndLoad;    // the scene now open
  engine::Event<> OnLoadScreenShow;
  engine::Event<> OnLoadScreenHide;  // only after a covered load

 protected:
  virtual void OnLevelLoaded(const std::string& scene);

 private:
  engine::Optional<LoadscreenManager> _loadscreen;
  bool _isLoadingStarted = false;
  LevelId _previousScene = LevelId::Undefined;
};

/// Binds the level changer and, when there is a template for it, the load screen.
class LevelChangerInstaller {
 public:
  template <class Screen>
  static void Install(engine::Container& container, engine::Ref<engine::Template> loadscreenTemplate) {
    container.Bind<LevelChanger>();
    if (loadscreenTemplate) container.BindTo<LoadscreenManager, Screen>().FromTemplate(loadscreenTemplate).Eager();
  }
};

}  // namespace App
