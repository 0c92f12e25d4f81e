/*
 * Casts a ray from the camera through the pointer onto the zone, limits the hit to a circle around
 * the zone's middle, and moves the object a step towards it.
 */
#include "kitchen/stations/hot/breading/props/follow_finger.h"

#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/platform/input.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading {

using engine::vec3;

// Shortens a vector but keeps its direction: length 5 with a limit of 2 is scaled by 0.4. A zero
// vector skips the division when the limit isn't negative.
static vec3 NoLongerThan(const vec3& way, float most) {
  const float length = glm::length(way);
  return length > most ? way * (most / length) : way;
}

void FollowFinger(engine::SceneObject& object, const engine::Camera& camera, const engine::Collider& zone, float radius,
                  float height) {
  constexpr float kSpeed = 3;  // metres per second
  if (!zone.IsRunning()) return;
  const engine::Hit hit = zone.Raycast(camera.ScreenRay(engine::Input::MousePosition()));
  if (!hit) return;
  const vec3 middle = zone.Owner()->Position();
  // Without its y part the offset is measured flat, so height takes nothing from the radius.
  vec3 target = middle + NoLongerThan((hit.point - middle) * vec3(1, 0, 1), radius);
  target.y = height;
  // A frame of 0.02 s allows 0.06 m; a target nearer than that is reached exactly, without
  // overshooting.
  object.SetPosition(object.Position() + NoLongerThan(target - object.Position(), kSpeed * engine::Time::Delta()));
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading
