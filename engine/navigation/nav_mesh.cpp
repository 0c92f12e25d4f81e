/*
 * Turns walkable and blocked surfaces into a navigation mesh and finds the nearest polygon on it.
 * Build lays the surfaces into a grid of upright cells, removes what a villager can't stand on,
 * and traces the rest into polygons that Detour can search. In the grid the area numbers are one
 * higher than in NavSurface, because 0 means not walkable to Recast; they are lowered again before
 * the mesh is made. Nearest relies on the flags set there, one bit for each area.
 */
#include "engine/navigation/nav_mesh.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/drawing/mesh_data.h"

namespace engine {
namespace {

// A villager, in metres.
constexpr float kRadius = 0.3f;
constexpr float kHeight = 1.5f;
constexpr float kClimb = 0.3f;
constexpr float kSteepest = 45;  // degrees

// Recast voxelizes the ground first.
constexpr float kCell = 0.15f;
constexpr float kCellHeight = 0.05f;
// At 0.15 m a cell this allows ground up to 300 m on a side.
constexpr int kMostCells = 2000;  // on each side

// Recast's structures have their own functions for freeing them, so each pointer carries one
// along.
template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

bool IsInside(const std::vector<vec3>& outline, float x, float z) {
  bool inside = false;
  for (std::size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
    const vec3 &a = outline[i], &b = outline[j];
    // Counts the edges to the right of the point; an odd number means inside. In a square from 0
    // to 1, the middle has one such edge, at x = 1. The first test passes only for edges whose
    // ends differ in z, so the division never meets a 0.
    if ((a.z > z) != (b.z > z) && x < (b.x - a.x) * (z - a.z) / (b.z - a.z) + a.x) inside = !inside;
  }
  return inside;
}

/// The plane through an outline, by Newell's method.
vec3 NormalOf(const std::vector<vec3>& outline) {
  vec3 normal(0);
  for (std::size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
    normal += glm::cross(outline[j] - outline[0], outline[i] - outline[0]);
  }
  return normal;
}

void LayOutline(rcContext& context, rcHeightfield& cells, const NavSurface& surface) {
  const vec3 normal = NormalOf(surface.points);
  // An upright outline covers no ground, and its height below would be divided by almost 0.
  if (std::abs(normal.y) < 1e-6f) return;
  Bounds bounds;
  for (const vec3& point : surface.points) bounds.Include(point);
  const auto cell = [&](float at, float from, int count) {
    return std::clamp(int(std::floor((at - from) / kCell)), 0, count - 1);
  };
  for (int z = cell(bounds.min.z, cells.bmin[2], cells.height); z <= cell(bounds.max.z, cells.bmin[2], cells.height);
       ++z) {
    for (int x = cell(bounds.min.x, cells.bmin[0], cells.width); x <= cell(bounds.max.x, cells.bmin[0], cells.width);
         ++x) {
      const vec3 middle(cells.bmin[0] + (x + 0.5f) * kCell, 0, cells.bmin[2] + (z + 0.5f) * kCell);
      if (!IsInside(surface.points, middle.x, middle.z)) continue;
      const vec3& on = surface.points[0];
      // The plane's height at the middle of the cell. The normal needs no fixed length or sign,
      // since both cancel out, so the outline may run either way round.
      const float y = on.y - (normal.x * (middle.x - on.x) + normal.z * (middle.z - on.z)) / normal.y;
      // A span is one unit thick. The max keeps its bottom from going below 0, which would wrap
      // around in an unsigned short.
      const int top = std::max(1, int(std::lround((y - cells.bmin[1]) / kCellHeight)));
      rcAddSpan(&context, cells, x, z, static_cast<unsigned short>(top - 1), static_cast<unsigned short>(top),
                static_cast<unsigned char>(surface.area + 1), 1);
    }
  }
}

// Blocked or too steep triangles are laid as well, with the null area: they stay solid and take
// headroom from the ground beneath them. The points are passed as plain floats, so vec3 must be
// three floats without gaps.
void LayTriangles(rcContext& context, rcHeightfield& cells, const NavSurface& surface) {
  const std::vector<int> indices(surface.indices.begin(), surface.indices.end());
  const int pointCount = int(surface.points.size()), count = int(indices.size() / 3);
  std::vector<unsigned char> areas(std::size_t(count), RC_NULL_AREA);
  if (surface.area != NavMesh::kBlocked) {
    rcMarkWalkableTriangles(&context, kSteepest, &surface.points[0].x, pointCount, indices.data(), count, areas.data());
    for (unsigned char& area : areas) {
      if (area != RC_NULL_AREA) area = static_cast<unsigned char>(surface.area + 1);
    }
  }
  rcRasterizeTriangles(&context, &surface.points[0].x, pointCount, indices.data(), areas.data(), count, cells, 1);
}

}  // namespace

NavMesh::~NavMesh() {
  // The query points to the mesh, so it goes first.
  dtFreeNavMeshQuery(_query);
  dtFreeNavMesh(_mesh);
}

// Gives null when there is no walkable ground, when it is too wide, or when nothing is left of it.
// Callers have to expect that.
std::shared_ptr<NavMesh> NavMesh::Build(std::vector<NavSurface> surfaces) {
  // Fewer than three points span no face; later steps also count on points[0] being there.
  std::erase_if(surfaces, [](const NavSurface& surface) { return surface.points.size() < 3; });
  Bounds bounds;
  for (const NavSurface& surface : surfaces) {
    if (surface.area == kBlocked) continue;
    for (const vec3& point : surface.points) bounds.Include(point);
  }
  if (bounds.Empty()) return nullptr;
  // One unit of room below puts the lowest ground at height 1, and the room above holds a standing
  // villager.
  bounds.min -= vec3(kCell, kCellHeight, kCell);
  bounds.max += vec3(kCell, kHeight, kCell);

  rcContext context(false);
  // Measured in metres: the number of cells may be too large for an integer.
  if (std::max(bounds.Size().x, bounds.Size().z) > kMostCells * kCell) {
    LogWarning("The walkable ground is more than ", kMostCells * kCell, " m wide; villagers can't walk on it");
    return nullptr;
  }
  int width = 0, height = 0;
  rcCalcGridSize(&bounds.min.x, &bounds.max.x, kCell, &width, &height);
  const Owned<rcHeightfield> cells(rcAllocHeightfield(), rcFreeHeightField);
  rcCreateHeightfield(&context, *cells, width, height, &bounds.min.x, &bounds.max.x, kCell, kCellHeight);
  for (const NavSurface& surface : surfaces) {
    if (!surface.indices.empty()) {
      LayTriangles(context, *cells, surface);
    } else if (surface.area != kBlocked) {
      LayOutline(context, *cells, surface);
    }
  }
  // 6 and 30 units of height, since Recast counts in cells here and not in metres.
  const int climb = int(kClimb / kCellHeight), headroom = int(kHeight / kCellHeight);
  // Makes a solid step of up to 0.3 m beside walkable ground walkable too. It runs before the
  // headroom filter, so that such steps are also tested for room above them.
  rcFilterLowHangingWalkableObstacles(&context, climb, *cells);
  rcFilterWalkableLowHeightSpans(&context, headroom, *cells);

  const Owned<rcCompactHeightfield> open(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
  rcBuildCompactHeightfield(&context, headroom, climb, *cells, *open);
  for (const NavSurface& surface : surfaces) {
    // Blocked outlines have no body to lay into the grid. They are cut out of the finished ground
    // instead, from 1.5 m below to 1.5 m above, and have to be convex.
    if (surface.area != kBlocked || !surface.indices.empty()) continue;
    Bounds way;
    for (const vec3& point : surface.points) way.Include(point);
    rcMarkConvexPolyArea(&context, &surface.points[0].x, int(surface.points.size()), way.min.y - kHeight,
                         way.max.y + kHeight, RC_NULL_AREA, *open);
  }
  // Takes 2 cells, 0.3 m, off every edge, so that the middle of a villager can follow the border
  // without its body reaching over. It comes after the cutting, so blocked outlines get this
  // margin as well.
  rcErodeWalkableArea(&context, int(std::ceil(kRadius / kCell)), *open);
  // The regions below are grown from these distances, so this has to come first.
  rcBuildDistanceField(&context, *open);
  rcBuildRegions(&context, *open, 0, 8, 20);

  const Owned<rcContourSet> contours(rcAllocContourSet(), rcFreeContourSet);
  // Outlines may stray 1.3 cells, about 0.2 m, from the grid, and edges are split at 80 cells, or
  // 12 m.
  rcBuildContours(&context, *open, 1.3f, int(12 / kCell), *contours);
  const Owned<rcPolyMesh> polygons(rcAllocPolyMesh(), rcFreePolyMesh);
  rcBuildPolyMesh(&context, *contours, DT_VERTS_PER_POLYGON, *polygons);
  const Owned<rcPolyMeshDetail> details(rcAllocPolyMeshDetail(), rcFreePolyMeshDetail);
  rcBuildPolyMeshDetail(&context, *polygons, *open, kCell * 6, kCellHeight, *details);
  if (polygons->npolys == 0) return nullptr;
  for (int i = 0; i < details->nverts; ++i) details->verts[i * 3 + 1] -= kCellHeight;  // Recast lifts them by a cell
  for (int i = 0; i < polygons->npolys; ++i) {
    // Undoes the shift by one. Area 2 then gets the flag 4; the flags have 16 bits, so areas must
    // stay below 16.
    --polygons->areas[i];
    polygons->flags[i] = static_cast<unsigned short>(1u << polygons->areas[i]);
  }

  dtNavMeshCreateParams parts{};
  parts.verts = polygons->verts;
  parts.vertCount = polygons->nverts;
  parts.polys = polygons->polys;
  parts.polyAreas = polygons->areas;
  parts.polyFlags = polygons->flags;
  parts.polyCount = polygons->npolys;
  parts.nvp = polygons->nvp;
  parts.detailMeshes = details->meshes;
  parts.detailVerts = details->verts;
  parts.detailVertsCount = details->nverts;
  parts.detailTris = details->tris;
  parts.detailTriCount = details->ntris;
  // These three are in metres again, unlike the cell counts given to Recast.
  parts.walkableHeight = kHeight;
  parts.walkableRadius = kRadius;
  parts.walkableClimb = kClimb;
  std::copy_n(polygons->bmin, 3, parts.bmin);
  std::copy_n(polygons->bmax, 3, parts.bmax);
  parts.cs = kCell;
  parts.ch = kCellHeight;
  parts.buildBvTree = true;
  unsigned char* data = nullptr;
  int size = 0;
  if (!dtCreateNavMeshData(&parts, &data, &size)) {
    LogWarning("The walkable ground has too many corners; villagers can't walk on it");
    return nullptr;
  }
  std::shared_ptr<NavMesh> navMesh(new NavMesh);
  navMesh->_mesh = dtAllocNavMesh();
  // With this flag the mesh owns the data and frees it, so it isn't freed here.
  navMesh->_mesh->init(data, size, DT_TILE_FREE_DATA);
  navMesh->_query = dtAllocNavMeshQuery();
  navMesh->_query->init(navMesh->_mesh, 2048);
  return navMesh;
}

// The areas are a mask of the flags from Build: 5 allows areas 0 and 2. The search box reaches
// this far to each side, so it is twice as wide. A result of 0 means that nothing was found, and
// found must not be used then.
std::uint32_t NavMesh::Nearest(const vec3& point, float reach, std::uint32_t areas, vec3& found) const {
  dtQueryFilter filter;
  filter.setIncludeFlags(static_cast<unsigned short>(areas));
  const float extents[] = {reach, reach, reach};
  dtPolyRef polygon = 0;
  _query->findNearestPoly(&point.x, extents, &filter, &polygon, &found.x);
  return polygon;
}

}  // namespace engine
