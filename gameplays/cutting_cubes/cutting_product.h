#pragma once

#include "engine/objects/component.h"
#include "gameplays/cutting_cubes/waypoint_controller.h"

namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager

namespace Gameplays::CuttingCubes {

class PartGroup;

/// A vegetable that is cut into cubes: where the knife goes, which marks the cuts leave, and what falls apart after
/// each. The station does the moving and the slicing.
class CuttingProduct : public engine::Component {
  REFLECTED(CuttingProduct)
 public:
  using CutLines = std::vector<engine::Ref<engine::SceneObject>>;

  /// The end piece, which the left hand takes away.
  engine::Ref<engine::SceneObject> Ass() const { return _ass; }
  engine::Ref<InputManager::IInputItem> CuttingInputItem() const;
  engine::Ref<engine::SceneObject> LeftHandWp() const { return _leftHandWp; }
  const Waypoints& CuttingWps() const { return _cuttingWps; }
  const std::vector<engine::Ref<PartGroup>>& PartGroups() const { return _partGroups; }
  /// By the index of the waypoint.
  const std::vector<CutLines>& CuttingLines() const { return _cuttingLines; }

  /// From its first waypoint on.
  void SetWaypointsList(CuttingType type) { _waypointController.SetActive(type); }
  // Past the end of the series: false, and `wp` is none.
  bool TryGetCurrentWaypoint(engine::Ref<engine::SceneObject>& wp) const {
    return _waypointController.TryGetCurrent(wp);
  }
  bool TryMoveToNextWaypoint(engine::Ref<engine::SceneObject>& wp) { return _waypointController.TryMoveNext(wp); }
  /// Each is handed out once; then none.
  engine::Ref<engine::SceneObject> GetNextHorizontalWp();

  // At the index of the current waypoint, in either series. Where the template has none: a warning, and none.
  engine::Ref<PartGroup> GetCurrentPartGroup() const;
  void ShowCutline();

  void RefreshPartGroupsLists();
  void Dispose() { Owner()->SetActive(false); }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<InputManager::BaseInputItem> _cuttingInputItem;
  std::vector<engine::Ref<PartGroup>> _partGroups;
  engine::Ref<engine::SceneObject> _ass;
  CutLines _cuttingLines1, _cuttingLines2, _cuttingLines3, _cuttingLines4;
  engine::Ref<engine::SceneObject> _leftHandWp;
  Waypoints _cuttingWps;
  Waypoints _cuttingCubesWps;
  Waypoints _horizontalCutWps;

  WaypointController _waypointController;
  std::size_t _horizontalIndex = 0;
  std::vector<CutLines> _cuttingLines;
};

}  // namespace Gameplays::CuttingCubes
