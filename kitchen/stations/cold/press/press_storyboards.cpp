// The steps that turn the minced meat into a patty.

#include "engine/data/codecs.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/closing_steps.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing::PressCutlet {

using engine::Injected;

/// The plate is tipped out over the board. The parameter `true` makes it the lump for meat balls.
class MincedMeatDump : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(MincedMeatDump)
 public:
  void DumpingMeat() {
    _coldProcessingHolder->PressCutlet()->DumpMeat(_kitchenSceneController->RecipeSequentor().GetParam<bool>());
  }

 private:
  Injected<KitchenSceneController> _kitchenSceneController;
};
REFLECT(MincedMeatDump, SimpleCinemaStoryBoard, _coldProcessingHolder, _kitchenSceneController, DumpingMeat)

/// Ring, press and patty. The patty stays on the board while the child is praised.
class PressCutletStoryboard : public ColdStep<SequenceStoryBoard> {
  REFLECTED(PressCutletStoryboard)
 protected:
  void ExitInner() override {
    _coldProcessingHolder->SetProcessedProduct(_coldProcessingHolder->PressCutlet()->ProcessedCutlet());
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {IsNoClosingStep, {this, [this] { _coldProcessingHolder->PressCutlet()->Dispose(); }}});
  }
};
REFLECT(PressCutletStoryboard, SequenceStoryBoard, _coldProcessingHolder)

/// The ring drops over the heap.
class PressRing : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressRing)
 public:
  void ShowMeat() { _coldProcessingHolder->PressCutlet()->ShowMeat(); }
  void RingEnter(engine::Action<> callback) { _coldProcessingHolder->PressCutlet()->ShowRing(callback); }
};
REFLECT(PressRing, SimpleCinemaStoryBoard, _coldProcessingHolder, ShowMeat, RingEnter)

/// The press hovers over the ring until the child swipes it down.
class PressAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(PressAction)
 public:
  void ShowPress() { _coldProcessingHolder->PressCutlet()->ShowPress(); }

 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->PressCutlet()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(PressAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder, ShowPress)

/// The press comes, and waits for nobody.
class PressActionCinema : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressActionCinema)
 public:
  void ShowPress() { _coldProcessingHolder->PressCutlet()->ShowPress(); }
};
REFLECT(PressActionCinema, SimpleCinemaStoryBoard, _coldProcessingHolder, ShowPress)

/// The press comes down.
class PressAnimation : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressAnimation)
 public:
  void PlayPressAnimation() { _coldProcessingHolder->PressCutlet()->PlayPressAnimation({}); }
};
REFLECT(PressAnimation, SimpleCinemaStoryBoard, _coldProcessingHolder, PlayPressAnimation)

/// Press and ring leave the patty behind.
class PressEnding : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressEnding)
 public:
  void EndAnimation() { _coldProcessingHolder->PressCutlet()->CompletePress(); }
};
REFLECT(PressEnding, SimpleCinemaStoryBoard, _coldProcessingHolder, EndAnimation)

}  // namespace Kitchen::Storyboards::ColdProcessing::PressCutlet
