#pragma once

#include <vector>

#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"

namespace engine {
class Camera;
class Template;
}  // namespace engine

// Helpers that place objects, line them up and move them.

namespace App::TransformExtensions {

// One or two coordinates; the others stay.
void SetX(engine::SceneObject& object, float x);
void SetY(engine::SceneObject& object, float y);
void SetZ(engine::SceneObject& object, float z);
void SetXY(engine::SceneObject& object, const engine::vec2& place);
void SetLocalX(engine::SceneObject& object, float x);
void SetLocalY(engine::SceneObject& object, float y);
void SetLocalZ(engine::SceneObject& object, float z);
void SetLocalXY(engine::SceneObject& object, const engine::vec2& place);

/// Gives it the waypoint's position and rotation in the world.
inline void CopyPose(engine::SceneObject& object, const engine::SceneObject& waypoint) {
  object.SetPosition(waypoint.Position());
  object.SetRotation(waypoint.Rotation());
}

/// `onlyActive` goes by the children's own switches.
std::vector<engine::SceneObject*> GetChildsList(const engine::SceneObject& object, bool onlyActive = false);
/// Puts the children in a row around the object, this far from each other.
void AlignChildsByX(engine::SceneObject& object, float offset, bool onlyActive = false);
void AlignChildsByY(engine::SceneObject& object, float offset, bool onlyActive = false);

/// 1 for an object at the top.
int GetDepthLevel(const engine::SceneObject& object);

/// A new instance right on the object, with no scale of its own. Null when there is no template.
engine::SceneObject* InstantiateAsChild(engine::SceneObject& object, const engine::Template* source);

/// A point to the side, then the target: a way that is a little different each time.
std::vector<engine::vec3> GetPathToPosition(const engine::SceneObject& object, const engine::vec3& target);
/// Goes such a way, and stays in its plane.
engine::Tween MoveBySpline(engine::SceneObject& object, engine::vec3 end, float seconds);

}  // namespace App::TransformExtensions

namespace App::CameraHelpers {

/// What lies so far from the camera under a point of the screen.
engine::vec3 GetPerspectivePosition(const engine::Camera& camera, const engine::vec2& screenPoint, float distance);
/// Halfway into what the camera sees.
engine::vec3 GetPerspectivePosition(const engine::Camera& camera, const engine::vec2& screenPoint);

}  // namespace App::CameraHelpers

namespace App::ColoringExtensions {

/// Each coordinate rounded to so many decimals.
engine::vec3 Round(const engine::vec3& value, int decimals);

}  // namespace App::ColoringExtensions
