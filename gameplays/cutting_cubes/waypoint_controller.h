#pragma once

#include <map>
#include <vector>

#include "engine/data/enumeration.h"
#include "engine/objects/scene_object.h"

namespace Gameplays::CuttingCubes {

/// The knife's two series: the straight cuts, then those across them that make the cubes.
ENUM(CuttingType, Cutting = 0, CuttingCubes = 1)

using Waypoints = std::vector<engine::Ref<engine::SceneObject>>;

/// A cursor over the knife's waypoints of either series.
class WaypointController {
 public:
  WaypointController() = default;
  WaypointController(Waypoints cutting, Waypoints cuttingCubes);

  /// From its first waypoint on.
  void SetActive(CuttingType type);
  // Past the end: false, and `wp` is none.
  bool TryGetCurrent(engine::Ref<engine::SceneObject>& wp) const;
  bool TryMoveNext(engine::Ref<engine::SceneObject>& wp);
  void Reset() { _index = 0; }
  int CurrentIndex() const { return _index; }

 private:
  std::map<CuttingType, Waypoints> _waypoints;
  CuttingType _activeType = CuttingType::Cutting;
  int _index = 0;
};

}  // namespace Gameplays::CuttingCubes
