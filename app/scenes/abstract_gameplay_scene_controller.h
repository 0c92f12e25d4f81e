#pragma once

#include "app/scenes/abstract_scene_controller.h"
#include "engine/core/event.h"
#include "engine/data/enumeration.h"

namespace App {

ENUM(GameState, None = 0, Init = 1, Gameplay = 2, Loose = 3, Win = 4)

/// Leads a scene with a game that can be won, or lost and tried again.
class AbstractGameplaySceneController : public AbstractSceneController {
  REFLECTED(AbstractGameplaySceneController)
 public:
  engine::Event<GameState> OnGameStateChange;
  engine::Event<bool> OnPauseStateChange;

  GameState CurrentGameState() const { return _currentGameState; }
  bool PauseState() const { return _pauseState; }

  /// States only follow each other; what is won stays won, and what is lost can only be tried again.
  virtual void ChangeGameState(GameState state);
  virtual void ChangePauseState(bool paused);

 protected:
  void OnStart() override;
  void OnUpdate() override;

  // What the states mean for the scene.
  virtual void Init() {}
  virtual void Loose() {}
  virtual void Gameplay() {}
  virtual void Win() {}

 private:
  bool MayChangeTo(GameState state) const;
  void EnterState();
  void DebugWin();

  GameState _currentGameState = GameState::None;
  bool _pauseState = false;
};

}  // namespace App
