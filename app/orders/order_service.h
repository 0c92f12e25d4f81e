#pragma once

#include <deque>
#include <map>

#include "app/orders/order.h"
#include "engine/container/services.h"

namespace App {

class BurgerTable;

/// Chooses the next dish of one kitchen.
class IOrderHandler {
 public:
  virtual ~IOrderHandler() = default;
  virtual void Inject(engine::Container& container) = 0;
  virtual int GenerateDefault() = 0;
  virtual int GenerateOrder() = 0;
};

/// Hands out burgers in a fixed rotation that leaves out those coming soon.
class BurgerOrderHandler : public engine::DataObject, public IOrderHandler {
  REFLECTED(BurgerOrderHandler)
 public:
  void Inject(engine::Container& container) override { container.Inject(*this); }
  int GenerateDefault() override { return static_cast<int>(BurgerId::Hamburger); }
  int GenerateOrder() override;

 private:
  std::deque<BurgerId> _burgers;
  engine::Injected<BurgerTable> _table;
};

/// Makes orders, through one handler for each kitchen.
class OrderService : public engine::Service, public engine::IInitializable {
  REFLECTED(OrderService)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  OrderService();
  void Initialize() override;

  std::shared_ptr<Order> GenerateOrder(const OrdererInfo& orderer, KitchenId kitchen);
  /// For a kitchen that was opened without an order.
  std::shared_ptr<Order> GenerateDefaultOrder(KitchenId kitchen);

 private:
  IOrderHandler& HandlerOf(KitchenId kitchen);

  std::map<KitchenId, std::unique_ptr<IOrderHandler>> _orderHandlers;
  engine::Injected<engine::Container> _container;
};

}  // namespace App
