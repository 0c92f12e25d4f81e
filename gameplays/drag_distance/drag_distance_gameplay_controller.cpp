/*
 * Passes the first finger's steps, as world points, to the drag object from the settings, and ends
 * the run once the distance that object reports reaches the total. Init must come before the
 * start, which hands the object its two limiters and CheckProgress as the callback. The callback
 * can end the run in the middle of OnUpdate, so progress is asked for again after each step.
 */
#include "gameplays/drag_distance/drag_distance_gameplay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "gameplays/input/input_availability_checker.h"

namespace Gameplays::DragDistance {

REFLECT(DragDistanceGameplaySerializedSettings, void, _totalDragDistance, _withTip, _tipAngle)
REFLECT(DragDistanceGameplayController, AbstractGameplayController, _inputAvailabilityChecker, _sceneCameras)

void DragDistanceGameplayController::Init(const DragDistanceGameplaySettings& settings) {
  // While the flag is up, a further call leaves here and keeps the settings and progress of the
  // first.
  if (std::exchange(_isGameplayActive, true)) return;
  _settings = settings;
  _currentDistance = _currentProgress = 0;  // the step asks from now on, and must not hear of the run before
}

void DragDistanceGameplayController::StartGameplayInner() {
  _settings.DragObject->StartInner(_settings.Limiter1, _settings.Limiter2, {this, &Self::CheckProgress});
  // Fingers are read at this object's depth: at the track, the food keeps pace with them wherever the station stands.
  Owner()->SetPosition(_settings.DragObject->Owner()->Position());
}

void DragDistanceGameplayController::OnUpdate() {
  if (!InProgress() || !_inputAvailabilityChecker->IsInputAvailable()) return;
  for (const engine::TouchStep& step : engine::Input::FirstTouchSteps()) {
    switch (step.phase) {
      case engine::TouchPhase::Began:
        _settings.DragObject->MoveStart(WorldPoint(step.position));
        break;
      case engine::TouchPhase::Moved:
        _settings.DragObject->MoveUpdate(WorldPoint(step.position), step.seconds);
        break;
      case engine::TouchPhase::Stationary:
        break;
      case engine::TouchPhase::Ended:
      case engine::TouchPhase::Cancelled:
        _settings.DragObject->MoveStop();
        break;
    }
    if (!InProgress()) return;
  }
  // Reached in frames without a finger too, so the object can move on after it is let go.
  _settings.DragObject->ApplyInertia();
}

void DragDistanceGameplayController::CheckProgress(float distance) {
  _currentDistance = distance;
  // Reaching the total gives exactly 1, so a distance of 0 against a total of 0 is done without a
  // division; below zero counts as 0. With a total of 4, a distance of 1 gives 0.25 and 5 gives 1.
  _currentProgress =
      distance >= _settings.TotalDragDistance() ? 1 : std::max(distance / _settings.TotalDragDistance(), 0.0f);
  if (_currentProgress >= 1) EndGameplay();
}

engine::vec3 DragDistanceGameplayController::WorldPoint(const engine::vec2& position) const {
  // A touch has no depth, so this object's position is projected to the screen first and lends its
  // z to the finger.
  const engine::Camera& camera = *_sceneCameras->MainCamera().Camera();
  return camera.ScreenToWorld(engine::vec3(position, camera.WorldToScreen(Owner()->Position()).z));
}

}  // namespace Gameplays::DragDistance
