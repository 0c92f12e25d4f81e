/*
 * Gives each villager one order and passes it on when the villager is tapped. Starting an
 * interaction makes the orderer show its wish; the tap returns through MakeOrder() to the callback
 * that BurgerKitchenActivity set, which hands the order to the module and then completes the
 * scene.
 */
#include "village/zones/make_order_activity.h"

#include "app/flow/flow_modules.h"
#include "engine/data/codecs.h"
#include "village/villagers/character.h"
#include "village/villagers/roles/orderer_archetype.h"

namespace Village {

REFLECT(MakeOrderActivity, InteractableActivity, _orderService)
REFLECT(BurgerKitchenActivity, ContainerActivity, _gallivoModule, _makeOrder, _getOrder)

void MakeOrderActivity::Init(App::KitchenId kitchen, OrderAction onCharacterClickAction) {
  _kitchen = kitchen;
  _onCharacterClickAction = std::move(onCharacterClickAction);
}

std::shared_ptr<App::Order> MakeOrderActivity::GetOrderForCharacter(const Character& character) {
  // A reference into the map: a new villager gets an empty slot, and filling it below is what
  // makes later calls return the same order.
  std::shared_ptr<App::Order>& order = _orders[&character];
  if (!order) order = _orderService->GenerateOrder({character.TypeId(), character.TypeVariantId()}, _kitchen);
  return order;
}

void MakeOrderActivity::StartInteractionInner(Character& character, InteractionPoint& point) {
  // Reserved whatever the role; only an orderer goes on to show a wish.
  point.Reserve(character);
  if (auto* orderer = dynamic_cast<OrdererArchetype*>(character.GetArchetype())) orderer->MakeOrder();
}

void BurgerKitchenActivity::InitInner() {
  _makeOrder->Init();
  // Sets the callback that a tap will call, so it has to come before any orderer is served.
  _makeOrder->Init(App::KitchenId::Burger, {this, &BurgerKitchenActivity::OnAction});
  _getOrder->Init();
}

void BurgerKitchenActivity::OnAction(std::shared_ptr<App::Order> order) {
  _gallivoModule->MakeOrder(std::move(order));
  _gallivoModule->SceneCompleted();
}

}  // namespace Village
