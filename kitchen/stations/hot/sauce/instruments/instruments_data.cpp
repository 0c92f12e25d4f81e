/*
 * Looks up the ingredients of the current hot sauce by product and holds the rigs that work around
 * the pan. SetInstrumentsSet has to come before GetInstrument, which passes the request on to that
 * set.
 */
#include "kitchen/stations/hot/sauce/instruments/instruments_data.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/log.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/stations/hot/sauce/instruments/butter_and_spice.h"
#include "kitchen/stations/hot/sauce/instruments/pouring.h"
#include "kitchen/stations/hot/sauce/instruments/spatula_mixing.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Ref;

REFLECT(SauceInstrument, Component, _inputItem, _universalComponentsHolder)
REFLECT(InstrumentsSet::InstrumentsInfo, void, ProductId, Instrument)
REFLECT(InstrumentsSet, Component, _instruments)

void SauceInstrument::PickUpAnimation(engine::Action<> callback) {
  // Touch goes off first, so the callback already finds the ingredient locked. It runs before this
  // method returns, as no clip is waited for.
  _inputItem->SetInputState(false);
  callback();
}

void SauceInstrument::Highlight() {
  engine::LogInfo("Highlight");
}

Ref<SauceInstrument> InstrumentsSet::GetInstrument(ProductId productId) const {
  // Searches in list order, so a second entry for the same product is not reached.
  const auto found = std::ranges::find(_instruments, productId, &InstrumentsInfo::ProductId);
  if (found != _instruments.end()) return found->Instrument;
  throw std::runtime_error(DebugName() + " has no " + std::string(engine::EnumName(productId)));
}

namespace Hot {

REFLECT(InstrumentsData, Component, _hotRootWp, _pouringLiquid, _spiceSpoonAnimation, _pouringPan, _pourOutPlate,
        _spatulaMixing, _grabbableSpatula, _butterSlicing, _butterSliding)

void InstrumentsData::SetInstrumentsSet(Ref<InstrumentsSet> set) {
  _instrumentsSet = set;
  Owner()->SetActive(true);
}

Ref<SauceInstrument> InstrumentsData::GetInstrument(ProductId productId) const {
  return _instrumentsSet->GetInstrument(productId);
}

void InstrumentsData::Dispose() {
  // Only hides the rigs; the set stays stored until SetInstrumentsSet replaces it.
  Owner()->SetActive(false);
}

}  // namespace Hot
}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
