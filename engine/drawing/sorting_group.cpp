/*
 * Gives an object under a running group that group's sorting unit, refilled at each call; a shared
 * count of enabled groups spares the search at zero.
 */
#include "engine/drawing/sorting_group.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(SortingGroup, Component, _layer, _order)

const SortingUnit* SortingGroup::UnitOf(const SceneObject& object) {
  if (_running == 0) return nullptr;
  SortingGroup* group = object.GetInParents<SortingGroup>();
  if (!group || !group->IsRunning()) return nullptr;
  group->_unit = {{short(group->_layer), short(group->_order)}, group->Owner()->Position()};
  return &group->_unit;
}

}  // namespace engine
