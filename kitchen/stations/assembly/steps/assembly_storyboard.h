/*
 * Gives the assembly storyboards one route from the holder to the burger, its layers and the
 * current product. Each helper asks the holder's product set afresh and stores nothing, so the
 * answer follows what the holder names at that moment.
 */
#pragma once

#include "gameplays/camera/follow_with.h"
#include "kitchen/stations/assembly/burger/burger_layer.h"
#include "kitchen/stations/assembly/set/i_building_burger_product_set.h"
#include "kitchen/stations/assembly/set/product.h"
#include "kitchen/stations/phases/building_burger_holder.h"

// What the storyboards of the assembly share.

namespace Kitchen::Storyboards::BuildingBurger {

using SceneParts::BuildingBurger::BurgerLayer;
using SceneParts::BuildingBurger::IBurger;
using SceneParts::BuildingBurger::Product;

inline engine::Ref<IBurger> BurgerOf(const IBuildingBurgerHolder& holder) {
  return holder.ProductSet()->Burger();
}

inline engine::Ref<BurgerLayer> LayerOf(const IBuildingBurgerHolder& holder, BurgerLayerId layerId) {
  return BurgerOf(holder)->GetBurgerLayer(layerId);
}

/// The plate or bottle of the branch that is being played.
inline engine::Ref<Product> CurrentProductOf(const IBuildingBurgerHolder& holder) {
  return holder.ProductSet()->Products()->GetProduct(holder.Product());
}

// Call it before the holder is given another product, or that one leaves instead. Without a
// product nothing happens.
inline void SendAwayCurrentProduct(const IBuildingBurgerHolder& holder) {
  if (const auto product = CurrentProductOf(holder)) product->PlayAwayAnimation();
}

}  // namespace Kitchen::Storyboards::BuildingBurger
