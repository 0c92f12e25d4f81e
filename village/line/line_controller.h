#pragma once

#include <memory>
#include <vector>

#include "engine/container/services.h"
#include "gameplays/input/i_clickable.h"
#include "village/line/line_animation_scenario_controller.h"

namespace App {
class GallivoModule;
class Order;
class OrderHolder;
class OrderPreviewService;
class OrderService;
class SessionService;
}  // namespace App
namespace Sound {
class SoundManager;
}
namespace UI {
class PopupManager;
}

namespace Village {

class ICharactersPoolController;

/// Where a tap takes the order: an unseen box around the first villager of the line and its wish.
class GetOrderButton : public engine::Component, public InputManager::IClickable {
  REFLECTED(GetOrderButton)
 public:
  /// From now on every tap runs this action.
  void StartWaiting(engine::Action<> clickAction);
  void SetState(bool state);
  void Click() override;

 private:
  engine::Optional<Sound::SoundManager> _soundManager;
  engine::Ref<engine::Collider> _boxCollider;  // off until an order waits

  engine::Action<> _clickAction;
};

/// The line at the burger house: who stands in it, what the first one wishes for, and the way from there to the
/// kitchen.
class LineController : public engine::Component {
  REFLECTED(LineController)
 public:
  /// Fills every place. After a visit to the kitchen, the one who ordered is the first again.
  void Init();
  /// The villager of that order, who will eat that very burger; without one, a villager of the species that is seen
  /// least.
  Character* CreateOrderer(const App::Order* order);
  /// The next burger of the rotation becomes this villager's wish.
  void CreateOrder(Character& character);
  /// Off to the kitchen.
  void OnCharacterClicked();
  /// Opens the chooser at the wish, once there is one.
  void OnOrderButtonClicked();

  const Line& Orderers() const { return _orderers; }
  /// None before the first wish of this visit.
  const App::Order* CurrentOrder() const { return _currentOrder.get(); }

 private:
  void OpenPopup(const App::Order& order);

  engine::Injected<App::OrderHolder> _orderHolder;
  engine::Injected<App::OrderService> _orderService;
  engine::Injected<App::GallivoModule> _gallivoModule;
  engine::Injected<App::OrderPreviewService> _orderPreviewService;
  engine::Injected<App::SessionService> _sessionService;
  engine::Injected<ICharactersPoolController> _charactersPoolController;
  engine::Injected<UI::PopupManager> _popupManager;
  std::vector<engine::Ref<InteractionPoint>> _points;  // the front place first; two at least, or nobody orders next
  engine::Ref<LineAnimationScenarioController> _scenarioController;
  engine::Ref<GetOrderButton> _getOrderButton;

  Line _orderers;  // as they stood at the start
  std::shared_ptr<App::Order> _currentOrder;
};

}  // namespace Village
