/*
 * Plays the whisk's part of a sauce as storyboard steps that pass the work on to the station's
 * components. The whisk is made ready and shown, and a tap sends it into the bowl; then the
 * stirring feeds its progress to WhiskMixing, and at last the whisk is hidden and disposed of.
 * WhiskMixingSequence::Prepare has to run before the stirring reports progress, because it
 * initialises WhiskMixing.
 */
#include "engine/data/codecs.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/core/storyboards/gameplay/tap_gameplay_storyboards.h"
#include "kitchen/stations/hot/sauce/mixing/whisk.h"
#include "kitchen/stations/hot/sauce/sauce_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;

/// The whisk comes, and hops into the bowl when it has been tapped.
class GrabWhiskStoryboard : public SauceStep<SequenceStoryBoard> {
  REFLECTED(GrabWhiskStoryboard)
 public:
  void Show(Action<> onComplete) { Rig().Show(std::move(onComplete)); }
  void PutOnPlace(Action<> onComplete) {
    // The rig is captured by its own reference, so that it can be switched off after onComplete
    // without asking the storyboard for it.
    const auto landed = [onComplete, rig = Station().GrabbableWhiskAnimation()] {
      onComplete();
      rig->Dispose();
    };
    Rig().PutOnPlace({this, landed});
  }

 protected:
  // Has to come before Show, which already moves the parent that is handed over here.
  void EnterInner() override {
    Station().GrabbableWhisk()->Prepare();
    Rig().Init(Station().GrabbableWhisk()->MoveParent());
  }

 private:
  Sauce::GrabbableWhiskAnimation& Rig() const { return *Station().GrabbableWhiskAnimation(); }
};

class PickWhiskInputAction : public SauceStep<AbstractTapGameplayStoryboard> {
  REFLECTED(PickWhiskInputAction)
 protected:
  InputManager::InputItems Items() override { return {Station().GrabbableWhisk()->InputItem()}; }
  TutorialSettings GetTutorialSettings() override { return Hints({Station().GrabbableWhisk()->MoveParent()}); }
};

/// The ingredients become a sauce, and the whisk leaves.
class WhiskMixingSequence : public SauceStep<SequenceStoryBoard> {
  REFLECTED(WhiskMixingSequence)
 public:
  void Prepare() {
    const Ref<Sauce::GrabbableWhisk> whisk = Station().GrabbableWhisk();
    // Init measures the stirring radius from where the whisk is now, so it has to be in the bowl
    // already.
    Station().WhiskMixing()->Init(whisk, Station().SaucePlate());
    Bowl().ChangeCapState(true);
    Bowl().SetSauceMaterial(Station().CurrentSauceId(), whisk->SauceMesh());
    Bowl().SetSauceTexture(Station().CurrentSauceId());
  }
  void Hide(Action<> onComplete) {
    Station().WhiskMixing()->WhiskMoveOutSfx();
    Station().GrabbableWhisk()->Hide(std::move(onComplete));
  }
  // Switches the whisk off at once, so it belongs after Hide has completed.
  void Dispose() {
    Bowl().ChangeCapState(false);
    Station().GrabbableWhisk()->Dispose();
    Station().WhiskMixing()->Dispose();
  }
};

/// The child stirs.
class WhiskMixingSauceStoryboard : public SauceStep<AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(WhiskMixingSauceStoryboard)
 protected:
  Ref<engine::SceneObject> TipWp() override { return Station().GrabbableWhisk()->Owner(); }
  // Turning and following are scaled by the frame's time, so this expects one call a frame.
  void ProgressUpdated(float progress) override { Station().WhiskMixing()->Process(progress); }
  void InputStarted() override { Station().WhiskMixing()->PlayProgressSfx(); }
  void InputEnded() override { Station().WhiskMixing()->StopProgressSfx(); }
};

REFLECT(GrabWhiskStoryboard, SequenceStoryBoard, _hotProcessingHolder, Show, PutOnPlace)
REFLECT(PickWhiskInputAction, AbstractTapGameplayStoryboard, _hotProcessingHolder)
REFLECT(WhiskMixingSequence, SequenceStoryBoard, _hotProcessingHolder, Prepare, Hide, Dispose)
REFLECT(WhiskMixingSauceStoryboard, AbstractTraceDistanceGameplayStoryboard, _hotProcessingHolder)

}  // namespace Kitchen::Storyboards::HotProcessing
