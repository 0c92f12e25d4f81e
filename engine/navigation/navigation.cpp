/*
 * Keeps the scene's areas and agents, which add and remove themselves, and shares one navmesh
 * among them. A change of areas sets a dirty flag, and the next query or route rebuilds the mesh.
 * Each update walks the agents. The static functions go through the current module, so it has to
 * exist before they are called.
 */
#include "engine/navigation/navigation.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/data/assets.h"
#include "engine/frame/frame.h"
#include "engine/navigation/nav_mesh.h"
#include "engine/navigation/navigation_agent.h"
#include "engine/navigation/walk_area.h"

namespace engine {
namespace {

Navigation* current = nullptr;

}  // namespace

Navigation& Navigation::Current() {
  return *current;
}

Navigation::Navigation(Frame& frame) {
  current = this;
  if (const std::shared_ptr<const Document> file = Resources::Data("navigation")) {
    const Value names = file->Root()["areas"];
    // The file's list replaces the default one. An area's number is its index here, so reordering
    // the names renumbers the areas.
    _areaNames.clear();
    for (std::size_t i = 0; i < names.Size(); ++i) _areaNames.emplace_back(names[i].Text());
    if (_areaNames.size() > NavMesh::kMostAreas) {
      LogWarning("resources/navigation.json lists more than ", NavMesh::kMostAreas, " areas; the rest is left out");
      _areaNames.resize(NavMesh::kMostAreas);
    }
  }
  frame.At(Stage::Update, [this] {
    if (Time::Delta() <= 0) return;
    // Walk must not switch agents on or off: that would change this vector during the loop.
    for (NavigationAgent* agent : _agents) agent->Walk(Time::Delta());
  });
}

Navigation::~Navigation() {
  current = nullptr;
}

int Navigation::FindArea(std::string_view name) {
  const std::vector<std::string>& names = current->_areaNames;
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

const std::shared_ptr<NavMesh>& Navigation::GetNavMesh() {
  if (!_dirty) return _navMesh;
  // Cleared before the build, so that a null result is kept too instead of being built again at
  // each call.
  _dirty = false;
  std::vector<NavSurface> surfaces;
  for (const WalkArea* area : _areas) {
    surfaces.push_back(area->GetSurface());
    if (area->_area == "Not Walkable") {
      surfaces.back().area = NavMesh::kBlocked;
    } else if (const int number = FindArea(area->_area); number >= 0) {
      surfaces.back().area = number;
    } else {
      LogWarning(area->DebugName(), ": resources/navigation.json lists no area \"", area->_area, "\"");
      surfaces.pop_back();
    }
  }
  _navMesh = NavMesh::Build(surfaces);
  return _navMesh;
}

std::optional<vec3> Navigation::Nearest(const vec3& point, float distance, std::uint32_t areas) {
  const std::shared_ptr<NavMesh>& navMesh = current->GetNavMesh();
  vec3 found;
  // The mesh searches a box, but the distance means a ball: with 1, a point 0.9 off on both x and
  // z is 1.27 away and refused.
  if (!navMesh || !navMesh->Nearest(point, distance, areas, found) || glm::distance(point, found) > distance) {
    return std::nullopt;
  }
  return found;
}

}  // namespace engine
