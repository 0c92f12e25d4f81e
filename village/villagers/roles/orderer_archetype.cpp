/*
 * Lets a villager show an order in its bubble and place it when tapped. The role holds no order
 * itself: both the preview and the tap ask the zone's MakeOrderActivity for it. Init() must have
 * run before any other call, since it looks up the abilities.
 */
#include "village/villagers/roles/orderer_archetype.h"

#include "engine/data/codecs.h"
#include "village/order_preview_service.h"
#include "village/villagers/abilities/move_abilities.h"
#include "village/villagers/abilities/order_abilities.h"
#include "village/villagers/character.h"
#include "village/zones/base_zone.h"
#include "village/zones/make_order_activity.h"

namespace Village {

REFLECT(OrdererArchetype, AbstractArchetype, _orderPreviewService)

void OrdererArchetype::InitInner() {
  // Null where the zone offers no such activity; MakeOrder() and the tap both need one.
  _orderActivity = BaseZone()->GetActivity<MakeOrderActivity>();
  _bubbleAbility = Character()->GetAbility<BubbleAbility>();
  _clickAbility = Character()->GetAbility<ClickAbility>();
  _moveAbility = Character()->GetAbility<MoveAbility>();
}

void OrdererArchetype::MakeOrder() {
  const std::shared_ptr<App::Order> order = _orderActivity->GetOrderForCharacter(*Character());
  _bubbleAbility->SetOrderPreview(
      [&](engine::SceneObject* parent) { return _orderPreviewService->GetOrderPreview(*order, parent); });
  _bubbleAbility->ShowBubble();
  _clickAbility->StartWaiting({this, &OrdererArchetype::OnClickAction});
}

void OrdererArchetype::OnClickAction() {
  // The activity keeps one order per villager, so this places the one that the bubble showed.
  _orderActivity->MakeOrder(*Character());
}

void OrdererArchetype::WarpTo(const engine::vec3& position) {
  _moveAbility->WarpTo(position);
}

}  // namespace Village
