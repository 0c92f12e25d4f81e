/*
 * Makes orders by asking the handler of the given kitchen for a dish number and wrapping it with
 * the orderer. The burger handler keeps a queue, which it refills from a fixed rotation whenever
 * it runs dry.
 */
#include "app/orders/order_service.h"

#include <stdexcept>

#include "app/orders/burger_table.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(OrderHolder, Service)
REFLECT(BurgerTable, Asset, _comingSoon)
REFLECT(BurgerOrderHandler, DataObject, _table)
REFLECT(OrderService, Service, _container)

bool BurgerTable::IsComingSoon(BurgerId burger) const {
  return std::find(_comingSoon.begin(), _comingSoon.end(), burger) != _comingSoon.end();
}

int BurgerOrderHandler::GenerateOrder() {
  static constexpr BurgerId kRotation[] = {BurgerId::Hamburger, BurgerId::Cheeseburger, BurgerId::DoubleSmash,
                                           BurgerId::BigTasty,  BurgerId::BigBro,       BurgerId::MushroomSwiss};
  // The table is consulted only on a refill. If Cheeseburger alone is coming soon, five calls give
  // Hamburger, DoubleSmash, BigTasty, BigBro and MushroomSwiss, and the sixth refills and gives
  // Hamburger again. Without a table, all six take part.
  if (_burgers.empty()) {
    for (const BurgerId burger : kRotation) {
      if (!_table || !_table->IsComingSoon(burger)) _burgers.push_back(burger);
    }
  }
  if (_burgers.empty()) return GenerateDefault();  // every burger is coming soon: a villager still gets something
  const BurgerId next = _burgers.front();
  _burgers.pop_front();
  return static_cast<int>(next);
}

OrderService::OrderService() {
  _orderHandlers.emplace(KitchenId::Burger, std::make_unique<BurgerOrderHandler>());
}

// Handlers are made in the constructor, before the container is injected, so their own
// dependencies have to wait until here.
void OrderService::Initialize() {
  for (const auto& [kitchen, handler] : _orderHandlers) handler->Inject(*_container);
}

// Only kitchens registered in the constructor have a handler; others throw.
IOrderHandler& OrderService::HandlerOf(KitchenId kitchen) {
  const auto found = _orderHandlers.find(kitchen);
  if (found == _orderHandlers.end()) {
    // "there is no handler for ..."
    throw std::invalid_argument("Отсутствует Handler для " + engine::EnumName(kitchen));
  }
  return *found->second;
}

std::shared_ptr<Order> OrderService::GenerateOrder(const OrdererInfo& orderer, KitchenId kitchen) {
  return std::make_shared<Order>(orderer, kitchen, HandlerOf(kitchen).GenerateOrder());
}

std::shared_ptr<Order> OrderService::GenerateDefaultOrder(KitchenId kitchen) {
  return std::make_shared<Order>(OrdererInfo{}, kitchen, HandlerOf(kitchen).GenerateDefault());
}

}  // namespace App
