/*
 * Names the assembly holder's fields for reflection and builds its camera and state switcher once
 * the component starts.
 */
#include "kitchen/stations/phases/building_burger_holder.h"

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/stations/assembly/rings/onions_ring.h"
#include "kitchen/stations/assembly/sauce/add_sauce.h"
#include "kitchen/stations/assembly/set/i_building_burger_product_set.h"
#include "kitchen/stations/assembly/set/take_product.h"
#include "kitchen/stations/assembly/spoon/spoons.h"

namespace Kitchen {

// A field renamed in the class has to be renamed here too. _switcher and _product are run-time
// state and stay off the list.
REFLECT(BuildingBurgerHolder, Component, _kitchenStateMachine, _mainCameraController, _maskotWP, _productSet,
        _onionsRing, _addSauce, _sauceSpoon, _addSauceSpoon, _takeProduct)

void BuildingBurgerHolder::OnStart() {
  // Both injected services are dereferenced here, so they must be in place before the start.
  _switcher.emplace(*_kitchenStateMachine, *_mainCameraController);
}

}  // namespace Kitchen
