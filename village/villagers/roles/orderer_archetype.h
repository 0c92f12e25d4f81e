#pragma once

#include "engine/container/services.h"
#include "village/villagers/roles/abstract_archetype.h"

namespace App {
class OrderPreviewService;
}

namespace Village {

class BubbleAbility;
class ClickAbility;
class MakeOrderActivity;
class MoveAbility;

class IOrderMaker {
 public:
  virtual ~IOrderMaker() = default;
  virtual void MakeOrder() = 0;
};

/// One who wants a burger. In a zone with a MakeOrderActivity it orders by itself; in the line, the line speaks for it.
class OrdererArchetype : public AbstractArchetype, public IOrderMaker {
  REFLECTED(OrdererArchetype)
 public:
  Village::ArchetypeId ArchetypeId() const override { return Village::ArchetypeId::Orderer; }
  Village::ArchetypeVariantId ArchetypeVariantId() const override { return Village::ArchetypeVariantId::Standing; }

  /// Shows its wish and waits for a tap.
  void MakeOrder() override;
  void OnClickAction();
  void WarpTo(const engine::vec3& position);

 protected:
  void InitInner() override;

 private:
  engine::Injected<App::OrderPreviewService> _orderPreviewService;

  engine::Ref<MakeOrderActivity> _orderActivity;
  engine::Ref<BubbleAbility> _bubbleAbility;
  engine::Ref<ClickAbility> _clickAbility;
  engine::Ref<MoveAbility> _moveAbility;
};

}  // namespace Village
