#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

class Frame;
class NavMesh;
class NavigationAgent;
class WalkArea;

/// Where villagers can walk. The navmesh is built from the scene's WalkArea components when somebody first needs
/// it, and again after one of them came or went. The names of the areas stand in resources/navigation.json, up to 16:
/// {"areas": ["Walkable", "Not Walkable", "Garden"]}.
class Navigation {
 public:
  static constexpr std::uint32_t kAllAreas = ~0u;

  /// The number of an area, whose bit stands for it in masks; -1 when there is none of that name.
  static int FindArea(std::string_view name);
  /// The walkable point nearest to this one, if there is one no further away than `distance`.
  static std::optional<vec3> Nearest(const vec3& point, float distance, std::uint32_t areas = kAllAreas);

  // The engine's module.
  explicit Navigation(Frame& frame);
  ~Navigation();

 private:
  friend class NavigationAgent;
  friend class WalkArea;

  static Navigation& Current();
  /// Null when the scene has no walkable ground.
  const std::shared_ptr<NavMesh>& GetNavMesh();

  std::vector<std::string> _areaNames{"Walkable"};
  std::vector<WalkArea*> _areas;
  std::vector<NavigationAgent*> _agents;
  std::shared_ptr<NavMesh> _navMesh;
  bool _dirty = true;
};

}  // namespace engine
