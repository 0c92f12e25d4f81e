#pragma once

#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"

namespace Kitchen::Storyboards::ColdProcessing::Dividing {

/// The child taps onion slices into rings, which stay in their bowl until the branch ends.
class DividingStoryboard : public ColdStep<SequenceStoryBoard> {
  REFLECTED(DividingStoryboard)
 public:
  bool GetAllowAutoPlay() const override { return false; }
  /// One burst.
  void Action();

 protected:
  void EnterInner() override;
  void ExitInner() override;
};

/// A touch anywhere; the bowl wiggles.
class DividingAction : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(DividingAction)
 protected:
  InputManager::InputItems Items() override { return {}; }
  TutorialSettings GetTutorialSettings() override;
};

}  // namespace Kitchen::Storyboards::ColdProcessing::Dividing
