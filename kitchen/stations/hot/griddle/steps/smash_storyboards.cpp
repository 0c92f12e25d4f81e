// Two meat balls are pressed flat, strewn with onion, and in the end stacked on the bun.

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/overlay/overlay_particles.h"
#include "kitchen/core/composition/factories.h"
#include "kitchen/core/storyboards/composite_storyboards.h"
#include "kitchen/core/storyboards/gameplay/swype_gameplay_storyboard.h"
#include "kitchen/core/storyboards/simple_storyboards.h"
#include "kitchen/stations/hot/griddle/steps/flatting_action.h"
#include "kitchen/stations/hot/griddle/steps/griddle_step.h"

namespace Kitchen::Storyboards::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;

// Surrounds the pressing of both balls: it readies the press on entry and puts it away on exit.
class MeatBallsPressSequence : public GriddleStep<SequenceStoryBoard> {
  REFLECTED(MeatBallsPressSequence)
 protected:
  // EnterInner hands both balls to the press, so one alone is not enough.
  bool CheckForAutoSkip() override { return LacksAMeatBall(); }
  void EnterInner() override {
    // Init calls this at once for both balls and does not keep it, so it need not outlive this
    // method.
    const auto load = [this](ProductId ball, SceneObject* parent) {
      return _grillFactory->CreateGrilledFlattedMeatball(ball, parent);
    };
    Teppan()->MeatBallsPress()->Init(Product(ProductId::MeatballFirst), Product(ProductId::MeatballSecond), load);
  }
  void ExitInner() override {
    // The tool gets its pose back first, then the press lets go of its patty and is switched off,
    // and the base exits last.
    Teppan()->MeatBallsPress()->PressTool()->Dispose();
    Teppan()->MeatBallsPress()->Dispose();
    SequenceStoryBoard::ExitInner();
  }

 private:
  engine::Injected<GrillFactory> _grillFactory;
};
REFLECT(MeatBallsPressSequence, SequenceStoryBoard, _grillFactory, _hotProcessingHolder)

class PressPrepare : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressPrepare)
 public:
  void PrepareFirstProduct(Action<> done) { Prepare(ProductId::MeatballFirst, done); }
  void PrepareSecondProduct(Action<> done) { Prepare(ProductId::MeatballSecond, done); }

 protected:
  // The camera follows the press's current ball, while the methods above name theirs. For the
  // second ball both agree only after FlattingReaction has moved the press on.
  void EnterInner() override { FollowWith(_cameras, Teppan()->MeatBallsPress()->GetCurrentProduct()->Root()); }

 private:
  void Prepare(ProductId ball, Action<> done) {
    // The tool gets the spot, not the ball, so its heights are measured from where the ball lies.
    Teppan()->MeatBallsPress()->PressTool()->PressPrepare(Spot(ball), done);
  }

  VirtualCameras _cameras;
};
REFLECT(PressPrepare, SimpleCinemaStoryBoard, _hotProcessingHolder, _cameras, PrepareFirstProduct, PrepareSecondProduct)

class PressAction : public GriddleStep<AbstractSwypeGameplayStoryboard> {
  REFLECTED(PressAction)
 protected:
  Gameplays::Swipe::SwipeGameplayComponentsSettings SwipeGameplayComponentsSettings() override {
    // The swipe is set up on the tool, so each press can bring its own settings.
    return Teppan()->MeatBallsPress()->PressTool()->SwipeGameplayComponentsSettings();
  }
};
REFLECT(PressAction, AbstractSwypeGameplayStoryboard, _hotProcessingHolder)

class PressReaction : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(PressReaction)
 public:
  void ProductReaction(Action<> done) {
    const auto tool = Teppan()->MeatBallsPress()->PressTool();
    // The step waits for the plate's stroke. The squashing of the ball runs beside it for the same
    // time and reports to no one.
    tool->PressAnimation(done);
    Teppan()->MeatBallsPress()->PressReaction(tool->PressDuration(), tool->PressEaseType());
  }
};
REFLECT(PressReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, ProductReaction)

class FlattingPrepare : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(FlattingPrepare)
 public:
  void Prepare() {
    const auto press = Teppan()->MeatBallsPress();
    // This gives the patty the pose of the ball, so it must come first: the tool below starts its
    // rolling from the patty's position, and would otherwise begin where the patty had been
    // waiting.
    press->ChangeCurrentProductState();
    Grill()->Grilling()->PlaceProduct(press->GetCurrentFlattedProduct(), true);
    press->PressTool()->FlattingPrepare(press->GetCurrentFlattedProduct()->Root());
  }
};
REFLECT(FlattingPrepare, SimpleCinemaStoryBoard, _hotProcessingHolder, Prepare)

REFLECT(FlattingAction, AbstractTraceDistanceGameplayStoryboard, _hotProcessingHolder)

FlattingAction::FlattingSpeedType FlattingAction::SpeedOf(float delta, float seconds) {
  constexpr float kStopThreshold = 0.0001f;
  // Scales the gain to a sixtieth of a second, so the frame rate does not matter. A gain of 0.003
  // in 1/60 s stays 0.003 and is fast; the same in 1/30 s counts as 0.0015 and is slow. A frame of
  // no length counts as no gain.
  const float gain = seconds > 0 ? delta / (seconds * 60) : 0;
  // A loss counts as a stop too. A gain of exactly SlowThreshold is already fast.
  if (gain < kStopThreshold) return FlattingSpeedType::Stop;
  return gain < SlowThreshold ? FlattingSpeedType::Slow : FlattingSpeedType::Fast;
}

void FlattingAction::ProgressDelta(float delta) {
  SetSpeed(SpeedOf(delta, engine::Time::Delta()));
}

