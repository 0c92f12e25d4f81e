#pragma once

#include "gameplays/common/abstract_gameplay_controller.h"
#include "gameplays/drag_distance/drag_object.h"

namespace App {
class SceneCameras;
}
namespace InputManager {
class InputAvailabilityChecker;
}

namespace Gameplays::DragDistance {

/// What a step's data says about its grating. The tip is the step's to show.
struct DragDistanceGameplaySerializedSettings {
  REFLECTED_RECORD(DragDistanceGameplaySerializedSettings)
  float _totalDragDistance = 1;  // metres
  bool _withTip = true;
  float _tipAngle = 0;  // degrees

  float TotalDragDistance() const { return _totalDragDistance; }
  bool WithTip() const { return _withTip; }
  float TipAngle() const { return _tipAngle; }
};

struct DragDistanceGameplaySettings : DragDistanceGameplaySerializedSettings {
  using Waypoint = engine::Ref<engine::SceneObject>;
  DragDistanceGameplaySettings() = default;
  DragDistanceGameplaySettings(const DragDistanceGameplaySerializedSettings& settings,
                               engine::Ref<DragDistance::DragObject> dragObject, Waypoint limiter1, Waypoint limiter2,
                               Waypoint tipWp)
      : DragDistanceGameplaySerializedSettings(settings),
        DragObject(dragObject),
        Limiter1(limiter1),
        Limiter2(limiter2),
        TipWp(tipWp) {}

  engine::Ref<DragDistance::DragObject> DragObject;
  Waypoint Limiter1, Limiter2;  // the ends of its track
  Waypoint TipWp;
};

/// Grating: a finger anywhere on the screen pushes one thing to and fro until it has come far enough.
class DragDistanceGameplayController : public AbstractGameplayController {
  REFLECTED(DragDistanceGameplayController)
 public:
  /// Before the start; only the first call of a run counts.
  void Init(const DragDistanceGameplaySettings& settings);

  float CurrentDistance() const { return _currentDistance; }
  float CurrentProgress() const { return _currentProgress; }  // from 0 to 1
  const DragDistanceGameplaySettings& Settings() const { return _settings; }

 protected:
  void OnUpdate() override;
  void StartGameplayInner() override;
  void EndGameplayInner() override { _isGameplayActive = false; }

 private:
  void CheckProgress(float distance);
  engine::vec3 WorldPoint(const engine::vec2& position) const;

  engine::Injected<InputManager::InputAvailabilityChecker> _inputAvailabilityChecker;
  engine::Injected<App::SceneCameras> _sceneCameras;

  DragDistanceGameplaySettings _settings;
  bool _isGameplayActive = false;
  float _currentDistance = 0;
  float _currentProgress = 0;
};

}  // namespace Gameplays::DragDistance
