/*
 * Carries a run from start to end: starting raises the progress flag and switches the object on
 * before the subclass's hook, and ending takes both back before its hook and calls the step last.
 */
#include "gameplays/common/abstract_gameplay_controller.h"

#include "engine/data/codecs.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"

namespace Gameplays {

REFLECT(AbstractGameplayController, Component, _tutorialController, _allowAutoPlay)

void AbstractGameplayController::StartGameplay(engine::Action<> endGameplayCallback) {
  _tutorialController->SetActive(true);
  _endGameplayCallback = std::move(endGameplayCallback);
  StartGameplay();
}

void AbstractGameplayController::StartGameplay() {
  _inProgress = true;
  Owner()->SetActive(true);
  StartGameplayInner();
}

void AbstractGameplayController::EndGameplay() {
  if (!_inProgress) return;
  Abandon();
  // A copy, because the callback may start the next run, which overwrites the member while the
  // call is still going on.
  const engine::Action<> callback = _endGameplayCallback;
  callback();
}

void AbstractGameplayController::Abandon() {
  _tutorialController->Interrupt();
  _tutorialController->SetActive(false);
  _inProgress = false;
  Owner()->SetActive(false);
  EndGameplayInner();
}

}  // namespace Gameplays
