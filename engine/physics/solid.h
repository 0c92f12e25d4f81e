#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/drawing/mesh_data.h"
#include "engine/drawing/view.h"

namespace engine {

/// The plain shape that a collider stands for, in its own frame: its middle at the origin, the object's scale worked
/// in.
struct Solid {
  enum class Kind {
    Box,
    Ball,
    Capsule,  // upright
    Hull,     // convex
    Surface,  // a triangle mesh
  };
  struct Pose {
    vec3 position{0};
    quat rotation{1, 0, 0, 0};

    /// Composes: `inner` is relative to this pose.
    Pose operator*(const Pose& inner) const {
      return {position + rotation * inner.position, glm::normalize(rotation * inner.rotation)};
    }
    Pose Inverse() const {
      const quat back = glm::conjugate(rotation);
      return {back * -position, back};
    }
    friend bool operator==(const Pose&, const Pose&) = default;
  };
  struct RayHit {
    float distance;
    vec3 normal;
  };

  Kind kind = Kind::Box;
  vec3 half{0.5f};                     // Box: half its sizes
  float radius = 0.5f;                 // Ball, Capsule
  float reach = 0;                     // Capsule: from the middle to the centre of each round end
  std::vector<vec3> points;            // Hull, Surface
  std::vector<std::uint32_t> indices;  // three for each triangle

  /// The convex hull of these points, simplified to a few dozen vertices.
  static Solid HullOf(const std::vector<vec3>& points);

  Bounds BoundsAt(const Pose& pose) const;
  /// Where a ray in the solid's own frame enters it. A ray that starts inside meets nothing: a camera in a room's box
  /// sees the things in the room. Single surfaces are met from both sides.
  std::optional<RayHit> Raycast(const Ray& ray, float limit) const;
};

/// The slab test: how far along the ray it enters an axis-aligned box, grown by `margin`; 0 when it starts inside.
std::optional<float> RayEntersBounds(const Bounds& bounds, const Ray& ray, float limit, const vec3& margin = vec3(0));

}  // namespace engine
