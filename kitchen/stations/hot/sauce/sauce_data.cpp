/*
 * Fills in the station's switcher, its plate lookup and the two choices that change during play,
 * the picked product and the instrument in use. A picked product is both remembered here and
 * passed to the hub, which stops offering it.
 */
#include "kitchen/stations/hot/sauce/sauce_data.h"

#include <stdexcept>

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/stations/hot/sauce/add/add_product_plate.h"
#include "kitchen/stations/hot/sauce/add/brine.h"
#include "kitchen/stations/hot/sauce/add/salt.h"
#include "kitchen/stations/hot/sauce/add/sauce_tube.h"
#include "kitchen/stations/hot/sauce/grater/grate.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/instruments/instruments_data.h"
#include "kitchen/stations/hot/sauce/mixing/whisk.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"
#include "kitchen/stations/hot/sauce/pan/stove.h"
#include "kitchen/stations/hot/sauce/sauce_hub.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

REFLECT(SauceData::AddPlates, void, ProductId, Plate)
REFLECT(SauceData, Component, _kitchenStateMachine, _mainCameraController, _plate, _sauceHub, _pouringBrine, _addPlates,
        _saltcellar, _sauceTube, _grabbableWhisk, _brine, _salting, _addProduct, _whisk, _whiskMixing, _grate,
        _fryingPan, _instrumentsData, _stove)

void SauceData::OnCreate() {
  // Built here and not in a constructor, because both injected services have to be in place first.
  _switcher.emplace(*_kitchenStateMachine, *_mainCameraController);
}

void SauceData::PickProduct(engine::Ref<Product> product) {
  // The product stays current after the hub has struck it off its offers, so later steps can still
  // ask for its id and its owner.
  _currentProduct = product;
  _sauceHub->PickProduct(product);
}

engine::Ref<AddProductPlate> SauceData::GetAddPlate(ProductId product) const {
  const auto found = std::ranges::find(_addPlates, product, &AddPlates::ProductId);
  // Only a missing entry throws; the Plate of an entry that is found is returned as it is, even
  // when null.
  if (found == _addPlates.end()) throw std::runtime_error("There is no plate for " + engine::EnumName(product));
  return found->Plate;
}

void SauceData::SetCurrentInstrument(ProductId product) {
  _currentInstrument = nullptr;  // so that a missing one doesn't leave the last in its place
  _currentInstrument = _instrumentsData->GetInstrument(product);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
