/*
 * Places a watcher at a waypoint, turns it towards a target and borrows the camera root until
 * StopWatch returns it to its former parent.
 */
#include "kitchen/core/cast/watcher.h"

#include "engine/data/codecs.h"

namespace Kitchen::SceneParts::Common {

using engine::Ref;
using engine::SceneObject;
using engine::vec3;

REFLECT(WatcherSerializableSettings, void, CameraRoot, Offset, XAngle)
REFLECT(Watcher, Component, _rotatable, _cameraRoot, StopWatch)

void Watcher::StartWatch(Ref<SceneObject> wp, const WatcherSerializableSettings& settings, Ref<SceneObject> target) {
  Owner()->SetPosition(wp->Position());
  _cameraRoot->SetLocalPosition(settings.Offset);
  _cameraRoot->SetLocalEulerAngles({settings.XAngle, 0, 0});

  // Needs the position set above. Dropping the height keeps the figure upright: an offset of (3,
  // 5, 4) becomes (3, 0, 4).
  const vec3 toTarget = (target->Position() - Owner()->Position()) * vec3(1, 0, 1);
  _rotatable->SetRotation(engine::LookAlong(toTarget) * engine::FromEuler({0, 180, 0}));

  _camera = settings.CameraRoot;
  _cameraPreviousParent = _camera->Parent();
  _camera->SetParent(&*_cameraRoot);
  _camera->SetLocalPosition(vec3(0));
  _camera->SetLocalEulerAngles(vec3(0));

  Owner()->SetActive(true);
}

void Watcher::StopWatch() {
  // A stop without a borrowed camera just hides the watcher.
  if (_camera) _camera->SetParent(_cameraPreviousParent.Get());
  _camera = nullptr;
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::Common
