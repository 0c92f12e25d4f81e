#pragma once

#include "kitchen/core/storyboards/gameplay/distance_gameplay_storyboards.h"
#include "kitchen/stations/hot/griddle/steps/griddle_step.h"

namespace Kitchen::Storyboards::HotProcessing {

/// The child rubs the squashed ball flat. The faster the finger, the faster the press rolls.
class FlattingAction : public GriddleStep<AbstractTraceDistanceGameplayStoryboard> {
  REFLECTED(FlattingAction)
 public:
  using FlattingSpeedType = SceneParts::HotProcessing::FlattingSpeedType;

  /// Progress in a sixtieth of a second from which on it is fast. A resting finger gains a little less.
  static constexpr float SlowThreshold = 0.002f;

  /// For what was gained in a frame of that length.
  static FlattingSpeedType SpeedOf(float delta, float seconds);

 protected:
  engine::Ref<engine::SceneObject> TipWp() override { return Teppan()->MeatBallsPress()->PressTool()->Root(); }
  void ProgressUpdated(float progress) override { Teppan()->MeatBallsPress()->SetProductState(progress); }
  void ProgressDelta(float delta) override;
  void EnterInner() override;
  void ExitInner() override;

 private:
  void SetSpeed(FlattingSpeedType speed) { Teppan()->MeatBallsPress()->PressTool()->SetFlattingSpeedType(speed); }
};

}  // namespace Kitchen::Storyboards::HotProcessing
