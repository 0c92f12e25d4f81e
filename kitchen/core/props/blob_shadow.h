#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}

namespace Kitchen {

/// Keeps a soft round shadow under its object, a little to the side that is away from the camera.
class BlobShadow : public engine::Component {
  REFLECTED(BlobShadow)
 public:
  static constexpr float Offset = 0.0063f;        // metres
  static constexpr float AngleMultiplier = 1.5f;  // things at the edge of the picture throw it further outwards

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  engine::Ref<engine::SceneObject> _blobProjector;
  engine::Injected<App::SceneCameras> _sceneCameras;

  float _height = 0;  // of the projector over the object
};

}  // namespace Kitchen
