#pragma once

#include "engine/objects/component.h"

namespace Kitchen::SceneParts::Common {

/// How a storyboard wants its camera mounted on the watcher.
struct WatcherSerializableSettings {
  REFLECTED_RECORD(WatcherSerializableSettings)
  engine::Ref<engine::SceneObject> CameraRoot;  // the camera to borrow
  engine::vec3 Offset{0};                       // from the watched place; -z is towards the target
  float XAngle = 0;                             // degrees by which it looks down
};

/// A boom that borrows a camera and points it at a place from the side where the present shot stands, so that the
/// picture moves in without swinging round.
class IWatcher {
 public:
  virtual ~IWatcher() = default;
  virtual void StartWatch(engine::Ref<engine::SceneObject> wp, const WatcherSerializableSettings& settings,
                          engine::Ref<engine::SceneObject> target) = 0;
  /// Gives the camera back, where it stands.
  virtual void StopWatch() = 0;
};

class Watcher : public engine::Component, public IWatcher {
  REFLECTED(Watcher)
 public:
  void StartWatch(engine::Ref<engine::SceneObject> wp, const WatcherSerializableSettings& settings,
                  engine::Ref<engine::SceneObject> target) override;
  void StopWatch() override;

 private:
  engine::Ref<engine::SceneObject> _rotatable;
  engine::Ref<engine::SceneObject> _cameraRoot;  // where the borrowed camera is mounted

  engine::Ref<engine::SceneObject> _cameraPreviousParent, _camera;
};

}  // namespace Kitchen::SceneParts::Common
