/*
 * Finds where a ray first enters a plain shape, and the axis-aligned box that holds the shape
 * under a pose. Solid::Raycast picks a routine by kind and expects the ray in the solid's own
 * frame, while BoundsAt applies the pose itself. Boxes and bounds share one slab test; balls,
 * capsule sides and capsule ends share one sphere formula. Distances count in lengths of
 * ray.direction, and so does `limit`.
 */
#include "engine/physics/solid.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

using RayHit = Solid::RayHit;
using MaybeHit = std::optional<RayHit>;

struct Slabs {
  float in = -1e30f, out = 1e30f;
  int axis = 0;  // whose pair of sides is entered last
};

// Keeps the latest entry and the earliest exit over the three axes. From x = -3 with direction 1,
// sides at -1 and 1 give in 2 and out 4. Either may be negative, so callers must judge what lies
// behind the start.
std::optional<Slabs> CutBySlabs(const vec3& min, const vec3& max, const Ray& ray) {
  Slabs slabs;
  for (int axis = 0; axis < 3; ++axis) {
    const float origin = ray.origin[axis], direction = ray.direction[axis];
    // A ray along the sides would divide by nearly zero; it is either between them all the way or
    // never.
    if (std::abs(direction) < 1e-12f) {
      if (origin < min[axis] || origin > max[axis]) return std::nullopt;
      continue;
    }
    float in = (min[axis] - origin) / direction, out = (max[axis] - origin) / direction;
    // Going down the axis, the ray meets the max side first.
    if (in > out) std::swap(in, out);
    if (in > slabs.in) slabs.in = in, slabs.axis = axis;
    slabs.out = std::min(slabs.out, out);
  }
  if (slabs.in > slabs.out) return std::nullopt;
  return slabs;
}

MaybeHit RaycastBox(const vec3& half, const Ray& ray, float limit) {
  const std::optional<Slabs> slabs = CutBySlabs(-half, half, ray);
  // A negative entry means that the ray starts inside or has the box behind it; neither is a hit.
  if (!slabs || slabs->in < 0 || slabs->in > limit) return std::nullopt;
  vec3 normal(0);
  // Moving towards plus, a ray enters through the min side, which faces minus.
  normal[slabs->axis] = ray.direction[slabs->axis] > 0 ? -1.0f : 1.0f;
  return RayHit{slabs->in, normal};
}

/// Where origin + t * direction comes within `radius` of the origin; in two dimensions that is a cylinder.
template <class V>
std::optional<float> RayEntersSphere(const V& origin, const V& direction, float radius) {
  const float a = glm::dot(direction, direction);
  // A vertical ray has no direction left in the capsule's two dimensions, so its round ends
  // decide.
  if (a < 1e-12f) return std::nullopt;
  // Measured from the nearest point on the ray, since the camera is far away and the pea small.
  const float nearest = -glm::dot(origin, direction) / a;
  const V gap = origin + direction * nearest;
  // Squared half of the chord. From z = -5 with direction 2 and radius 1, nearest is 2.5 and the
  // half chord 0.5, so the ray enters at 2, where z is -1.
  const float inside = radius * radius - glm::dot(gap, gap);
  if (inside < 0) return std::nullopt;
  return nearest - std::sqrt(inside / a);
}

MaybeHit RaycastBall(const vec3& center, float radius, const Ray& ray, float limit) {
  const std::optional<float> at = RayEntersSphere(ray.origin - center, ray.direction, radius);
  if (!at || *at < 0 || *at > limit) return std::nullopt;
  return RayHit{*at, glm::normalize(ray.At(*at) - center)};
}

