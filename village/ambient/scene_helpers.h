#pragma once

#include "engine/container/services.h"
#include "engine/objects/component.h"

namespace App {
class SceneCameras;
}

namespace Village {

/// Turns a head smoothly towards something, after the animators.
class HeadLookAt : public engine::Component {
  REFLECTED(HeadLookAt)
 public:
  engine::Ref<engine::SceneObject> headBone, target;  // without either it does nothing
  engine::vec3 targetOffset{0};
  engine::vec3 rotationOffsetEuler{0};  // for a bone whose face is not along its z axis
  float rotationSpeed = 5;              // the share of the remaining angle that it closes in a second, about

 protected:
  void OnLateUpdate() override;
};

/// Keeps its object's forward axis pointing at the main camera.
class Billboard : public engine::Component {
  REFLECTED(Billboard)
 protected:
  void OnUpdate() override;

 private:
  engine::Injected<App::SceneCameras> _sceneCameras;
};

/// Scatters copies of an object around it.
class ObjectSpawner : public engine::Component {
  REFLECTED(ObjectSpawner)
 public:
  void Spawn();

 private:
  engine::Ref<engine::SceneObject> _objectForSpawn, _spawnParent;
  float _spawnRadius = 0;  // metres, along x and along z
};

}  // namespace Village
