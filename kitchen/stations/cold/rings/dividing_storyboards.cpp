/*
 * Entering prepares the ring-dividing part, Action passes one burst on to it, and leaving hands
 * its plate over as the processed product. The tap step works on the same part, but only to point
 * its shaking tutorial at that plate.
 */
#include "kitchen/stations/cold/rings/dividing_storyboards.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/cold/rings/dividing.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing::Dividing {

REFLECT(DividingStoryboard, SequenceStoryBoard, _coldProcessingHolder, Action)
REFLECT(DividingAction, AbstractTapGameplayStoryboard, _coldProcessingHolder)

void DividingStoryboard::EnterInner() {
  _coldProcessingHolder->Dividing()->Prepare();
}

void DividingStoryboard::Action() {
  _coldProcessingHolder->Dividing()->Action();
}

void DividingStoryboard::ExitInner() {
  _coldProcessingHolder->SetProcessedProduct(_coldProcessingHolder->Dividing()->Plate());
  // Dispose goes to the switcher instead of running here, because the plate was handed on just
  // above and is still needed.
  _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
      {BaseSwitcher::Never(), {this, [this] { _coldProcessingHolder->Dividing()->Dispose(); }}});
}

DividingAction::TutorialSettings DividingAction::GetTutorialSettings() {
  return {{Gameplays::ShakeTutorialLayerSettings({_coldProcessingHolder->Dividing()->Plate()}, 1), std::nullopt}};
}

}  // namespace Kitchen::Storyboards::ColdProcessing::Dividing
