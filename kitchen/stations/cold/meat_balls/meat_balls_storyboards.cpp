// The steps that turn the minced meat into two balls.

#include "engine/cameras/virtual_camera.h"
#include "engine/data/codecs.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/deck/closing_steps.h"
#include "kitchen/stations/cold/deck/table_deck.h"
#include "kitchen/stations/cold/meat_balls/i_meat_balls.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Ref;
using Cameras = std::vector<Ref<engine::VirtualCamera>>;

static void PointAt(const Cameras& cameras, engine::SceneObject* target) {
  for (const auto& camera : cameras) camera->SetLookAt(target);
}

/// The lump takes the place of the one that was dumped. The balls stay on the board while the child is praised.
class MeatBallsSequence : public ColdStep<SequenceStoryBoard> {
  REFLECTED(MeatBallsSequence)
 protected:
  void EnterInner() override {
    _coldProcessingHolder->PressCutlet()->Dispose();
    _coldProcessingHolder->MeatBalls()->Init(_coldProcessingHolder->Deck()->DeckWp());
  }
  void ExitInner() override {
    _coldProcessingHolder->ColdProcessingSwitcher().AddSwitcher(
        {IsNoClosingStep, {this, [this] { _coldProcessingHolder->MeatBalls()->Dispose(); }}});
  }
};
REFLECT(MeatBallsSequence, SequenceStoryBoard, _coldProcessingHolder)

/// The child swipes through the lump.
class MeatBallsSwipeAction : public ColdStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(MeatBallsSwipeAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    return _coldProcessingHolder->MeatBalls()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(MeatBallsSwipeAction, AbstractSwypeGameplayStoryboard, _coldProcessingHolder)

/// It falls into halves.
class MeatBallSwipeReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(MeatBallSwipeReaction)
 public:
  void MeatBallsReaction(Action<> onCompleteCallback) {
    _coldProcessingHolder->MeatBalls()->PlayShake();
    _coldProcessingHolder->MeatBalls()->MeatBallsReaction(onCompleteCallback);
  }
};
REFLECT(MeatBallSwipeReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, MeatBallsReaction)

/// The child rolls one half round with a circling finger.
class MeatBallsFormationAction : public ColdStep<AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(MeatBallsFormationAction)
 protected:
  Ref<engine::SceneObject> TipWp() override { return Balls()->GetCurrentTipWp(); }
  void ProgressUpdated(float progress) override { Balls()->SetProductState(progress); }
  void InputStarted() override { Balls()->PlayProgressSfx(); }
  void InputEnded() override { Balls()->StopProgressSfx(); }

  void EnterInner() override {
    PointAt(_cameras, Balls()->CameraFocusWp().Get());
    AbstractTraceDistanceGameplayStoryboard::EnterInner();
  }

 private:
  Ref<Cold::IMeatBalls> Balls() const { return _coldProcessingHolder->MeatBalls(); }

  Cameras _cameras;  // they look at the half
};
REFLECT(MeatBallsFormationAction, AbstractTraceDistanceGameplayStoryboard, _coldProcessingHolder, _cameras)

/// A look at the finished ball; then it is the other half's turn.
class MeatBallsFormationReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(MeatBallsFormationReaction)
 protected:
  void EnterInner() override { PointAt(_cameras, _coldProcessingHolder->MeatBalls()->CameraFocusWp().Get()); }
  void ExitInner() override {
    PointAt(_cameras, nullptr);
    _coldProcessingHolder->MeatBalls()->IncreaseProductNumber();
  }

 private:
  Cameras _cameras;
};
REFLECT(MeatBallsFormationReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, _cameras)

}  // namespace Kitchen::Storyboards::ColdProcessing
