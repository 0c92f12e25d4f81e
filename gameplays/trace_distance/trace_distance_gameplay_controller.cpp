/*
 * Runs a rubbing game around a TraceDistance, which does the measuring. Init comes first and
 * connects the two; the start then switches measuring on, and the tip makes way whenever a finger
 * is at work. Once the distance is reached, the callback ends the game, and EndGameplayInner takes
 * the connection down again.
 */
#include "gameplays/trace_distance/trace_distance_gameplay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "gameplays/overlay/lined_tips.h"
#include "gameplays/overlay/overlay_controller.h"
#include "gameplays/trace_distance/trace_distance.h"

namespace Gameplays::TraceDistance {

REFLECT(TraceDistanceGameplaySerializedSettings, void, _traceDistanceInUnits, _stationaryHoldProgressPercent, _withTip,
        _tipAngle)
REFLECT(TraceDistanceGameplayController, AbstractGameplayController, _sceneCameras, _overlayController, _traceDistance)

void TraceDistanceGameplayController::Init(const TraceDistanceGameplaySettings& settings) {
  // Until the run has ended, a second Init is ignored together with its settings; otherwise the
  // events would be subscribed twice.
  if (std::exchange(_isGameplayActive, true)) return;
  _settings = settings;
  _traceDistance->Init(_sceneCameras->UiCamera().Camera(), settings.TraceDistanceInUnits(),
                       settings.StationaryHoldProgressPercent(), {this, [this] { EndGameplay(); }});
  _traceDistance->OnInputStarted += engine::Action{this, &Self::RaiseInputStarted};
  _traceDistance->OnInputEnded += engine::Action{this, &Self::RaiseInputEnded};
}

float TraceDistanceGameplayController::GetCurrentProgress() const {
  return _traceDistance->CurrentProgress();
}

void TraceDistanceGameplayController::StartGameplayInner() {
  _traceDistance->SetMeasuring(true);
  ShowTip();
}

// The arrows lie over the very thing that is stirred, so they make way while the finger is at work.
void TraceDistanceGameplayController::RaiseInputStarted() {
  if (const auto tips = _overlayController->LinedTips()) tips->Hide();
  OnInputStarted();
}

void TraceDistanceGameplayController::RaiseInputEnded() {
  ShowTip();
  OnInputEnded();
}

void TraceDistanceGameplayController::ShowTip() {
  if (!_settings.WithTip() || !_overlayController->LinedTips()) return;
  // A tip angle of 90 is passed as -90, the same value the swipe game passes for an arrow to the
  // right.
  _overlayController->LinedTips()->Show(Kitchen::Overlay::ILinedTips::TipType::ArrowCircled, -_settings.TipAngle(),
                                        _settings.TipWp.Get());
}

void TraceDistanceGameplayController::EndGameplayInner() {
  _isGameplayActive = false;
  // Measuring is already off after a full distance, but still on if the run ends in another way.
  _traceDistance->SetMeasuring(false);
  if (const auto tips = _overlayController->LinedTips()) tips->Hide();
  // Raised directly, because RaiseInputEnded would show the tip again. Listeners get it even if no
  // finger was down.
  OnInputEnded();
  _traceDistance->OnInputStarted -= engine::Action{this, &Self::RaiseInputStarted};
  _traceDistance->OnInputEnded -= engine::Action{this, &Self::RaiseInputEnded};
}

}  // namespace Gameplays::TraceDistance
