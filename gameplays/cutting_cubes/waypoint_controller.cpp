/*
 * Walks one of two waypoint series with an index they share, which is why choosing a series starts
 * again at zero.
 */
#include "gameplays/cutting_cubes/waypoint_controller.h"

namespace Gameplays::CuttingCubes {

WaypointController::WaypointController(Waypoints cutting, Waypoints cuttingCubes)
    : _waypoints{{CuttingType::Cutting, std::move(cutting)}, {CuttingType::CuttingCubes, std::move(cuttingCubes)}} {}

void WaypointController::SetActive(CuttingType type) {
  _activeType = type;
  Reset();
}

bool WaypointController::TryGetCurrent(engine::Ref<engine::SceneObject>& wp) const {
  const auto list = _waypoints.find(_activeType);
  const bool valid = list != _waypoints.end() && _index < std::ssize(list->second);
  wp = valid ? list->second[_index] : nullptr;
  // An empty entry within the series gives false as well, just like the end.
  return bool(wp);
}

bool WaypointController::TryMoveNext(engine::Ref<engine::SceneObject>& wp) {
  // Counts on even past the end: with two filled waypoints, the first move gives index 1 and true,
  // the second 2 and false.
  ++_index;
  return TryGetCurrent(wp);
}

}  // namespace Gameplays::CuttingCubes
