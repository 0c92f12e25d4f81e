/*
 * Finds a scene's cameras by name or index, carries points from the world to the 2D layer, and
 * builds tweens that zoom or move a camera. Lookups return pointers into this component's own
 * fields, so they last no longer than it does.
 */
#include "app/scenes/scene_cameras.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/toolkit2d/ui_camera.h"

namespace App {

using engine::Tween;

REFLECT(BaseSceneCamera, void, _transform, _camera, _toolkitCamera)
REFLECT(AdditionalCamera, BaseSceneCamera, _id)
REFLECT(SceneCameras, Component, _mainCamera, _uiCamera, _additionalCameras)

const AdditionalCamera* SceneCameras::GetAdditionalCamera(int index) const {
  // The sign is tested before the cast below, which would turn -1 into a huge index.
  const bool known = index >= 0 && index < static_cast<int>(_additionalCameras.size());
  return known ? &_additionalCameras[static_cast<std::size_t>(index)] : nullptr;
}

// The two fixed names are tried first, so an additional camera can't take them over. Of several
// with the same id, the first in the list is found.
const BaseSceneCamera* SceneCameras::GetCamera(const std::string& id) const {
  if (id == MainCameraId) return &_mainCamera;
  if (id == UiCameraId) return &_uiCamera;
  const auto found = std::find_if(_additionalCameras.begin(), _additionalCameras.end(),
                                  [&](const AdditionalCamera& camera) { return camera.Id() == id; });
  return found != _additionalCameras.end() ? &*found : nullptr;
}

// Goes by way of the screen: the main camera projects the point, the UI camera takes it back into
// its own space, and the depth is dropped. Both need their _camera set.
engine::vec2 SceneCameras::WorldToUi(const engine::vec3& point) const {
  return engine::vec2(_uiCamera._camera->ScreenToWorld(_mainCamera._camera->WorldToScreen(point)));
}

Tween SceneCameras::ZoomCamera(const BaseSceneCamera& camera, float zoom, float seconds) {
  // Needs _toolkitCamera set. The lambdas keep the layer itself, not the reference to the camera
  // record.
  engine::UiCamera* layer = &*camera._toolkitCamera;
  return Tween::Value(
      layer, [layer] { return layer->ZoomFactor(); }, [layer](float factor) { layer->SetZoomFactor(factor); }, zoom,
      seconds);
}

Tween SceneCameras::MoveCamera(const BaseSceneCamera& camera, const engine::vec2& position, float seconds) {
  // Moves _transform in its parent's space, and the local z goes to 0: (3, 2) becomes (3, 2, 0).
  return Tween::MoveLocal(camera._transform, engine::vec3(position, 0), seconds).SetEase(engine::Ease::Linear);
}

}  // namespace App
