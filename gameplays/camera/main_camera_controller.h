#pragma once

#include "engine/cameras/camera_blend.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace engine {
class CameraBrain;
class VirtualCamera;
}  // namespace engine

namespace Kitchen {

class AbstractVirtualCameraBehavior;

/// The scene's one contact with the camera brain. It knows which shot is live.
class MainCameraController : public engine::Component {
  REFLECTED(MainCameraController)
 public:
  /// Just before the next virtual camera is switched on.
  engine::Event<engine::BlendStyle> OnBrainBlendDefinitionUpdated;

  /// None before the scene's first shot.
  AbstractVirtualCameraBehavior* CurrentCameraBehavior() const { return _currentCameraBehavior.Get(); }
  void SetCurrentCameraBehavior(AbstractVirtualCameraBehavior* behavior);
  void SetBrainBlendDefinition(const engine::CameraBlend& blend);

 private:
  engine::Ref<engine::CameraBrain> _brain;

  engine::Ref<AbstractVirtualCameraBehavior> _currentCameraBehavior;
};

/// Pairs a virtual camera with the waypoint that it is to look at.
class SetCameraTargetWithOffset : public engine::Component {
  REFLECTED(SetCameraTargetWithOffset)

  engine::Ref<engine::SceneObject> _lookAtWp;
  engine::Ref<engine::VirtualCamera> _camera;
};

}  // namespace Kitchen
