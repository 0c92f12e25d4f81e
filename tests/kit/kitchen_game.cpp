/*
 * Opens the kitchen with a test's recipe and records the steps entered, which Reaches searches
 * while Finishes looks at the order.
 */
#include "tests/kit/kitchen_game.h"

#include "app/orders/order.h"
#include "app/saves/saves_service.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "tests/kit/trial_recipe.h"

void KitchenGame::Cook(std::string_view recipe, float interactiveRatio) {
  // The recipe is set before the scene opens, and the listener is added before a frame runs, so
  // the first step is recorded too.
  UseRecipe(recipe);
  steps.clear();
  OpenScene("KitchenBurger");
  Service<App::SavesService>()->ProjectUserInfo().SetInteractionRatio(interactiveRatio);
  Service<Kitchen::KitchenStateMachine>()->OnEnterStoryBoard +=
      {this, [this](const std::string& step) { steps.push_back(step); }};
}

void KitchenGame::CookOnStage(std::string_view objects, std::string_view recipe, float interactiveRatio) {
  // The test's objects come first, so that a search by name finds them and not a finger of the cast.
  engine::Resources::AddData("scenes/KitchenBurger",
                             engine::Concat(R"({"objects": [)", objects, R"(, {"template": "kitchen/stage"}]})"));
  Cook(recipe, interactiveRatio);
}

bool KitchenGame::Reaches(const std::string& step, float limit) {
  // The whole record is searched, so a step that was passed earlier counts at once.
  return RunUntil([&] { return std::ranges::find(steps, step) != steps.end(); }, limit);
}

bool KitchenGame::IsFinished() {
  const std::shared_ptr<App::Order> order = Service<App::OrderHolder>()->CurrentOrder;
  // There may be no current order, which counts as not finished.
  return order && order->Status() == App::Order::OrderStatus::Ready;
}

bool KitchenGame::Finishes(float limit) {
  return RunUntil([&] { return IsFinished(); }, limit);
}
