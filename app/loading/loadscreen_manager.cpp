/*
 * Covers and uncovers the game by timed routines. Show raises the screen at once and Hide lowers
 * it after a wait; both return that wait while their routine runs on to the callback.
 */
#include "app/loading/loadscreen_manager.h"

#include "engine/core/time.h"
#include "engine/data/codecs.h"

namespace App {

using engine::Action;
using engine::Routine;
using engine::Routines;
using engine::Wait;

REFLECT(LoadscreenManager, Component, _screen, _requiredShowTimeEnabled, LoadScreenShowTime, LoadScreenHideTime)

void LoadscreenManager::OnStart() {
  // The screen may already be switched on when the object starts, so the flag takes over its
  // state.
  _isLoadScreenShowed = _screen && _screen->ActiveSelf();
}

void LoadscreenManager::SetIsLoadScreenShowed(bool showed) {
  _isLoadScreenShowed = showed;
  if (_screen) _screen->SetActive(showed);
}

float LoadscreenManager::Show(LevelId level, Action<> callback) {
  _startShowTime = engine::Time::Wall();
  _hiding.Stop();  // the next load began while the screen was still up
  SetIsLoadScreenShowed(true);
  Routines::Start(this, ShowRoutine(level, std::move(callback)));
  return LoadScreenShowTime;
}

float LoadscreenManager::Hide(Action<> callback) {
  float wait = LoadScreenHideTime;
  if (_requiredShowTimeEnabled) {
    // With the minimum of 2 s, a screen shown 1.5 s ago stays for another 0.5 s, and one shown 5 s
    // ago needs no further wait.
    wait = std::max(0.0f, RequiredShowTimeInSeconds - static_cast<float>(engine::Time::Wall() - _startShowTime));
  }
  _hiding.Stop();
  _hiding = Routines::Start(this, HideRoutine(std::move(callback), wait));
  return wait;
}

Routine LoadscreenManager::ShowRoutine(LevelId, Action<> callback) {
  co_await Wait::Seconds(LoadScreenShowTime);
  callback();
}

Routine LoadscreenManager::HideRoutine(Action<> callback, float waitTime) {
  co_await Wait::Seconds(waitTime);
  // Lowered before the callback, so that whoever it tells finds IsLoadScreenShowed already false.
  SetIsLoadScreenShowed(false);
  callback();
}

}  // namespace App
