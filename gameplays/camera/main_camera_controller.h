#pragma once

#include "engine/cameras/camera_blend.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"

namespace Kitchen {

/// Tells the scene how the camera is about to get to its next shot.
class MainCameraController : public engine::Component {
  REFLECTED(MainCameraController)
 public:
  engine::Event<engine::BlendStyle> OnBrainBlendDefinitionUpdated;
};

}  // namespace Kitchen
