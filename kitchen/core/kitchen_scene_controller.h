#pragma once

#include <optional>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/recipes/recipe_sequentor.h"
#include "kitchen/core/switchers.h"

namespace App {
class IGameFlowService;
class IProjectSettingsProvider;
class LevelChanger;
class OrderHolder;
}  // namespace App

namespace Debug {
class AutoTest;
class AutoTestHolder;
}  // namespace Debug

namespace Kitchen {

/// Leads the kitchen: loads the recipe of the ordered burger, has it played once the child can see it, and reports the
/// order as cooked.
class KitchenSceneController : public engine::Component {
  REFLECTED(KitchenSceneController)
 public:
  static constexpr int kOrder = 1000;  // the first step finds every station started

  bool HasRecipe() const { return _recipeHolder.has_value(); }
  // The next two throw in a kitchen without a recipe, in which no step is ever played.
  Configs::RecipeHolder& RecipeHolder() { return _recipeHolder.value(); }
  ::RecipeSequentor& RecipeSequentor() { return _recipeSequentor.value(); }
  Storyboards::BaseSwitchersHolder& CommonSwitcher() { return _commonSwitcher.value(); }

  /// What was ordered; a hamburger when nothing was.
  App::BurgerId BurgerId() const;
  /// The run that a tester has left for this start of the game, or null. The kitchen doesn't drive it.
  Debug::AutoTest* AutoTest() const;
  bool AutoTestEnabled() const { return false; }
  /// The share of steps that this child plays and doesn't only watch.
  float GetInteractiveBalance() const;

  void StartGame();
  void EndGame();

  /// None when the recipe can't be loaded.
  std::optional<Configs::RecipeHolder> LoadBurger() const { return CreateRecipeHolder(BurgerId()); }
  std::optional<Configs::RecipeHolder> CreateRecipeHolder(App::BurgerId burger) const;

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  engine::Injected<engine::Container> _diContainer;
  engine::Injected<App::LevelChanger> _levelChanger;
  engine::Injected<App::IProjectSettingsProvider> _projectSettingsProvider;
  engine::Injected<App::IGameFlowService> _gameFlowService;
  engine::Injected<MainCameraController> _mainCameraController;
  engine::Injected<App::OrderHolder> _orderHolder;
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  engine::Injected<Debug::AutoTestHolder> _autoTestHolder;

  std::optional<Configs::RecipeHolder> _recipeHolder;
  std::optional<::RecipeSequentor> _recipeSequentor;
  std::optional<Storyboards::BaseSwitchersHolder> _commonSwitcher;
};

}  // namespace Kitchen
