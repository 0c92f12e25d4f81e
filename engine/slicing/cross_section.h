#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/drawing/mesh_data.h"
#include "engine/drawing/shapes/polygon.h"

namespace engine {

/// Where a plane passes through a mesh. Our meshes are overlapping shells whose vertices are split along seams and
/// sharp edges, so they are welded by position first; then the cut edges are chained into loops.
class CrossSection {
 public:
  /// An edge by its two welded vertices.
  using EdgeKey = std::uint64_t;

  /// A point of a loop, on the edge from a vertex on the positive side to one on the negative side.
  struct Crossing {
    EdgeKey edge;
    std::uint32_t positive, negative;
    std::uint32_t triangle;  // the position of its first index
  };
  /// Counterclockwise in the plane's own coordinates around what is solid, clockwise around a hole.
  struct Loop {
    std::vector<Crossing> crossings;
    Polygon polygon;
    float area = 0;  // signed
    Bounds bounds;   // of the polygon; z is 0
  };

  /// Only the triangles of `indices` count. Points nearer than `tolerance` are one.
  CrossSection(std::span<const vec3> positions, std::span<const std::uint32_t> indices, const Plane& plane,
               float tolerance);

  /// The largest first.
  const std::vector<Loop>& Loops() const { return _loops; }

  /// A vertex on the plane counts as negative, unless the rest of its shell is all positive.
  bool IsPositive(std::uint32_t vertex) const { return _positive[_welded[vertex]]; }
  EdgeKey Edge(std::uint32_t a, std::uint32_t b) const;
  /// How far from the positive vertex to the negative one the plane lies, from 0 to 1.
  float Fraction(std::uint32_t positive, std::uint32_t negative) const;
  vec3 Point(std::uint32_t positive, std::uint32_t negative) const;
  /// A point in the plane's own coordinates.
  vec2 Flatten(const vec3& point) const { return {glm::dot(point, _right), glm::dot(point, _up)}; }

 private:
  void Weld(std::span<const std::uint32_t> indices);
  void FindSides(std::span<const std::uint32_t> indices, const Plane& plane);
  void ChainLoops(std::span<const std::uint32_t> indices);
  void AddLoop(const std::vector<Crossing>& chain, const Crossing& end);

  std::span<const vec3> _positions;
  float _tolerance;
  vec3 _right, _up;                    // the plane's own axes
  std::vector<std::uint32_t> _welded;  // for each vertex, the one that stands for all at its position
  std::vector<float> _distances;       // these two by welded vertex
  std::vector<bool> _positive;
  std::vector<Loop> _loops;
};

}  // namespace engine
