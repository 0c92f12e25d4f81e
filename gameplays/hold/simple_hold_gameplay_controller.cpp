/*
 * Runs a hold game on two gauges in series: the hold gauge fills while _pressed is set, and the
 * gameplay gauge grows only while the hold is full. The input handlers and both routines merely
 * set _pressed and the boost; OnUpdate turns them into progress and events. Init must come first,
 * since the start reads its settings.
 */
#include "gameplays/hold/simple_hold_gameplay_controller.h"

#include "app/logging/log_editor.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "gameplays/input/input_manager.h"

namespace Gameplays::Hold {

using engine::Action;
using InputManager::IInputItem;

REFLECT(SimpleHoldGameplaySettings, void, _holdDurationToFinish)
REFLECT(SimpleHoldGameplayController, AbstractGameplayController, _inputManager, _clickGameplayProgressPercent)

void SimpleHoldGameplayController::Init(SimpleHoldGameplaySettings settings) {
  _settings = std::move(settings);
  _holdProgress = _gameplayProgress = 0;
  _pressed = _finishing = false;
  // A boost left over from an earlier run would clear _pressed in the middle of the new one.
  _boost.Stop();
}

void SimpleHoldGameplayController::StartGameplayInner() {
  // Without items the whole screen is the target: WatchTouches supplies press and release, the
  // manager supplies clicks.
  if (_settings.InputItems.empty()) {
    engine::Routines::Start(this, WatchTouches());
    _inputManager->OnClick += Action{this, &Self::OnClick};
  }
  for (const auto& item : _settings.InputItems) {
    item->OnPress += Action{this, &Self::OnPress};
    item->OnClick += Action{this, &Self::OnClick};
    item->OnRelease += Action{this, &Self::OnRelease};
    item->SetInputState(true);
  }
}

void SimpleHoldGameplayController::EndGameplayInner() {
  _inputManager->OnClick -= Action{this, &Self::OnClick};
  for (const auto& item : _settings.InputItems) {
    if (!item) continue;
    item->OnPress -= Action{this, &Self::OnPress};
    item->OnClick -= Action{this, &Self::OnClick};
    item->OnRelease -= Action{this, &Self::OnRelease};
    item->SetInputState(false);
  }
}

void SimpleHoldGameplayController::OnPress(IInputItem*) {
  _boost.Stop();  // or its end would let go under the finger
  _pressed = true;
}

void SimpleHoldGameplayController::OnClick(IInputItem*) {
  _boost.Stop();
  _boost = engine::Routines::Start(this, Boost());
}

void SimpleHoldGameplayController::OnRelease(IInputItem*) {
  // A tap's boost outlives the finger and clears _pressed itself. From 0.95 on, nothing lets go
  // any more.
  if (!_boost.IsRunning() && _gameplayProgress < ProgressToAutomaticFinish) _pressed = false;
}

engine::Routine SimpleHoldGameplayController::Boost() {
  // A tap at 0.5 holds until 0.7. Uncapped, one at 0.9 would wait for 1.1, which the clamped
  // progress never reaches.
  const float target = std::min(_gameplayProgress + _clickGameplayProgressPercent, 1.0f);
  while (_gameplayProgress < target) co_await engine::Wait::EndOfFrame();
  if (_gameplayProgress < ProgressToAutomaticFinish) _pressed = false;
}

engine::Routine SimpleHoldGameplayController::WatchTouches() {
  for (;;) {
    if (_inputManager->CheckForInputStart()) {
      OnPress(nullptr);
    } else if (std::ranges::any_of(engine::Input::Touches(), &engine::Touch::HasEnded)) {
      OnRelease(nullptr);
      if (!_pressed) App::LogEditor("Hold: the finger has let go");
    }
    co_await engine::Wait::NextFrame();
  }
}

void SimpleHoldGameplayController::OnUpdate() {
  if (!InProgress()) return;
  const float seconds = engine::Time::Delta();
  if (_holdProgress >= 1) {
    _gameplayProgress = std::min(_gameplayProgress + seconds / _settings.HoldDurationToFinish(), 1.0f);
    GameplayProgressChanged(_gameplayProgress);
    if (_gameplayProgress >= 1) _finishing = true;
  }
  // _finishing drains the hold even under a finger that stays down; the game ends after those 0.4
  // seconds.
  const float direction = _pressed && !_finishing ? 1 : -1;
  _holdProgress = std::clamp(_holdProgress + direction * seconds / HoldTimeToStartChangeProgress, 0.0f, 1.0f);
  HoldProgressChanged(_holdProgress);
  if (_gameplayProgress >= 1 && _holdProgress <= 0) EndGameplay();
}

}  // namespace Gameplays::Hold
