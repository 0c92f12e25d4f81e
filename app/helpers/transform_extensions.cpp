/*
 * Helpers that place scene objects, walk their hierarchy and move them along a curve, plus camera
 * and rounding helpers. The setters read the current position and write it back with one or two
 * coordinates replaced. Aligning builds on the child list and the local setters, and the spline
 * move on the random path.
 */
#include "app/helpers/transform_extensions.h"

#include <cmath>

#include "engine/drawing/camera.h"
#include "engine/objects/scenes.h"

namespace App {

using engine::SceneObject;
using engine::vec2;
using engine::vec3;

namespace TransformExtensions {

void SetX(SceneObject& object, float x) {
  object.SetPosition({x, object.Position().y, object.Position().z});
}
void SetY(SceneObject& object, float y) {
  object.SetPosition({object.Position().x, y, object.Position().z});
}
void SetZ(SceneObject& object, float z) {
  object.SetPosition({object.Position().x, object.Position().y, z});
}
void SetXY(SceneObject& object, const vec2& place) {
  object.SetPosition(vec3(place, object.Position().z));
}
void SetLocalX(SceneObject& object, float x) {
  object.SetLocalPosition({x, object.LocalPosition().y, object.LocalPosition().z});
}
void SetLocalY(SceneObject& object, float y) {
  object.SetLocalPosition({object.LocalPosition().x, y, object.LocalPosition().z});
}
void SetLocalZ(SceneObject& object, float z) {
  object.SetLocalPosition({object.LocalPosition().x, object.LocalPosition().y, z});
}
void SetLocalXY(SceneObject& object, const vec2& place) {
  object.SetLocalPosition(vec3(place, object.LocalPosition().z));
}

// The list is a copy, so later changes to the object's children leave it as it is. The filter asks
// for a child's own active flag.
std::vector<SceneObject*> GetChildsList(const SceneObject& object, bool onlyActive) {
  std::vector<SceneObject*> children(object.Children().begin(), object.Children().end());
  if (onlyActive) std::erase_if(children, [](const SceneObject* child) { return !child->ActiveSelf(); });
  return children;
}

static void AlignChilds(const SceneObject& object, float offset, bool onlyActive, void (*set)(SceneObject&, float)) {
  const std::vector<SceneObject*> children = GetChildsList(object, onlyActive);
  // Centres the row on the parent's origin: three children with offset 2 start at (1 - 3) * 2 / 2
  // = -2 and stand at -2, 0 and 2. A single child lands on 0.
  float place = (1 - static_cast<float>(children.size())) * offset / 2;
  for (SceneObject* child : children) {
    set(*child, place);
    place += offset;
  }
}
void AlignChildsByX(SceneObject& object, float offset, bool onlyActive) {
  AlignChilds(object, offset, onlyActive, SetLocalX);
}
void AlignChildsByY(SceneObject& object, float offset, bool onlyActive) {
  AlignChilds(object, offset, onlyActive, SetLocalY);
}

int GetDepthLevel(const SceneObject& object) {
  // Counts the object itself, so a root is at level 1 and its child at 2.
  return object.Parent() ? GetDepthLevel(*object.Parent()) + 1 : 1;
}

SceneObject* InstantiateAsChild(SceneObject& object, const engine::Template* source) {
  SceneObject* made = engine::Scenes::Current().Services().Instantiate(source, &object);
  if (!made) return nullptr;
  // Set after the parent is given, as both are relative to it; they replace the scale and position
  // the template brought.
  made->SetLocalScale(vec3(1));
  made->SetLocalPosition(vec3(0));
  return made;
}

std::vector<vec3> GetPathToPosition(const SceneObject& object, const vec3& target) {
  const vec3 start = object.Position();
  const bool beyond = engine::RandomFloat(-1, 1) > 0;
  const float part = engine::RandomFloat(0.5f, 1);
  const float halfHeight = (target.y - start.y) / 2;
  // The middle point lies halfway in x but is pushed up or down from half height. Going from y 0
  // to 4, it lies between 3 and 4 or between 0 and 1. With equal heights the push is zero and the
  // path stays level.
  const vec3 side((start.x + target.x) / 2, start.y + halfHeight + halfHeight * (beyond ? part : -part), target.z);
  return {side, target};
}

engine::Tween MoveBySpline(SceneObject& object, vec3 end, float seconds) {
  // The object keeps its own depth, so the path is flat in z whatever end was given.
  end.z = object.Position().z;
  return engine::Tween::Follow(&object, engine::Path{.points = GetPathToPosition(object, end)}, seconds);
}

}  // namespace TransformExtensions

vec3 CameraHelpers::GetPerspectivePosition(const engine::Camera& camera, const vec2& screenPoint, float distance) {
  // The distance runs along the ray through the screen point, not along the camera's axis.
  return camera.ScreenRay(screenPoint).At(distance);
}
vec3 CameraHelpers::GetPerspectivePosition(const engine::Camera& camera, const vec2& screenPoint) {
  return GetPerspectivePosition(camera, screenPoint, (camera.FarPlane() - camera.NearPlane()) / 2);
}

vec3 ColoringExtensions::Round(const vec3& value, int decimals) {
  // Negative decimals count as 0, which rounds to whole numbers. With 2 the factor is 100, so
  // 1.237 becomes 123.7, then 124, then 1.24.
  const float factor = std::pow(10.0f, static_cast<float>(std::max(decimals, 0)));
  return {std::nearbyint(value.x * factor) / factor, std::nearbyint(value.y * factor) / factor,
          std::nearbyint(value.z * factor) / factor};
}

}  // namespace App
