/*
 * A press has the order service generate a burger order for a regular cat, then opens the burger
 * grid popup with that cat and burger.
 */
#include "village/order_button.h"

#include "app/orders/order_service.h"
#include "engine/data/codecs.h"
#include "ui/popups/popup_manager.h"

namespace Village {

REFLECT(OrderButton, UI::AbstractButton, _orderService, _popupManager)

void OrderButton::ButtonAction() {
  const App::OrdererInfo cat{App::CharacterTypeId::Cat, App::CharacterTypeVariantId::Regular};
  // OrderIndex is a plain number; in the burger kitchen it stands for a BurgerId.
  const auto next = static_cast<App::BurgerId>(_orderService->GenerateOrder(cat, App::KitchenId::Burger)->OrderIndex);
  _popupManager->ShowPopup(UI::PopupId::BurgerGrid, {}, engine::Arguments(cat.Type, cat.Variant, next));
}

}  // namespace Village
