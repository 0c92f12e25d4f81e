#pragma once

#include "engine/core/event.h"
#include "gameplays/common/abstract_gameplay_controller.h"

namespace App {
class SceneCameras;
}
namespace Kitchen::Overlay {
class OverlayController;
}

namespace Gameplays::TraceDistance {

class TraceDistance;

/// What a step's data says about its rubbing.
struct TraceDistanceGameplaySerializedSettings {
  REFLECTED_RECORD(TraceDistanceGameplaySerializedSettings)
  float _traceDistanceInUnits = 30;             // of the 2D layer
  float _stationaryHoldProgressPercent = 0.1f;  // the share that a resting finger adds each second
  bool _withTip = true;                         // a circled arrow shows what to do
  float _tipAngle = 0;                          // degrees, clockwise

  float TraceDistanceInUnits() const { return _traceDistanceInUnits; }
  float StationaryHoldProgressPercent() const { return _stationaryHoldProgressPercent; }
  bool WithTip() const { return _withTip; }
  float TipAngle() const { return _tipAngle; }
};

struct TraceDistanceGameplaySettings : TraceDistanceGameplaySerializedSettings {
  TraceDistanceGameplaySettings() = default;
  TraceDistanceGameplaySettings(const TraceDistanceGameplaySerializedSettings& settings,
                                engine::Ref<engine::SceneObject> tipWp)
      : TraceDistanceGameplaySerializedSettings(settings), TipWp(tipWp) {}

  engine::Ref<engine::SceneObject> TipWp;  // where the arrow stands
};

/// Rubbing and stirring: the child moves a finger about, anywhere, until it has come far enough.
class TraceDistanceGameplayController : public AbstractGameplayController {
  REFLECTED(TraceDistanceGameplayController)
 public:
  engine::Event<> OnInputStarted;  // the finger came down
  engine::Event<> OnInputEnded;    // it lifted, or the mini-game has ended

  /// Before the start; only the first call of a run counts.
  void Init(const TraceDistanceGameplaySettings& settings);
  /// From 0 to 1, and after taps a little more.
  float GetCurrentProgress() const;
  const TraceDistanceGameplaySettings& Settings() const { return _settings; }

 protected:
  void StartGameplayInner() override;
  void EndGameplayInner() override;

 private:
  void RaiseInputStarted();
  void RaiseInputEnded();
  void ShowTip();

  engine::Injected<App::SceneCameras> _sceneCameras;
  engine::Injected<Kitchen::Overlay::OverlayController> _overlayController;
  engine::Ref<TraceDistance> _traceDistance;

  TraceDistanceGameplaySettings _settings;
  bool _isGameplayActive = false;
};

}  // namespace Gameplays::TraceDistance
