#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"

namespace engine {

/// An axis-aligned bounding box. It starts out empty.
struct Bounds {
  vec3 min{1e30f};
  vec3 max{-1e30f};

  bool Empty() const { return min.x > max.x; }
  vec3 Center() const { return (min + max) * 0.5f; }
  vec3 Size() const { return Empty() ? vec3(0) : max - min; }
  void Include(const vec3& point);
  void Include(const Bounds& other);
  /// The box around this one after a transform.
  Bounds Transformed(const mat4& by) const;
};

/// The colour of a vertex, as fine as a screen shows it: half a million of them are in memory at a time.
struct VertexColor {
  std::uint8_t r = 255, g = 255, b = 255, a = 255;

  VertexColor() = default;
  VertexColor(const Color& color) : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}
  operator Color() const { return {float(r) / 255, float(g) / 255, float(b) / 255, float(a) / 255}; }
};

/// The triangles that one material covers.
struct Submesh {
  std::uint32_t first = 0;  // in `indices`
  std::uint32_t count = 0;
};

/// A shape as plain numbers. Front faces run clockwise as seen from outside. `normals`, `uvs` and `colors` are either
/// empty or as long as `positions`.
struct MeshData {
  std::vector<vec3> positions;
  std::vector<vec3> normals;
  std::vector<vec2> uvs;  // (0, 0) is the lower left corner of the picture
  std::vector<VertexColor> colors;
  std::vector<std::uint32_t> indices;
  std::vector<Submesh> submeshes;  // none: one submesh with everything

  /// Adds another shape, moved and tinted, to the last submesh.
  void Add(const MeshData& other, const mat4& placed = mat4(1), const Color& tint = {});
  /// What is added from now on is covered by the next material.
  void StartSubmesh();
  void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);
  Bounds GetBounds() const;
  void Clear();
};

}  // namespace engine
