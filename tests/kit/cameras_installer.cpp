#include "app/scenes/scene_cameras.h"
#include "engine/container/container.h"
#include "engine/data/codecs.h"

/// For small scenes written in a test: binds the App.SceneCameras that stands beside it.
class CamerasInstaller : public engine::Installer {
  REFLECTED(CamerasInstaller)
 public:
  void InstallBindings(engine::Container& container) override {
    container.Bind<App::SceneCameras>().From(Get<App::SceneCameras>());
  }
};
REFLECT(CamerasInstaller, Installer)
