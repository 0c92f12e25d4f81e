#pragma once

#include "engine/container/services.h"
#include "gameplays/common/gameplay_tutorial_settings.h"
#include "kitchen/core/holders/hot_processing_holder.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"
#include "kitchen/stations/hot/sauce/instruments/instruments_data.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot {

/// A storyboard of any kind with the way to the stove. Each lists `_hotProcessingHolder` among its fields.
template <class Base>
class HotSauceStep : public Base {
 protected:
  engine::Ref<ISauceData> Station() const { return _hotProcessingHolder->SauceData(); }
  engine::Ref<ISauceFryingPan> Pan() const { return Station()->FryingPan(); }
  engine::Ref<IInstrumentsData> Instruments() const { return Station()->InstrumentsData(); }
  /// Of the ingredient whose turn it is.
  template <class T = engine::SceneObject>
  engine::Ref<T> InstrumentPart(std::string_view key) const {
    const engine::Ref<SauceInstrument> instrument = Station()->CurrentInstrument();
    if (T* part = instrument->ComponentHolder().template GetData<T>(key)) return part;
    throw std::runtime_error(instrument->DebugName() + " has no part " + std::string(key));
  }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};

/// The mascot stands left of the thing to touch.
inline Gameplays::MaskotTutorialLayerSettings PointingRight(engine::Ref<engine::SceneObject> maskotWp) {
  return {maskotWp, Gameplays::MaskotTutorialLayerAction::ShowToRight};
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce::Hot
