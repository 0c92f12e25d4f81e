/*
 * Turns a component's shape into a world-space surface for the navmesh. Switching one on or off
 * changes the module's list and marks the mesh dirty; the surface is read later, when the mesh is
 * rebuilt.
 */
#include "engine/navigation/walk_area.h"

#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/navigation/nav_mesh.h"
#include "engine/navigation/navigation.h"

namespace engine {

REFLECT(WalkArea, Component, _area, _size, _corners, _mesh)

void WalkArea::OnEnable() {
  Navigation::Current()._areas.push_back(this);
  Navigation::Current()._dirty = true;
}

void WalkArea::OnDisable() {
  std::erase(Navigation::Current()._areas, this);
  Navigation::Current()._dirty = true;
}

NavSurface WalkArea::GetSurface() const {
  NavSurface surface;
  // A mesh goes before corners, and corners before the size. Without indices, the points count as
  // an outline.
  if (_mesh) {
    surface.points = _mesh->Data().positions;
    surface.indices = _mesh->Data().indices;
  } else if (!_corners.empty()) {
    for (const vec2& corner : _corners) surface.points.emplace_back(corner.x, 0, corner.y);
  } else {
    const vec2 half = _size * 0.5f;
    // A size of 4 by 2 gives x from -2 to 2 and z from -1 to 1.
    surface.points = {{-half.x, 0, -half.y}, {half.x, 0, -half.y}, {half.x, 0, half.y}, {-half.x, 0, half.y}};
  }
  for (vec3& point : surface.points) point = Owner()->ToWorld(point);
  return surface;
}

}  // namespace engine
