#pragma once

#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"

namespace Kitchen {
class IColdProcessingHolder;
}

namespace Kitchen::Storyboards::ColdProcessing::Dividing {

/// The child taps onion slices into rings, which stay in their bowl until the branch ends.
class DividingStoryboard : public SequenceStoryBoard {
  REFLECTED(DividingStoryboard)
 public:
  bool GetAllowAutoPlay() const override { return false; }
  /// One burst.
  void Action();

 protected:
  void EnterInner() override;
  void ExitInner() override;

 private:
  engine::Injected<IColdProcessingHolder> _coldProcessingHolder;
};

/// A touch anywhere; the bowl wiggles.
class DividingAction : public AbstractTapGameplayStoryboard {
  REFLECTED(DividingAction)
 protected:
  InputManager::InputItems Items() override { return {}; }
  TutorialSettings GetTutorialSettings() override;

 private:
  engine::Injected<IColdProcessingHolder> _coldProcessingHolder;
};

}  // namespace Kitchen::Storyboards::ColdProcessing::Dividing
