#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/math.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

/// A part of the ground, or something that stands on it, in the world.
struct NavSurface {
  int area = 0;  // or NavMesh::kBlocked
  std::vector<vec3> points;
  std::vector<std::uint32_t> indices;  // none: the points are an outline
};

/// A scene's navmesh, built by Recast and searched by Detour. Only the navigation module uses it.
class NavMesh {
 public:
  static constexpr int kMostAreas = 16;  // as many as a polygon has flags
  static constexpr int kBlocked = -1;

  /// Null when nothing is walkable.
  static std::shared_ptr<NavMesh> Build(std::vector<NavSurface> surfaces);
  ~NavMesh();

  dtNavMeshQuery& Query() const { return *_query; }
  /// The polygon nearest to a point within `reach` on each axis, and the nearest point on it; 0 for none.
  std::uint32_t Nearest(const vec3& point, float reach, std::uint32_t areas, vec3& found) const;

 private:
  NavMesh() = default;

  dtNavMesh* _mesh = nullptr;
  dtNavMeshQuery* _query = nullptr;
};

}  // namespace engine
