#pragma once

#include "engine/container/services.h"
#include "kitchen/core/holders/hot_processing_holder.h"
#include "kitchen/stations/hot/grill/steps/grill_step.h"
#include "kitchen/stations/hot/sauce/i_sauce_data.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/sauce_hub.h"

namespace Kitchen::Storyboards::HotProcessing {

namespace Sauce = SceneParts::HotProcessing::Sauce;

/// A storyboard of any kind at the sauce station. Its class lists _hotProcessingHolder among its reflected members.
template <class Base>
class SauceStep : public Base {
 protected:
  Sauce::ISauceData& Station() const { return *_hotProcessingHolder->SauceData(); }
  Sauce::ISaucePlate& Bowl() const { return *Station().SaucePlate(); }
  Sauce::ISauceHub& Hub() const { return *Station().SauceHub(); }
  ProductId PickedId() const { return Station().CurrentProduct()->ProductId(); }

  engine::Injected<IHotProcessingHolder> _hotProcessingHolder;
};

}  // namespace Kitchen::Storyboards::HotProcessing
