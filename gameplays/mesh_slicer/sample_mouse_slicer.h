#pragma once

#include "engine/container/services.h"
#include "engine/data/enumeration.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}

namespace Gameplays::MeshSlicer {

/// How the cut runs over the screen.
ENUM(SliceType, Vertical = 0, Horizontal = 1)

/// Each new touch slices everything sliceable in the scene, by a plane through the camera and the finger.
class SampleMouseSlicer : public engine::Component {
  REFLECTED(SampleMouseSlicer)
 public:
  /// By the corners of its bounds; one that lies on the plane counts as negative. False for null.
  static bool IsPlaneCrossing(const engine::Collider* collider, const engine::Plane& plane);

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void VisualizePlane(const engine::Plane& plane, float size) const;

  engine::Injected<App::SceneCameras> _sceneCameras;
  SliceType _sliceType = SliceType::Vertical;
  bool _isPlaneVisualizationNeeded = false;
  float _visualizationDuration = 5;  // seconds

  engine::Ref<engine::Camera> _currentCamera;
};

}  // namespace Gameplays::MeshSlicer
