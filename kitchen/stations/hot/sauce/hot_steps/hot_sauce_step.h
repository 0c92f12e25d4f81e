#pragma once

#include "kitchen/stations/hot/sauce/instruments/instruments_data.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"
#include "kitchen/stations/hot/sauce/sauce_step.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot {

/// A storyboard at the stove, derived from any other class of storyboards.
template <class Base>
class HotSauceStep : public Storyboards::HotProcessing::SauceStep<Base> {
 protected:
  engine::Ref<ISauceFryingPan> Pan() const { return this->Station().FryingPan(); }
  engine::Ref<IInstrumentsData> Instruments() const { return this->Station().InstrumentsData(); }
  /// Of the ingredient whose turn it is.
  template <class T = engine::SceneObject>
  engine::Ref<T> InstrumentPart(std::string_view key) const {
    const engine::Ref<SauceInstrument> instrument = this->Station().CurrentInstrument();
    return Storyboards::HotProcessing::PartOf<T>(*instrument, instrument->ComponentHolder(), key);
  }
};

/// The mascot stands left of the thing to touch.
inline Gameplays::MaskotTutorialLayerSettings PointingRight(engine::Ref<engine::SceneObject> maskotWp) {
  return {maskotWp, Gameplays::MaskotTutorialLayerAction::ShowToRight};
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot
