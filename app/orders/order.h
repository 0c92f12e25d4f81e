#pragma once

#include "app/ids.h"
#include "engine/container/container.h"

namespace App {

/// Who placed an order.
struct OrdererInfo {
  CharacterTypeId Type = CharacterTypeId::Unknown;
  CharacterTypeVariantId Variant = CharacterTypeVariantId::Unknown;
};

/// What a villager asks for, from the speech bubble to the hand-over.
class Order {
 public:
  ENUM_IN_CLASS(OrderStatus, NonStarted = 0, Started = 1, Ready = 2, Completed = 3, Rejected = 4)

  /// `orderIndex` is the dish: a BurgerId for the burger kitchen.
  Order(App::OrdererInfo orderer, App::KitchenId kitchen, int orderIndex)
      : OrdererInfo(orderer), KitchenId(kitchen), OrderIndex(orderIndex) {}

  OrderStatus Status() const { return _status; }
  void SetState(OrderStatus status) { _status = status; }

  App::OrdererInfo OrdererInfo;
  App::KitchenId KitchenId;
  int OrderIndex;

 private:
  OrderStatus _status = OrderStatus::NonStarted;
};

/// Keeps the current order while the game moves from the village to the kitchen and back.
class OrderHolder : public engine::Service {
  REFLECTED(OrderHolder)
 public:
  std::shared_ptr<Order> CurrentOrder;
  void Clear() { CurrentOrder = nullptr; }
};

}  // namespace App
