/*
 * Casts a ray through the pointer onto a zone, limits the hit to a circle, and moves an object
 * towards that spot at a limited speed.
 */
#include "kitchen/stations/hot/common/follow_finger.h"

#include "engine/core/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/platform/input.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::vec3;

static vec3 NoLongerThan(const vec3& way, float most) {
  const float length = glm::length(way);
  // A way of length 5 with a limit of 2 is scaled by 0.4. A zero way is returned as it is, so
  // nothing is divided by zero.
  return length > most ? way * (most / length) : way;
}

std::optional<vec3> FingerInCircle(const engine::Camera& camera, const engine::Collider& zone, const vec3& middle,
                                   float radius) {
  const engine::Hit hit = zone.Raycast(camera.ScreenRay(engine::Input::MousePosition()));
  if (!hit) return std::nullopt;
  // Height is left out, so the radius counts on the flat only.
  const vec3 offset = NoLongerThan((hit.point - middle) * vec3(1, 0, 1), radius);
  return vec3(middle.x + offset.x, hit.point.y, middle.z + offset.z);
}

void FollowFinger(engine::SceneObject& object, const engine::Camera& camera, const engine::Collider& zone, float radius,
                  float height) {
  constexpr float kSpeed = 3;  // metres per second
  if (!zone.IsRunning()) return;
  const std::optional<vec3> spot = FingerInCircle(camera, zone, zone.Owner()->Position(), radius);
  if (!spot) return;
  const vec3 way = vec3(spot->x, height, spot->z) - object.Position();
  // At 0.02 seconds a frame the step is at most 0.06; a shorter way is taken whole, so the object
  // doesn't overshoot.
  object.SetPosition(object.Position() + NoLongerThan(way, kSpeed * engine::Time::Delta()));
}

}  // namespace Kitchen::SceneParts::HotProcessing
