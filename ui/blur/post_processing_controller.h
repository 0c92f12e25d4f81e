#pragma once

#include "engine/container/services.h"
#include "ui/blur/blur_handler.h"
#include "ui/blur/logo_finished_signal.h"

namespace App {
class SceneCameras;
}
namespace engine {
class SignalBus;
}

namespace Services {

/// Puts the village behind the game's logo out of focus, until the logo has finished. The main camera must not see the
/// layer of the picture and of what stands sharp before it: they have a camera of their own.
class PostProcessingController : public engine::Component {
  REFLECTED(PostProcessingController)
 public:
  void CreatePostProcessing();
  /// Stands the object sharp before the picture. It takes that layer, with all its children.
  void SetNonProcessedObject(engine::SceneObject* object);
  const PostProcessingSettings& Settings() const { return _settings; }
  void Dispose() { Owner()->SetActive(false); }

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void InitCameras();
  void LogoFinishedHandler(const LogoFinishedSignal&) { Dispose(); }

  engine::Injected<engine::SignalBus> _signals;
  engine::Injected<App::SceneCameras> _cameras;
  engine::Ref<engine::SceneObject> _nonProcessedRoot;
  engine::Ref<engine::Camera> _postProcessingCamera;
  PostProcessingSettings _settings;

  BlurHandler _postProcessingHandler;
};

}  // namespace Services
