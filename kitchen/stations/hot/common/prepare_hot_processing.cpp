/*
 * A storyboard step that switches the deck's state off, then disposes the hub and the mincer. All
 * three are reached through _coldProcessingHolder, which comes from the base class and is listed
 * in REFLECT here, so it must be set before Prepare runs.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/hub/cold_processing_hub.h"
#include "kitchen/stations/cold/mincer/i_mincer.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::HotProcessing {

/// Clears the cold stations away.
class PrepareHotProcessing : public ColdStep<AbstractPrepareCookingPhaseStoryboard> {
  REFLECTED(PrepareHotProcessing)
 protected:
  void Prepare() override {
    _coldProcessingHolder->Deck()->SetState(false);
    _coldProcessingHolder->Hub()->Dispose();
    _coldProcessingHolder->Mincer()->Dispose();
  }
};
REFLECT(PrepareHotProcessing, AbstractPrepareCookingPhaseStoryboard, _coldProcessingHolder)

}  // namespace Kitchen::Storyboards::HotProcessing
