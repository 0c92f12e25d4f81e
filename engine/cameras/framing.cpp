#include "engine/cameras/framing.h"

#include <algorithm>
#include <cmath>

#include "engine/drawing/renderer.h"
#include "engine/effects/particles.h"
#include "engine/effects/trail.h"

namespace engine {

std::vector<vec3> VisibleExtent(const SceneObject& object) {
  std::vector<vec3> points;
  for (const Renderer* renderer : object.GetAllInChildren<Renderer>()) {
    if (!renderer->IsRunning() || dynamic_cast<const Particles*>(renderer) || dynamic_cast<const Trail*>(renderer)) {
      continue;
    }
    if (const auto* solid = dynamic_cast<const MeshRenderer*>(renderer)) {
      if (!solid->GetMesh()) continue;
      for (const vec3& point : solid->GetMesh()->Data().positions) points.push_back(solid->Owner()->ToWorld(point));
    } else if (const Bounds bounds = renderer->GetBounds(); bounds.Size() != vec3(0)) {
      for (int i = 0; i < 8; ++i) points.push_back(glm::mix(bounds.min, bounds.max, glm::bvec3(i & 1, i & 2, i & 4)));
    }
  }
  return points;
}

CameraPose FrameSubject(std::span<const vec3> points, const quat& rotation, float fieldOfView, float aspect,
                        float share) {
  if (points.empty()) return {vec3(0), rotation, fieldOfView};
  std::vector<vec3> seen;  // along the camera's axes
  Bounds bounds;
  for (const vec3& point : points) bounds.Include(seen.emplace_back(glm::conjugate(rotation) * point));

  // Each side of the narrowed frustum is pushed against the points; two opposite sides meet where the camera may stand.
  const vec2 slope = std::tan(glm::radians(fieldOfView) / 2) * std::max(share, 0.01f) * vec2(aspect, 1);
  vec2 high(-1e30f), low(-1e30f);
  for (const vec3& point : seen) {
    high = glm::max(high, vec2(point) - slope * point.z);
    low = glm::max(low, -vec2(point) - slope * point.z);
  }
  constexpr float kNearest = 0.01f;  // metres before the nearest point
  const vec2 depth = -(high + low) / (2.0f * slope);
  vec3 eye((high - low) / 2.0f, std::min({depth.x, depth.y, bounds.min.z - kNearest}));

  // Along the axis with room to spare, perspective has moved the subject off the middle.
  const float distance = bounds.Center().z - eye.z;
  for (int round = 0; round < 4; ++round) {
    Bounds picture;
    for (const vec3& point : seen) picture.Include((point - eye) / (point.z - eye.z));
    eye += vec3(vec2(picture.Center()) * (bounds.min.z - eye.z), 0);
  }
  return {rotation * eye, rotation, fieldOfView, distance};
}

}  // namespace engine
