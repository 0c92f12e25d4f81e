/*
 * Clicks an IClickable when a finger lands and lifts on it without dragging. Each frame every
 * touch runs through Begin, Move and End, which share one pending click, start point and drag
 * flag; a closed gate drops the pending click.
 */
#include "gameplays/input/input_controller.h"

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "gameplays/input/i_clickable.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/touch_casts.h"

namespace InputManager {

REFLECT(InputController, Component, _sceneCameras, _inputAvailabilityChecker, SetInputState)

void InputController::OnCreate() {
  _camera = _sceneCameras->MainCamera().Camera();
}

bool InputController::CheckForInputStart() const {
  return AnyInputStarted();
}

void InputController::OnUpdate() {
  if (!_inputState || !_inputAvailabilityChecker->IsInputAvailable()) {
    _pendingClick = nullptr;  // another finger may lift there later
    return;
  }
  for (const engine::Touch& touch : engine::Input::Touches()) {
    if (touch.fromWheel) continue;
    const InteractionType interaction = InteractionOf(touch);
    if (interaction == InteractionType::ClickOrHoldStart) Begin(touch.position);
    // The path is checked before End, so a swipe that finishes within one frame still counts as a
    // drag.
    for (const engine::vec2& sample : touch.path) Move(sample);
    if (interaction == InteractionType::HoldEnd) End(touch.position);
  }
}

void InputController::Begin(const engine::vec2& position) {
  const engine::Hit hit = CastFromScreen(*_camera, position);
  if (!hit) return;
  _pendingClick = ComponentAt<IClickable>(hit);
  _startTouchPosition = position;
  _isDragging = false;
}

void InputController::Move(const engine::vec2& position) {
  // Measured straight from the start point: 15 pixels across and 15 up make about 21, a drag.
  // Coming back doesn't restore the click.
  if (glm::distance(_startTouchPosition, position) <= DragThreshold) return;
  _isDragging = true;
  _pendingClick = nullptr;
}

void InputController::End(const engine::vec2& position) {
  const engine::Ref<IClickable> pending = std::exchange(_pendingClick, nullptr);
  if (_isDragging || !pending) return;
  // A second cast at the lifting point makes sure that the finger is still on the same thing.
  if (pending == ComponentAt<IClickable>(CastFromScreen(*_camera, position))) pending->Click();
}

}  // namespace InputManager
