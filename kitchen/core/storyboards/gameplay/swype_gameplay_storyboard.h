#pragma once

#include "gameplays/swipe/swipe_gameplay_controller.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

namespace Kitchen {

/// The child makes one stroke.
class AbstractSwypeGameplayStoryboard : public AbstractGameplayStoryboard<Gameplays::Swipe::SwipeGameplayController> {
  REFLECTED(AbstractSwypeGameplayStoryboard)
 protected:
  /// Where it starts and which way it goes.
  virtual Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() = 0;

  engine::Ref<Gameplays::Swipe::SwipeGameplayController> GameplayController() const override {
    return _gameplaysHolder->SwipeGameplay();
  }
  void StartGameplay() override;

  Gameplays::Swipe::SwipeGameplaySerializedSettings SwipeGameplaySettings;
};

}  // namespace Kitchen