void FlattingAction::EnterInner() {
  // The press rests until the first progress arrives.
  SetSpeed(FlattingSpeedType::Stop);
  AbstractTraceDistanceGameplayStoryboard::EnterInner();
}

void FlattingAction::ExitInner() {
  // Without this the plate would go on rolling after the step, at the last speed it was given.
  SetSpeed(FlattingSpeedType::Stop);
  // The patty ends at full size, even if the rubbing stopped short of it.
  Teppan()->MeatBallsPress()->SetProductState(1);
  AbstractTraceDistanceGameplayStoryboard::ExitInner();
}

class FlattingReaction : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(FlattingReaction)
 public:
  // Ends the work on one ball and sends the press on, either to the next ball or out of the way.
  void PressReaction(Action<> done) {
    const auto press = Teppan()->MeatBallsPress();
    // Sets the plate upright and back under its pressing parent before the whole press moves.
    press->PressTool()->SetPressState(SceneParts::HotProcessing::PressStates::Press);
    Ref<SceneObject> wp;
    bool isComplete = false;
    // This also turns the press to the second ball, so it must run once for each ball. For the
    // first, isComplete is false and the press moves plainly; for the second it is true and the
    // press jumps out.
    press->FlattingReaction(wp, isComplete);
    press->PressTool()->MoveToWp(wp, done, isComplete);
  }
};
REFLECT(FlattingReaction, SimpleCinemaStoryBoard, _hotProcessingHolder, PressReaction)

class MeatBallPressEnding : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(MeatBallPressEnding)
 public:
  void Particles() { _overlayController->OverlayParticles()->PlayGratsParticles(); }

 protected:
  void ExitInner() override {
    // MeatBallsPressSequence makes the same two calls when it exits. A second round merely sets
    // the same values again.
    Teppan()->MeatBallsPress()->PressTool()->Dispose();
    Teppan()->MeatBallsPress()->Dispose();
  }

 private:
  engine::Injected<Overlay::OverlayController> _overlayController;
};
REFLECT(MeatBallPressEnding, SimpleCinemaStoryBoard, _overlayController, _hotProcessingHolder, Particles)

class PutOnionToProductStoryboard : public GriddleStep<SimpleCinemaStoryBoard> {
  REFLECTED(PutOnionToProductStoryboard)
 public:
  // Must stay the same text as in PutOnionToProduct, which hangs the onion on the place the hand
  // is sent to.
  static constexpr const char* TopWpName = "OnTopWp";

  void TakeOnionFromPlate(Action<> done) { Hand()->TakeOnionFromPlate(done); }
  // A duration above 0 makes the hand glide; at 0 it would be set down at once.
  void HandToFirstMeatBall(Action<> done) { HandTo(ProductId::MeatballFirst, done, 1.2f); }
  void HandToSecondMeatBall(Action<> done) { HandTo(ProductId::MeatballSecond, done, 1.1f); }
  // For the part of a clip that is already running, where ActionAnimation would trigger it again.
  void WaitForAnimationEnd(Action<> done) { Hand()->WaitForAnimationEnd(done); }
  void ActionAnimation(Action<> done) { Hand()->ActionAnimation(done); }

 protected:
  // The order counts: the first onion goes to the first patty in this list. Init also sets the
  // count of onions back to 0.
  void EnterInner() override { Hand()->Init({Product(ProductId::MeatballFirst), Product(ProductId::MeatballSecond)}); }
  void ExitInner() override { Hand()->Dispose(); }

 private:
  Ref<SceneParts::HotProcessing::IPutOnionToProduct> Hand() const { return Grill()->PutOnionToProduct(); }
  void HandTo(ProductId patty, Action<> done, float seconds) {
    // The target is a place on the patty itself, so it fits wherever the patty lies now.
    Hand()->HandToMeatBall(Product(patty)->GetWp(TopWpName), done, seconds);
  }
};
REFLECT(PutOnionToProductStoryboard, SimpleCinemaStoryBoard, _hotProcessingHolder, TakeOnionFromPlate,
        HandToFirstMeatBall, HandToSecondMeatBall, WaitForAnimationEnd, ActionAnimation)

class MeatBallsTake : public GriddleStep<SimpleCinemaStoryBoard> {
  // Lifts both patties off the griddle and stacks them on the bun with a tool that is readied on
  // entry and put away on exit.
  REFLECTED(MeatBallsTake)
 public:
  void InitTool(Action<> done) { Teppan()->MeatBallsTake()->InitTool(done); }
  void PutAndTakeCutlets(Action<> done) { Teppan()->MeatBallsTake()->PutAndTakeCutlets(done); }
  void PutCutletsToBun(Action<> done) { Teppan()->MeatBallsTake()->PutCutletsToBun(done); }
  void FinishReparent() { Teppan()->MeatBallsTake()->CurrentProductReparent(nullptr); }

 protected:
  // All that EnterInner hands over is checked here: both patties and the place on the bun.
  bool CheckForAutoSkip() override { return LacksAMeatBall() || Lacks(*this, OnBun(), "place on the bun"); }
  void EnterInner() override {
    Teppan()->MeatBallsTake()->Init(Product(ProductId::MeatballFirst), Product(ProductId::MeatballSecond), OnBun());
  }
  void ExitInner() override { Teppan()->MeatBallsTake()->Dispose(); }

 private:
  // Both patties share the one place kept for Cutlet, as they are stacked.
  Ref<SceneObject> OnBun() const { return Grill()->CookedProducts()->GetWpForProduct(ProductId::Cutlet); }
};
REFLECT(MeatBallsTake, SimpleCinemaStoryBoard, _hotProcessingHolder, InitTool, PutAndTakeCutlets, PutCutletsToBun,
        FinishReparent)

}  // namespace Kitchen::Storyboards::HotProcessing
