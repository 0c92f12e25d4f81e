#pragma once

#include "engine/objects/scene_object.h"

namespace Kitchen::SceneParts::Serving {

/// Hangs the object under the waypoint, in its very place, turn and size.
inline void SitOn(engine::SceneObject& object, engine::SceneObject& wp) {
  object.SetParent(&wp, false);
  object.SetLocalPosition(engine::vec3(0));
  object.SetLocalEulerAngles(engine::vec3(0));
  object.SetLocalScale(engine::vec3(1));
}

}  // namespace Kitchen::SceneParts::Serving
