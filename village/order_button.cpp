#include "village/order_button.h"

#include "app/flow/flow_modules.h"
#include "engine/data/codecs.h"

namespace Village {

REFLECT(OrderButton, UI::AbstractButton, _orderService, _gallivoModule)

void OrderButton::ButtonAction() {
  const App::OrdererInfo cat{App::CharacterTypeId::Cat, App::CharacterTypeVariantId::Regular};
  _gallivoModule->MakeOrder(_orderService->GenerateOrder(cat, App::KitchenId::Burger));
  _gallivoModule->SceneCompleted();
}

}  // namespace Village
