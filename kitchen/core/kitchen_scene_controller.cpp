/*
 * Prepares the recipe in the create hook and has it played once the load screen is gone. The order
 * gives the burger, the burger its recipe, and the sequencer built from that goes to the state
 * machine, which calls EndGame when no step is left. Without a recipe the scene is interrupted
 * instead of completed.
 */
#include "kitchen/core/kitchen_scene_controller.h"

#include "app/autoplay/auto_test_holder.h"
#include "app/flow/game_flow_service.h"
#include "app/loading/level_changer.h"
#include "app/orders/order.h"
#include "app/settings/project_settings_provider.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/main_camera_controller.h"
#include "kitchen/core/kitchen_state_machine.h"

namespace Kitchen {

REFLECT(KitchenSceneController, Component, _diContainer, _levelChanger, _projectSettingsProvider, _gameFlowService,
        _mainCameraController, _orderHolder, _kitchenStateMachine, _autoTestHolder)

App::BurgerId KitchenSceneController::BurgerId() const {
  const std::shared_ptr<App::Order>& order = _orderHolder->CurrentOrder;
  // The index is cast straight to a burger, so both numberings must agree.
  return order ? static_cast<App::BurgerId>(order->OrderIndex) : App::BurgerId::Hamburger;
}

Debug::AutoTest* KitchenSceneController::AutoTest() const {
  return _autoTestHolder->AutoTest();
}

// The state machine's balancer gets this as a callback, so the ratio is looked up anew at each
// call.
float KitchenSceneController::GetInteractiveBalance() const {
  return _projectSettingsProvider->GetProjectData()->InteractiveRatio();
}

std::optional<Configs::RecipeHolder> KitchenSceneController::CreateRecipeHolder(App::BurgerId burger) const {
  Configs::BurgerRecipe* recipe = Configs::RecipeLoader::LoadRecipe(_diContainer->GetAssets(), burger);
  if (!recipe) return std::nullopt;
  return Configs::RecipeHolder(*_diContainer, *recipe);
}

// Before any start hook, so that those may read the recipe and leave switchers.
void KitchenSceneController::OnCreate() {
  _commonSwitcher.emplace(*_kitchenStateMachine, *_mainCameraController);
  _recipeHolder = LoadBurger();
  // An empty sequencer is how StartGame later knows that loading failed.
  if (_recipeHolder) _recipeSequentor.emplace(*_recipeHolder);
}

void KitchenSceneController::OnStart() {
  // With the screen already hidden there is no hiding left to wait for, so the game starts at
  // once.
  if (!_levelChanger->IsLoadScreenShowed()) return StartGame();
  _levelChanger->OnLoadScreenHide += engine::Action{this, &KitchenSceneController::StartGame};
}

void KitchenSceneController::StartGame() {
  // Unsubscribes first, so that a later hiding of the load screen doesn't start the game again.
  _levelChanger->OnLoadScreenHide -= engine::Action{this, &KitchenSceneController::StartGame};
  if (_recipeSequentor) return _kitchenStateMachine->StartGame(*_recipeSequentor);

  const std::string recipe = Configs::RecipeLoader::RecipeName(BurgerId());
  engine::LogError("the recipe ", recipe, " can't be loaded: back to the village");
  _gameFlowService->InterruptScene();
}

void KitchenSceneController::EndGame() {
  _gameFlowService->CompleteCurrentScene();
}

}  // namespace Kitchen
