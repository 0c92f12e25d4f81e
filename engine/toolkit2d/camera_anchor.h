#pragma once

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace engine {

class Camera;
class UiCamera;

// clang-format off
ENUM(AnchorPoint,
     LowerLeft, LowerCenter, LowerRight,
     MiddleLeft, MiddleCenter, MiddleRight,
     UpperLeft, UpperCenter, UpperRight)
// clang-format on

/// Keeps its object at a corner, an edge or the middle of what a 2D camera shows, on every screen.
class CameraAnchor : public Component {
  REFLECTED(CameraAnchor)
 public:
  Event<> OnCameraSet;

  void SetAnchorCamera(Ref<Camera> camera);
  /// The 2D side of that camera, or null.
  UiCamera* GetUiCamera() const;

  AnchorPoint Anchor() const { return _anchor; }
  void SetAnchor(AnchorPoint anchor);
  const vec2& Offset() const { return _offset; }
  void SetOffset(const vec2& pixels);

 protected:
  void OnEnable() override { UpdatePose(); }
  void OnLateUpdate() override { UpdatePose(); }

 private:
  void UpdatePose();

  Ref<Camera> _camera;
  AnchorPoint _anchor = AnchorPoint::MiddleCenter;
  vec2 _offset{0};  // pixels of the native resolution, to the right and up
};

}  // namespace engine
