/*
 * Plays a recipe as a chain of storyboards, each found by the name of its step.
 * StartNextStoryBoard pulls steps until one has a storyboard, and StartStoryBoard enters that with
 * OnStoryBoardExited as its callback, which pulls the next. When the steps run out, the scene
 * controller is told to end the game. OnCreate must have gathered the storyboards before StartGame
 * is called.
 */
#include "kitchen/core/kitchen_state_machine.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/data/nearest_name.h"
#include "engine/objects/world.h"
#include "gameplays/overlay/cinematic_effect_controller.h"
#include "kitchen/core/kitchen_scene_controller.h"
#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen {

namespace {

std::string RecipeFileWith(const std::string& step) {
  for (const std::string& file : engine::Resources::All(".json")) {
    if (!file.starts_with("kitchen/recipes/")) continue;
    const auto document = engine::Resources::Data(file);
    const std::string text = document ? document->Root().ToText() : "";
    // The opening quote and the ending keep longer names out: a step Cut matches "Cut" and "Cut<,
    // but not "Cutting".
    for (const char* end : {"\"", "<"}) {  // the name may have a parameter
      if (text.find('"' + step + end) != std::string::npos) return file;
    }
  }
  return "the recipe";
}

}  // namespace

REFLECT(KitchenStateMachine, Component, _kitchenSceneController, _cinematicEffectController)

void KitchenStateMachine::OnCreate() {
  const std::vector<AbstractStoryBoard*> all = engine::World::Current().FindAll<AbstractStoryBoard>();
  // Kept as references, which are tested before each use, since a storyboard may be gone by then.
  _storyBoards.assign(all.begin(), all.end());
}

void KitchenStateMachine::StartGame(RecipeSequentor& recipeSequentor) {
  // Must come before the first storyboard is entered, because AutoPlayBalancer() throws while this
  // is empty.
  _autoPlayBalancer.emplace([this] { return _kitchenSceneController->GetInteractiveBalance(); });
  _recipeSequentor = &recipeSequentor;
  StartNextStoryBoard();
}

AbstractStoryBoard* KitchenStateMachine::FindStoryBoard(const std::string& id) const {
  for (const engine::Ref<AbstractStoryBoard>& storyBoard : _storyBoards) {
    if (storyBoard && storyBoard->Id() == id) return storyBoard.Get();
  }
  return nullptr;
}

void KitchenStateMachine::SetCurrentStoryBoardName(const std::string& name) {
  _currentStoryBoardName = name;
  OnChangeStoryBoard(name);
}

void KitchenStateMachine::StartNextStoryBoard() {
  while (const Configs::AbstractStep* step = _recipeSequentor->GetNextStep()) {
    if (AbstractStoryBoard* storyBoard = FindStoryBoard(step->Name())) return StartStoryBoard(*storyBoard);
    std::vector<std::string> known;
    for (const auto& storyBoard : _storyBoards) {
      if (storyBoard) known.push_back(storyBoard->Id());
    }
    engine::LogError("Not found story board with id = ", step->Name(), ", which ", RecipeFileWith(step->Name()),
                     " names", engine::DidYouMean(step->Name(), known));  // the child goes on with the next step
  }
  // Cleared before the game ends, so that a late exit callback stops at the check in
  // OnStoryBoardExited.
  _currentStoryBoard = nullptr;
  _cinematicEffectController->EndWait();
  _kitchenSceneController->EndGame();
}

void KitchenStateMachine::StartStoryBoard(AbstractStoryBoard& storyBoard) {
  // Set before the event below, so that its listeners already find this storyboard as the current
  // one.
  _currentStoryBoard = &storyBoard;
  // Without a back button, or without bars, the cooking goes on.
  engine::Guarded([&] { _cinematicEffectController->ChangeState(storyBoard.CinematicBarsShowMode()); },
                  [&] { return storyBoard.Id() + ", at its bars"; });
  OnEnterStoryBoard(storyBoard.Id());
  _currentStoryBoard->Enter({this, &KitchenStateMachine::OnStoryBoardExited});
}

void KitchenStateMachine::OnStoryBoardExited() {
  if (!_currentStoryBoard) return;  // a late second exit must not hand the order over twice
  // Listeners still see the exited storyboard as the current one; the call after this replaces or
  // clears it.
  OnExitStoryBoard(_currentStoryBoard->Id());
  StartNextStoryBoard();
}

}  // namespace Kitchen
