/*
 * Reflects the holder's fields and builds its switcher in the start hook, by which time the state
 * machine and camera references must be set.
 */
#include "kitchen/core/holders/building_burger_holder.h"

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"

namespace Kitchen {

REFLECT(BuildingBurgerHolder, Component, _kitchenStateMachine, _mainCameraController, _maskotWP)

void BuildingBurgerHolder::OnStart() {
  _switcher.emplace(*_kitchenStateMachine, *_mainCameraController);
}

}  // namespace Kitchen
