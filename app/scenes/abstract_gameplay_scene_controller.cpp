/*
 * Runs the state machine of a game scene. Every change goes through ChangeGameState, which asks
 * MayChangeTo, stores the state, runs the scene's hook for it and then raises the event. OnStart
 * goes through Init straight to Gameplay; the scene itself reports a loss or a win.
 */
#include "app/scenes/abstract_gameplay_scene_controller.h"

#include "app/logging/log_editor.h"
#include "app/scenes/i_debug_panel.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"

namespace App {

REFLECT(AbstractGameplaySceneController, AbstractSceneController)

static constexpr const char* kWinAction = "Win";

void AbstractGameplaySceneController::OnStart() {
  ChangeGameState(GameState::Init);
  ChangeGameState(GameState::Gameplay);
}

void AbstractGameplaySceneController::OnUpdate() {
  if (IsEditor() && engine::Input::KeyDown(engine::Key::End)) ChangeGameState(GameState::Win);
}

// Relies on the numeric order of GameState: Gameplay (2) may go to Loose (3) or Win (4), but not
// back to Init (1) or to itself. Loose is the exception, as trying again leads from 3 back to 2.
bool AbstractGameplaySceneController::MayChangeTo(GameState state) const {
  if (_currentGameState == GameState::None) return true;
  if (_currentGameState == GameState::Loose) return state == GameState::Gameplay;
  return _currentGameState < state;
}

void AbstractGameplaySceneController::ChangeGameState(GameState state) {
  if (!MayChangeTo(state)) return;
  _currentGameState = state;
  // The state is already stored here, so the hooks see the new one in CurrentGameState; listeners
  // hear of it after the hook.
  EnterState();
  OnGameStateChange(state);
}

void AbstractGameplaySceneController::EnterState() {
  switch (_currentGameState) {
    case GameState::None:
      return;
    case GameState::Init:
      // Init can't be entered again, so the shortcut is registered once; it stays through a loss
      // and goes with the win.
      _debugPanel->RegisterGameAction(this, kWinAction, {this, [this] { DebugWin(); }});
      return Init();
    case GameState::Gameplay:
      return Gameplay();
    case GameState::Loose:
      return Loose();
    case GameState::Win:
      _debugPanel->UnregisterGameAction(this, kWinAction);
      return Win();
  }
}

void AbstractGameplaySceneController::DebugWin() {
  if (_currentGameState == GameState::Win) return;
  _debugPanel->SetState(false);
  ChangeGameState(GameState::Win);
}

// Unlike the game state, the value isn't compared with the old one: pausing twice raises the event
// twice.
void AbstractGameplaySceneController::ChangePauseState(bool paused) {
  _pauseState = paused;
  OnPauseStateChange(paused);
}

}  // namespace App
