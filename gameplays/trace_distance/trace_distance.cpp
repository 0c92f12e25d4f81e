/*
 * Adds up how far one finger rubs until the set distance is reached, then calls back. Init
 * prepares a run and SetMeasuring starts it; OnUpdate then picks a new touch, follows it by its
 * number and raises the started and ended events. Clicks add to the same total through a tween.
 */
#include "gameplays/trace_distance/trace_distance.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"
#include "gameplays/input/input_availability_checker.h"
#include "gameplays/input/input_manager.h"

namespace Gameplays::TraceDistance {

REFLECT(TraceDistance, Component, _inputManager, _inputAvailabilityChecker, _clickProgressAddPercent,
        _clickProgressAddTime)

void TraceDistance::Init(engine::Ref<engine::Camera> camera, float traceDistance, float stationaryHoldProgressPercent,
                         engine::Action<> onCompleteGameplay) {
  _camera = camera;
  _traceDistance = traceDistance;
  _stationaryHoldProgressPercent = stationaryHoldProgressPercent;
  _onCompleteGameplay = std::move(onCompleteGameplay);
  engine::Tweens::Kill(this);  // the last tap of the run before
  _currentTraceDistance = 0;
}

void TraceDistance::SetMeasuring(bool measuring) {
  // Repeating the current state does nothing, so the click handler isn't subscribed twice.
  if (std::exchange(_gameplayActive, measuring) == measuring) return;
  if (measuring) {
    _inputManager->OnClick += engine::Action{this, &TraceDistance::OnClick};
  } else {
    _inputManager->OnClick -= engine::Action{this, &TraceDistance::OnClick};
    _inputID = -1;
  }
}

void TraceDistance::OnUpdate() {
  if (!_gameplayActive || !_inputAvailabilityChecker->IsInputAvailable()) return;
  const std::vector<engine::Touch>& touches = engine::Input::Touches();
  if (_inputID >= 0) {
    const auto followed = std::ranges::find(touches, _inputID, &engine::Touch::finger);
    // A quick next touch has the same number, with no frame between the two.
    if (followed != touches.end() && followed->phase != engine::TouchPhase::Began) return Measure(*followed);
    _inputID = -1;
    OnInputEnded();
  }
  const auto newTouch = std::ranges::find(touches, engine::TouchPhase::Began, &engine::Touch::phase);
  if (newTouch != touches.end()) Begin(*newTouch);
}

void TraceDistance::Begin(const engine::Touch& touch) {
  // A click's tween that still runs would write the total while Measure adds to it, so it is
  // stopped and the rest of its share is dropped.
  engine::Tweens::Kill(this);
  _inputID = touch.finger;
  _oldInputPosition = WorldPoint(touch.position);
  OnInputStarted();
}

void TraceDistance::Measure(const engine::Touch& touch) {
  float rubbed = 0;
  // The path is summed step by step: 30 units out and 30 back within one frame count as 60, not 0.
  for (const engine::TouchStep& step : touch.Steps()) {
    const engine::vec3 point = WorldPoint(step.position);
    rubbed += glm::distance(std::exchange(_oldInputPosition, point), point);
  }
  // The resting rate is a floor, not an extra. With 5000 units, a share of 0.1 and a frame of 0.02
  // s it is 10, so 4 rubbed units count as 10, and 25 stay 25.
  _currentTraceDistance += std::max(rubbed, _traceDistance * _stationaryHoldProgressPercent * engine::Time::Delta());
  if (_currentTraceDistance >= _traceDistance) Complete();
}

void TraceDistance::OnClick(InputManager::IInputItem*) {
  // By default this adds 0.2 * 5000 = 1000 over half a second. It doesn't test for the end;
  // Measure does.
  engine::Tween::Value(
      this, [this] { return _currentTraceDistance; }, [this](float distance) { _currentTraceDistance = distance; },
      _traceDistance * _clickProgressAddPercent, _clickProgressAddTime)
      .SetRelative();
}

void TraceDistance::Complete() {
  SetMeasuring(false);
  // The callback may lead to a new Init, which replaces the member, so a copy is called.
  const engine::Action<> callback = _onCompleteGameplay;
  callback();
}

engine::vec3 TraceDistance::WorldPoint(const engine::vec2& position) const {
  return _camera->ScreenToWorld(engine::vec3(position, 0));
}

}  // namespace Gameplays::TraceDistance
