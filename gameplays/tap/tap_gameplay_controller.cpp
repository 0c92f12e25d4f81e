/*
 * Passes new touches to the tap goals and ends the game once all of them are completed. Colliders
 * are switched on at the start and again just before the end; Dispose decides how they are left.
 */
#include "gameplays/tap/tap_gameplay_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/platform/input.h"
#include "gameplays/input/input_availability_checker.h"

namespace Gameplays::Tap {

REFLECT(TapGameplayController, AbstractGameplayController, _inputAvailabilityChecker, _sceneCameras)

void TapGameplayController::StartGameplayInner() {
  // "TapGameplay has begun"
  engine::LogInfo("TapGameplay начат");
  EnableColliders();
}

void TapGameplayController::OnUpdate() {
  // A touch that begins while input is unavailable isn't kept for later.
  if (!_inputAvailabilityChecker->IsInputAvailable()) return;
  for (const engine::Touch& touch : engine::Input::Touches()) {
    // A tap can end the game in the middle of this loop, so progress is asked again for each new
    // touch.
    if (touch.phase == engine::TouchPhase::Began && InProgress()) CheckTaps(touch.position);
  }
}

void TapGameplayController::CheckTaps(const engine::vec2& position) {
  for (const std::shared_ptr<Tap>& tap : _taps) tap->CheckTap(*_sceneCameras->MainCamera().Camera(), position);
  if (!std::ranges::all_of(_taps, &Tap::IsCompleted)) return;
  EnableColliders();
  EndGameplay();
}

void TapGameplayController::EnableColliders() {
  for (const std::shared_ptr<Tap>& tap : _taps) tap->SetColliderState(true);
}

void TapGameplayController::Dispose(bool isHard) {
  for (const std::shared_ptr<Tap>& tap : _taps) tap->Dispose(isHard);
}

}  // namespace Gameplays::Tap
