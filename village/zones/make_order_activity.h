#pragma once

#include <map>
#include <memory>

#include "app/orders/order.h"
#include "village/zones/activities.h"

namespace App {
class GallivoModule;
class OrderService;
}  // namespace App

namespace Village {

/// Ordering without a line: an orderer on one of its points shows a wish, and a tap on it places that order.
class MakeOrderActivity : public InteractableActivity {
  REFLECTED(MakeOrderActivity)
 public:
  using OrderAction = engine::Action<std::shared_ptr<App::Order>>;

  using InteractableActivity::Init;
  void Init(App::KitchenId kitchen, OrderAction onCharacterClickAction);

  void MakeOrder(const Character& character) { _onCharacterClickAction(GetOrderForCharacter(character)); }
  /// Made when it is first asked for, and the same from then on.
  std::shared_ptr<App::Order> GetOrderForCharacter(const Character& character);

 protected:
  void StartInteractionInner(Character& character, InteractionPoint& point) override;

 private:
  engine::Injected<App::OrderService> _orderService;

  OrderAction _onCharacterClickAction;
  App::KitchenId _kitchen = App::KitchenId::Burger;
  std::map<const Character*, std::shared_ptr<App::Order>> _orders;
};

/// What there is to do at the burger house. An order placed here leads to the kitchen.
class BurgerKitchenActivity : public ContainerActivity {
  REFLECTED(BurgerKitchenActivity)
 public:
  bool IsAvailable() const override { return true; }
  std::vector<GallivoActivity*> GetGallivoActivities() const override { return {_makeOrder.get(), _getOrder.get()}; }

  void OnAction(std::shared_ptr<App::Order> order);

 protected:
  void InitInner() override;

 private:
  engine::Injected<App::GallivoModule> _gallivoModule;
  std::unique_ptr<MakeOrderActivity> _makeOrder = std::make_unique<MakeOrderActivity>();
  std::unique_ptr<GetOrderActivity> _getOrder = std::make_unique<GetOrderActivity>();
};

}  // namespace Village
