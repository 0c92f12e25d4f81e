#pragma once

#include "gameplays/hold/simple_hold_gameplay_controller.h"
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

/// The child keeps a finger on one of the items; when there are none, anywhere.
class AbstractHoldGameplayStoryboard
    : public Kitchen::AbstractGameplayStoryboard<Gameplays::Hold::SimpleHoldGameplayController> {
  REFLECTED(AbstractHoldGameplayStoryboard)
 protected:
  virtual InputManager::InputItems Items() = 0;

  engine::Ref<Gameplays::Hold::SimpleHoldGameplayController> GameplayController() const override {
    return _gameplaysHolder->HoldGameplay();
  }
  void EnterInner() override;

 private:
  Gameplays::Hold::SimpleHoldGameplaySettings _settings;
};
