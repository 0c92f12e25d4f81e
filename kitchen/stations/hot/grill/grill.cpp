/*
 * Builds the grill's switcher once the scene starts, and passes disposal on to the parts that need
 * it.
 */
#include "kitchen/stations/hot/grill/grill.h"

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/stations/hot/common/pick_tool.h"
#include "kitchen/stations/hot/common/place_product.h"
#include "kitchen/stations/hot/common/product_pick_animations.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace Kitchen::SceneParts::HotProcessing {

REFLECT(Grill, Component, _stateMachine, _cameraController, _grillBox, _pickTool, _pickProductAnimHand,
        _pickProductAnimJump, _rawProducts, _grilling, _cookedProducts, _forcepsForTurning, _salting, _removeBun,
        _removeCutlet, _cheesePlaceToCutlet, _cheeseSlicesUnpack, _cheeseSliceToCutlet, _placeProduct, _teppan,
        _putOnionToProduct)

void Grill::OnStart() {
  // Built here and not in a constructor, because it needs both injected services.
  _switcher.emplace(*_stateMachine, *_cameraController);
}

// Only these two are disposed of here; the other parts are left as they are.
void Grill::Dispose() {
  _grilling->Dispose();
  _cookedProducts->Dispose();
}

}  // namespace Kitchen::SceneParts::HotProcessing
