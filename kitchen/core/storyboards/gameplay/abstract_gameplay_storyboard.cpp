/*
 * Runs one mini-game as a step. When entry is complete, it sets the hints and starts the
 * controller with EndCallback, which leads through EndGameplay to Exit. Abandoning and skipping
 * switch the hints off, then pass the request on to the controller.
 */
#include "kitchen/core/storyboards/gameplay/abstract_gameplay_storyboard.h"

#include "engine/data/codecs.h"
#include "gameplays/tutorial/tutorial_controller_3d.h"
#include "kitchen/core/kitchen_state_machine.h"

namespace Kitchen {

REFLECT(BaseGameplayStoryboard, AbstractStoryBoard, _tutorialController, _gameplaysHolder)

void BaseGameplayStoryboard::EnterComplete() {
  const TutorialSettings hints = GetTutorialSettings();
  // The controller is injected, not made by this step, so without the reset a step with no hints
  // would keep earlier settings.
  _tutorialController->ResetSettings();
  if (hints) _tutorialController->SetSettings(hints->Settings());
  StartGameplay();
}

void BaseGameplayStoryboard::StartGameplay() {
  _tutorialController->SetActive(true);
  Controller().StartGameplay(EndCallback());
  CheckForSkip();
}

void BaseGameplayStoryboard::EndGameplay() {
  _tutorialController->SetActive(false);
  Exit();
}

void BaseGameplayStoryboard::AbandonInner() {
  _tutorialController->SetActive(false);
  Controller().Abandon();
}

void BaseGameplayStoryboard::SkipInner() {
  _tutorialController->SetActive(false);
  Controller().Skip();
}

void BaseGameplayStoryboard::CheckForSkip() {
  if (_kitchenStateMachine->AutoPlayMode()) Skip();
}

void BaseGameplayStoryboard::InterruptTutorial() {
  _tutorialController->Interrupt();
}

}  // namespace Kitchen
