/*
 * Holds what belongs to one product's cuts, tied together by a single cursor: the index of the
 * current waypoint also picks the part group and the cut lines, so those lists must be in the
 * order of the waypoints. The horizontal waypoints have an index of their own, which
 * SetWaypointsList does not reset.
 */
#include "gameplays/cutting_cubes/cutting_product.h"

#include "engine/data/codecs.h"
#include "gameplays/cutting_cubes/part_group.h"
#include "gameplays/input/base_input_item.h"

namespace Gameplays::CuttingCubes {

REFLECT(CuttingProduct, Component, _cuttingInputItem, _partGroups, _ass, _cuttingLines1, _cuttingLines2, _cuttingLines3,
        _cuttingLines4, _leftHandWp, _cuttingWps, _cuttingCubesWps, _horizontalCutWps)

void CuttingProduct::OnCreate() {
  // The controller gets copies of both lists, so it does not see later changes to the members.
  _waypointController = WaypointController(_cuttingWps, _cuttingCubesWps);
  _cuttingLines = {_cuttingLines1, _cuttingLines2, _cuttingLines3, _cuttingLines4};
}

engine::Ref<InputManager::IInputItem> CuttingProduct::CuttingInputItem() const {
  return _cuttingInputItem;
}

engine::Ref<engine::SceneObject> CuttingProduct::GetNextHorizontalWp() {
  // The index stops at the list's size: with two waypoints, the third call and those after it give
  // null.
  return _horizontalIndex < _horizontalCutWps.size() ? _horizontalCutWps[_horizontalIndex++] : nullptr;
}

engine::Ref<PartGroup> CuttingProduct::GetCurrentPartGroup() const {
  const int index = _waypointController.CurrentIndex();
  if (index < std::ssize(_partGroups)) return _partGroups[index];
  engine::LogWarning(DebugName(), " has no part group for its waypoint ", index);
  return nullptr;
}

void CuttingProduct::ShowCutline() {
  const int index = _waypointController.CurrentIndex();
  // There are four lists, so indices 0 to 3 pass and a cursor at 4 ends in the warning.
  if (index >= std::ssize(_cuttingLines))
    return engine::LogWarning(DebugName(), " has no cut lines for its waypoint ", index);
  for (const engine::Ref<engine::SceneObject>& line : _cuttingLines[index]) {
    if (line) line->SetActive(true);
  }
}

void CuttingProduct::RefreshPartGroupsLists() {
  for (const engine::Ref<PartGroup>& group : _partGroups) group->RefreshChildren();
}

}  // namespace Gameplays::CuttingCubes
