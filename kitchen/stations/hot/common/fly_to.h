#pragma once

#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing {

/// Moves a tool or a piece of food to a waypoint, and turns it as that is turned, within a second.
inline void FlyTo(const engine::Ref<engine::SceneObject>& object, const engine::SceneObject& waypoint,
                  engine::Action<> onComplete) {
  constexpr float kSeconds = 1;
  engine::Tween::Rotate(object, waypoint.Rotation(), kSeconds);
  engine::Tween::Move(object, waypoint.Position(), kSeconds).OnComplete(std::move(onComplete));
}

}  // namespace Kitchen::SceneParts::HotProcessing
