/*
 * Turns the first finger's steps into start, progress and end calls for the subclass, as long as a
 * run is in progress and input is available. The collider is switched on when a run starts, and
 * SuccessAction switches it off before ending the run.
 */
#include "gameplays/common/abstract_wait_for_input_gameplay.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/touch_casts.h"

namespace Gameplays {

REFLECT(AbstractWaitForInputGameplay, AbstractGameplayController, _inputAvailabilityChecker, _sceneCameras)

void AbstractWaitForInputGameplay::OnUpdate() {
  if (!_inputAvailabilityChecker->IsInputAvailable()) return;
  for (const engine::TouchStep& step : engine::Input::FirstTouchSteps()) {
    // Asked before each step, as the one before may have ended the run; what is left of this
    // frame's steps is then dropped.
    if (!InProgress()) return;
    switch (step.phase) {
      case engine::TouchPhase::Began:
        TouchStart(step.position);
        break;
      case engine::TouchPhase::Moved:
      case engine::TouchPhase::Stationary:
        TouchProgress(step.position);
        break;
      case engine::TouchPhase::Ended:
      case engine::TouchPhase::Cancelled:
        TouchEnd(step.position);
        break;
    }
  }
}

void AbstractWaitForInputGameplay::SetColliderState(bool state) {
  if (engine::Collider* collider = Collider()) collider->SetEnabled(state);
}

bool AbstractWaitForInputGameplay::CheckForCollider(const engine::vec2& position) const {
  // Without a collider no ray is cast and every place will do. Otherwise a hit on a different
  // collider refuses the gesture.
  return !Collider() ||
         InputManager::CastFromScreen(*_sceneCameras->MainCamera().Camera(), position).collider == Collider();
}

void AbstractWaitForInputGameplay::SuccessAction() {
  SetColliderState(false);
  EndGameplay();
}

}  // namespace Gameplays
