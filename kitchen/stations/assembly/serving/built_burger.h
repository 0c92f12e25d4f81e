#pragma once

#include "kitchen/stations/assembly/set/i_building_burger_product_set.h"
#include "kitchen/stations/phases/building_burger_holder.h"

namespace Kitchen::SceneParts::Serving {

/// The burger that the child has stacked; none when the recipe had no assembly.
inline engine::Ref<BuildingBurger::IBurger> BuiltBurger(const IBuildingBurgerHolder& holder) {
  const auto set = holder.ProductSet();
  return set ? set->Burger() : nullptr;
}

}  // namespace Kitchen::SceneParts::Serving
