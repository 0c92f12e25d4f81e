#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "engine/tween/tween.h"

namespace engine {
class Camera;
class UiCamera;
}  // namespace engine

namespace App {

struct BaseSceneCamera {
  REFLECTED_RECORD(BaseSceneCamera)
  engine::Ref<engine::SceneObject> _transform;  // what moves it
  engine::Ref<engine::Camera> _camera;
  engine::Ref<engine::UiCamera> _toolkitCamera;  // of a 2D layer

  engine::Ref<engine::SceneObject> Transform() const { return _transform; }
  engine::Ref<engine::Camera> Camera() const { return _camera; }
  engine::Ref<engine::UiCamera> ToolkitCamera() const { return _toolkitCamera; }
};

struct AdditionalCamera : BaseSceneCamera {
  REFLECTED_RECORD(AdditionalCamera)
  std::string _id;

  const std::string& Id() const { return _id; }
};

/// The cameras of a scene by name.
class SceneCameras : public engine::Component {
  REFLECTED(SceneCameras)
 public:
  static constexpr const char* MainCameraId = "MainCamera";
  static constexpr const char* UiCameraId = "UiCamera";

  const BaseSceneCamera& MainCamera() const { return _mainCamera; }
  const BaseSceneCamera& UiCamera() const { return _uiCamera; }
  // Null when there is none.
  const AdditionalCamera* GetAdditionalCamera(int index) const;
  const BaseSceneCamera* GetCamera(const std::string& id) const;

  /// The point of the 2D layer that lies over a point of the world.
  engine::vec2 WorldToUi(const engine::vec3& point) const;

  static engine::Tween ZoomCamera(const BaseSceneCamera& camera, float zoom, float seconds);
  /// To a place on its layer.
  static engine::Tween MoveCamera(const BaseSceneCamera& camera, const engine::vec2& position, float seconds);

 private:
  BaseSceneCamera _mainCamera;
  BaseSceneCamera _uiCamera;
  std::vector<AdditionalCamera> _additionalCameras;
};

}  // namespace App
