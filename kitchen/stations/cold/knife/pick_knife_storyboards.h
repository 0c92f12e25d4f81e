#pragma once

#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"

namespace Kitchen {

class KitchenSceneController;

/// The child taps the knife. So that it doesn't get dull the step is played only now and then: the first time, whenever
/// the recipe says `<true>`, and otherwise with a chance that grows each time it was passed over.
class PickKnife : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickKnife)
 public:
  void StartShowKnifeAnimation();

 protected:
  InputManager::InputItems Items() override;
  TutorialSettings GetTutorialSettings() override;
  bool CheckForAutoSkip() override;
  void EndGameplay() override;

 private:
  engine::Injected<KitchenSceneController> _kitchenSceneController;

  float _useChance = 1;
};

namespace Storyboards::ColdProcessing {

/// The chef takes the knife.
class PickKnifeCinema : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PickKnifeCinema)
 public:
  void TakeKnife(engine::Action<> callback);
  void TakeAway(engine::Action<> callback);
  void TakeAndAway(engine::Action<> callback);

 protected:
  void EnterInner() override;
  void ExitInner() override;
};

}  // namespace Storyboards::ColdProcessing
}  // namespace Kitchen
