// The child taps the garlic, and the fist smashes it out of its skin.

#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/cold/cold_step.h"
#include "kitchen/stations/cold/garlic/peeling_garlic.h"
#include "kitchen/stations/phases/cold_processing_holder.h"

namespace Kitchen::Storyboards::ColdProcessing {

using engine::Action;
using engine::Injected;

class PeelingGarlic : public SequenceStoryBoard {
  REFLECTED(PeelingGarlic)
};
REFLECT(PeelingGarlic, SequenceStoryBoard)

class PeelingGarlicEnter : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PeelingGarlicEnter)
 public:
  // The callback goes into the garlic's only callback slot, and the next "MoveCamera" or
  // "EndAnimation" event of the clips calls it. Prepare comes first because it switches the scene
  // part on and hangs the product in it.
  void WaitForAnimationReady(Action<> onAnimationReady) {
    _coldProcessingHolder->PeelingGarlic()->Prepare(_coldProcessingHolder->CurrentProductView());
    _coldProcessingHolder->PeelingGarlic()->AnimatePeelingGarlic(onAnimationReady);
  }
};
REFLECT(PeelingGarlicEnter, SimpleCinemaStoryBoard, _coldProcessingHolder, WaitForAnimationReady)

class PeelingGarlicAction : public ColdStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PeelingGarlicAction)
 protected:
  InputManager::InputItems Items() override { return {_coldProcessingHolder->PeelingGarlic()->ClickItem()}; }
  // Leaves directly, without the base class's EndGameplay. The blow isn't struck here but in
  // PeelingGarlicReaction::HitReaction.
  void EndGameplay() override { Exit(); }
};
REFLECT(PeelingGarlicAction, AbstractTapGameplayStoryboard, _coldProcessingHolder)

/// The cloves stay in view until the next shot begins.
class PeelingGarlicReaction : public ColdStep<SimpleCinemaStoryBoard> {
  REFLECTED(PeelingGarlicReaction)
 public:
  void HitReaction() { _coldProcessingHolder->PeelingGarlic()->Hit(); }
  // Shares one slot with WaitForEndCameraCallback, and the later call replaces the earlier. The
  // end callback must therefore be set after "MoveCamera" has fired: set sooner, it would be
  // called by that event, and this callback would be lost.
  void WaitForMoveCameraCallback(Action<> callback) { _coldProcessingHolder->PeelingGarlic()->SetAction(callback); }
  void WaitForEndCameraCallback(Action<> callback) { _coldProcessingHolder->PeelingGarlic()->SetAction(callback); }

 protected:
  void ExitInner() override {
    _cameraController->OnBrainBlendDefinitionUpdated += {this, &PeelingGarlicReaction::OnNextShot};
  }

 private:
  void OnNextShot(engine::BlendStyle) {
    // Unsubscribes with the same object and method as ExitInner used, so one exit leads to one
    // Dispose. If the subscription stayed, later camera blends would hide the garlic again, even
    // when it had been prepared for another round.
    _cameraController->OnBrainBlendDefinitionUpdated -= {this, &PeelingGarlicReaction::OnNextShot};
    _coldProcessingHolder->PeelingGarlic()->Dispose();
  }

  Injected<MainCameraController> _cameraController;
};
REFLECT(PeelingGarlicReaction, SimpleCinemaStoryBoard, _coldProcessingHolder, _cameraController, HitReaction,
        WaitForMoveCameraCallback, WaitForEndCameraCallback)

}  // namespace Kitchen::Storyboards::ColdProcessing