MaybeHit RaycastCapsule(float radius, float reach, const Ray& ray, float limit) {
  const vec3 nearestOnLine(0, std::clamp(ray.origin.y, -reach, reach), 0);
  // Without this, a ray from within a long capsule would hit the round end's ball from inside the
  // shape.
  if (glm::distance(ray.origin, nearestOnLine) < radius) return std::nullopt;
  const vec2 origin(ray.origin.x, ray.origin.z), direction(ray.direction.x, ray.direction.z);
  if (const std::optional<float> at = RayEntersSphere(origin, direction, radius); at && *at >= 0) {
    const vec3 point = ray.At(*at);
    // The cylinder is endless, so its hit counts only between the two centres; elsewhere the ray
    // can still enter through an end.
    if (std::abs(point.y) <= reach) {
      if (*at > limit) return std::nullopt;
      return RayHit{*at, glm::normalize(vec3(point.x, 0, point.z))};
    }
  }
  const MaybeHit top = RaycastBall({0, reach, 0}, radius, ray, limit),
                 bottom = RaycastBall({0, -reach, 0}, radius, ray, limit);
  // When both miss, `bottom` is empty as well, and that is the answer.
  return !top || (bottom && bottom->distance < top->distance) ? bottom : top;
}

// Solves for the point corner + u * a + v * b on the ray. It lies in the triangle when u and v
// aren't negative and their sum is at most 1.
MaybeHit RaycastTriangles(const Solid& solid, const Ray& ray, float limit) {
  MaybeHit nearest;
  for (std::size_t i = 0; i + 2 < solid.indices.size(); i += 3) {
    const vec3& corner = solid.points[solid.indices[i]];
    const vec3 a = solid.points[solid.indices[i + 1]] - corner, b = solid.points[solid.indices[i + 2]] - corner;
    const vec3 across = glm::cross(ray.direction, b);
    const float facing = glm::dot(a, across);
    // The ray runs parallel to the triangle, or the triangle has no area; dividing would fail.
    if (facing == 0) continue;
    const vec3 start = ray.origin - corner;
    const float u = glm::dot(start, across) / facing;
    if (u < 0 || u > 1) continue;
    const vec3 along = glm::cross(start, a);
    const float v = glm::dot(ray.direction, along) / facing;
    if (v < 0 || u + v > 1) continue;
    const float distance = glm::dot(b, along) / facing;
    if (distance < 0 || distance > limit || (nearest && distance >= nearest->distance)) continue;
    vec3 normal = glm::normalize(glm::cross(a, b));
    if (glm::dot(normal, ray.direction) > 0) {
      // Relies on hull triangles being wound so that their normals point outwards. From inside, a
      // ray meets just such leaving sides, hence nothing.
      if (solid.kind == Solid::Kind::Hull) continue;  // here it leaves
      normal = -normal;
    }
    nearest = RayHit{distance, normal};
  }
  return nearest;
}

}  // namespace

std::optional<float> RayEntersBounds(const Bounds& bounds, const Ray& ray, float limit, const vec3& margin) {
  const std::optional<Slabs> slabs = CutBySlabs(bounds.min - margin, bounds.max + margin, ray);
  // Tests the exit, not the entry as RaycastBox does, so a start inside still counts.
  if (!slabs || slabs->out < 0 || slabs->in > limit) return std::nullopt;
  return std::max(slabs->in, 0.0f);
}

Bounds Solid::BoundsAt(const Pose& pose) const {
  const glm::mat3 turn = glm::mat3_cast(pose.rotation);
  if (kind == Kind::Hull || kind == Kind::Surface) {
    Bounds bounds;
    for (const vec3& point : points) bounds.Include(turn * point);
    return {bounds.min + pose.position, bounds.max + pose.position};
  }
  vec3 reached(radius);
  // Each turned half axis adds its absolute share: half sizes of 1 and 1, turned by 45 degrees,
  // reach 0.707 + 0.707 = 1.414. This replaces the radius, whereas a capsule adds its upright axis
  // to it.
  if (kind == Kind::Box) reached = glm::abs(turn[0]) * half.x + glm::abs(turn[1]) * half.y + glm::abs(turn[2]) * half.z;
  if (kind == Kind::Capsule) reached += glm::abs(turn[1]) * reach;
  return {pose.position - reached, pose.position + reached};
}

std::optional<Solid::RayHit> Solid::Raycast(const Ray& ray, float limit) const {
  switch (kind) {
    case Kind::Box:
      return RaycastBox(half, ray, limit);
    case Kind::Ball:
      return RaycastBall(vec3(0), radius, ray, limit);
    case Kind::Capsule:
      return RaycastCapsule(radius, reach, ray, limit);
    default:
      return RaycastTriangles(*this, ray, limit);
  }
}

}  // namespace engine
