/*
 * Carries out what entering, finishing and interrupting the village and the kitchen mean. On entry
 * each module loads a level only when none of its scene type is open. They share the order through
 * OrderHolder, and the kitchen moves its status to Started, then to Ready or Rejected. A finished
 * kitchen may first wait for the rating popup before it reports its completion.
 */
#include "app/flow/flow_modules.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"
#include "services/feedback/i_feedback_request_checker.h"
#include "ui/popups/popup_manager.h"

namespace App {

using engine::Action;

REFLECT(AbstractFlowModule, Service)
REFLECT(LogoModule, AbstractFlowModule)
REFLECT(GallivoModule, AbstractFlowModule, _sceneTypes, _levelChanger, _orderHolder)
REFLECT(KitchenModule, AbstractFlowModule, _sceneTypes, _levelChanger, _orderService, _orderHolder, _popupManager,
        _savesService, _feedbackRequestChecker)

namespace {

bool IsOpen(const SceneTypesConfig& types, SceneType type, LevelId level) {
  const std::vector<LevelId> levels = types.GetFullListOfLevels(type);
  return std::find(levels.begin(), levels.end(), level) != levels.end();
}

}  // namespace

void GallivoModule::OnEnterInner() {
  if (!IsOpen(*_sceneTypes, SceneType::Gallivo, _levelChanger->CurrentLevel())) LoadGallivoScene();
}

void GallivoModule::LoadGallivoScene() {
  // The first level that the table lists for the village is taken; with none listed nothing is
  // loaded.
  const std::vector<LevelId> levels = _sceneTypes->GetFullListOfLevels(SceneType::Gallivo);
  if (!levels.empty()) _levelChanger->StartLoadLevel(levels.front(), true);
}

void KitchenModule::OnEnterInner() {
  const LevelId level = _levelChanger->CurrentLevel();
  if (!IsOpen(*_sceneTypes, SceneType::Kitchen, level)) {
    LoadKitchenScene();
  } else if (!_orderHolder->CurrentOrder) {
    // The scene is already open, so the order has to fit it: the dish follows from the level, and
    // a level without an entry gets Burger. An order that is already held is kept.
    const auto kitchen = _kitchens.find(level);
    _orderHolder->CurrentOrder =
        _orderService->GenerateDefaultOrder(kitchen != _kitchens.end() ? kitchen->second : KitchenId::Burger);
  }
  // Runs for a freshly loaded kitchen too, since LoadKitchenScene also sees to an order.
  if (_orderHolder->CurrentOrder) _orderHolder->CurrentOrder->SetState(Order::OrderStatus::Started);
}

void KitchenModule::LoadKitchenScene() {
  // Without an order the kitchen cooks its usual dish.
  if (!_orderHolder->CurrentOrder) _orderHolder->CurrentOrder = _orderService->GenerateDefaultOrder(KitchenId::Burger);
  // An order whose kitchen has no entry in _levels loads nothing.
  const auto level = _levels.find(_orderHolder->CurrentOrder->KitchenId);
  if (level != _levels.end()) _levelChanger->StartLoadLevel(level->second, true);
}

void KitchenModule::SceneCompleted() {
  if (_orderHolder->CurrentOrder) _orderHolder->CurrentOrder->SetState(Order::OrderStatus::Ready);
  const bool asksForRating = _feedbackRequestChecker->CheckFeedbackRequest();
  _savesService->CompleteCycle();  // before the rating: whoever ends the game there has handed the order over
  if (asksForRating) {
    // Taken off before they are added, so that a scene completed twice doesn't leave the handlers
    // subscribed twice.
    StopWaitingForPopup();
    _popupManager->OnPopupClose += Action{this, &KitchenModule::OnPopupClosed};
    _levelChanger->OnStartLoad += Action{this, &KitchenModule::OnStartLoad};
    _popupManager->ShowPopup(UI::PopupId::Rate);
    // The child must not wait for the end of a popup that never came up.
    if (_popupManager->IsAnyPopupExpected()) return;
    StopWaitingForPopup();
  }
  CompleteModule();
}

void KitchenModule::OnPopupClosed(UI::PopupId id) {
  if (id == UI::PopupId::PopupParentControlAge) return;  // it only lay over the popup that is waited for
  // Has to come before CompleteModule, which makes the flow enter the village and may start a
  // load.
  StopWaitingForPopup();
  CompleteModule();
}

void KitchenModule::StopWaitingForPopup() {
  _popupManager->OnPopupClose -= Action{this, &KitchenModule::OnPopupClosed};
  _levelChanger->OnStartLoad -= Action{this, &KitchenModule::OnStartLoad};
}

void KitchenModule::OnInterruptInner() {
  if (_orderHolder->CurrentOrder) _orderHolder->CurrentOrder->SetState(Order::OrderStatus::Rejected);
}

}  // namespace App
