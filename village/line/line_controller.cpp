/*
 * Fills the burger house line with villagers and links the front one's wish to the tap that leads
 * to the kitchen. Init creates and places them, then gives the scenario controller the line along
 * with CreateOrder as its callback. When the front villager orders, that callback makes the
 * current order, arms the button and sets the bubble's preview. A tap then passes the order on and
 * completes the scene. Init must therefore run before a scenario is played.
 */
#include "village/line/line_controller.h"

#include "app/flow/flow_modules.h"
#include "app/saves/session_service.h"
#include "engine/data/codecs.h"
#include "engine/physics/collider.h"
#include "gameplays/characters/character_visual.h"
#include "sound/sound_manager.h"
#include "ui/popups/popup_manager.h"
#include "village/loaders.h"
#include "village/order_preview_service.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/villagers/character.h"
#include "village/villagers/pools/i_characters_pool_controller.h"
#include "village/zones/interaction_point.h"

namespace Village {

REFLECT(GetOrderButton, Component, _soundManager, _boxCollider, SetState)
REFLECT(LineController, Component, _orderHolder, _orderService, _gallivoModule, _orderPreviewService, _sessionService,
        _charactersPoolController, _popupManager, _points, _scenarioController, _getOrderButton, OnOrderButtonClicked)

void GetOrderButton::StartWaiting(engine::Action<> clickAction) {
  // The action is stored before the collider goes on, so a tap that gets through finds something
  // to run.
  _clickAction = std::move(clickAction);
  SetState(true);
}

void GetOrderButton::SetState(bool state) {
  _boxCollider->SetEnabled(state);
}

void GetOrderButton::Click() {
  // Before the first StartWaiting a click does nothing, not even the sound.
  if (!_clickAction) return;
  if (_soundManager) _soundManager->PlaySfx("ui_click");
  _clickAction();
}

void LineController::Init() {
  if (_points.empty()) engine::LogWarning(DebugName(), " has no places: nobody will order");
  for (const engine::Ref<InteractionPoint>& point : _points) {
    // The list is empty only at the first place, so the saved order, if there is one, goes to the
    // front villager and the rest get none.
    _orderers.push_back({point, CreateOrderer(_orderers.empty() ? _orderHolder->CurrentOrder.get() : nullptr)});
  }
  const bool firstIntro = _sessionService->IsLogoNeeded();  // they face the child, to greet it
  for (const auto& [place, villager] : _orderers) {
    villager->GetAbility<MoveAbility>()->WarpTo(place->GetClosestPosition());
    RotationAbility& rotation = *villager->GetAbility<RotationAbility>();
    firstIntro ? rotation.RotateToCameraImmediate() : rotation.RotateImmediate(place->Owner()->LocalRotation());
  }
  // Init takes the line by value, so when the scenario moves it up, the list kept here stays as it
  // was.
  _scenarioController->Init(_orderers, {this, &LineController::CreateOrder});
}

Character* LineController::CreateOrderer(const App::Order* order) {
  constexpr ArchetypeId kRole = ArchetypeId::Orderer;
  constexpr ArchetypeVariantId kVariant = ArchetypeVariantId::Standing;
  // Without an order the pool chooses the looks; with one, the type and variant come from the
  // order, so the same villager is seen again.
  if (!order) return _charactersPoolController->CreateCharacterAutoVisual(kRole, kVariant);
  Character* orderer = _charactersPoolController->CreateCharacterManualVisual(kRole, kVariant, order->OrdererInfo.Type,
                                                                              order->OrdererInfo.Variant);
  // Only an order that is ready changes the burger. If none could be made, the visual keeps the
  // one it has.
  if (order->Status() == App::Order::OrderStatus::Ready) {
    engine::SceneObject* cooked = EatBurgerFabric::GetEatBurger(static_cast<App::BurgerId>(order->OrderIndex));
    if (cooked) orderer->Visual()->ReplaceBurger(*cooked);
  }
  return orderer;
}

void LineController::CreateOrder(Character& character) {
  // Set before the button and the preview, as both read this field when they run: the tap hands it
  // over, and the preview dereferences it.
  _currentOrder = _orderService->GenerateOrder({character.TypeId(), character.TypeVariantId()}, App::KitchenId::Burger);
  _getOrderButton->StartWaiting({this, &LineController::OnCharacterClicked});
  character.GetAbility<BubbleAbility>()->SetOrderPreview(
      [this](engine::SceneObject* parent) { return _orderPreviewService->GetOrderPreview(*_currentOrder, parent); });
}

void LineController::OnCharacterClicked() {
  // The module gets the order first, since the next call ends this scene.
  _gallivoModule->MakeOrder(_currentOrder);
  _gallivoModule->SceneCompleted();
}

void LineController::OnOrderButtonClicked() {
  if (_currentOrder) OpenPopup(*_currentOrder);
}

void LineController::OpenPopup(const App::Order& order) {
  _popupManager->ShowPopup(UI::PopupId::BurgerGrid, {},
                           engine::Arguments(order.OrdererInfo.Type, order.OrdererInfo.Variant,
                                             static_cast<App::BurgerId>(order.OrderIndex)));
}

}  // namespace Village
