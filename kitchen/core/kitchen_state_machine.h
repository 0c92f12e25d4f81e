#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/core/event.h"
#include "engine/objects/component.h"
#include "kitchen/core/auto_play_balancer.h"

class RecipeSequentor;

namespace Kitchen {

namespace Common {
class CinematicEffectController;
}
class AbstractStoryBoard;
class KitchenSceneController;

/// Walks the recipe: enters the storyboard of each step, and the next one from inside that storyboard's exit.
class KitchenStateMachine : public engine::Component {
  REFLECTED(KitchenStateMachine)
 public:
  // With the identifier of a top-level storyboard: just before it is entered, and after its exit.
  engine::Event<const std::string&> OnEnterStoryBoard;
  engine::Event<const std::string&> OnExitStoryBoard;
  /// With "identifier/transition" of any storyboard that is entered, nested ones too.
  engine::Event<const std::string&> OnChangeStoryBoard;

  /// The sequencer must last as long as the scene.
  void StartGame(RecipeSequentor& recipeSequentor);

  /// From StartGame on.
  Kitchen::AutoPlayBalancer& AutoPlayBalancer() { return _autoPlayBalancer.value(); }
  /// Whether mini-games play themselves.
  bool AutoPlayMode() const { return false; }

  /// The first of the scene with that identifier, or null.
  AbstractStoryBoard* FindStoryBoard(const std::string& id) const;
  /// The top-level one that runs; null before the first step and after the last.
  AbstractStoryBoard* CurrentStoryBoard() const { return _currentStoryBoard.Get(); }
  const std::string& CurrentStoryBoardName() const { return _currentStoryBoardName; }
  void SetCurrentStoryBoardName(const std::string& name);

 protected:
  void OnCreate() override;

 private:
  void StartNextStoryBoard();
  void StartStoryBoard(AbstractStoryBoard& storyBoard);
  void OnStoryBoardExited();

  engine::Injected<KitchenSceneController> _kitchenSceneController;
  engine::Injected<Common::CinematicEffectController> _cinematicEffectController;

  std::vector<engine::Ref<AbstractStoryBoard>> _storyBoards;
  RecipeSequentor* _recipeSequentor = nullptr;
  std::optional<Kitchen::AutoPlayBalancer> _autoPlayBalancer;
  engine::Ref<AbstractStoryBoard> _currentStoryBoard;
  std::string _currentStoryBoardName;
};

}  // namespace Kitchen
