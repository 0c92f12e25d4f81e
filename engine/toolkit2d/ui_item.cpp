/*
 * Finds the collider and the enclosing item that touch handling relies on, and can raise the four
 * events of a tap in their usual order.
 */
#include "engine/toolkit2d/ui_item.h"

#include "engine/data/codecs.h"
#include "engine/physics/collider.h"

namespace engine {

REFLECT(UiItem, Component, SimulateClick)

void UiItem::OnCreate() {
  if (!GetCollider()) LogWarning(DebugName(), " can't be touched: add an engine.BoxCollider to its object");
}

Collider* UiItem::GetCollider() const {
  return Get<Collider>();
}

UiItem* UiItem::ParentItem() const {
  for (const SceneObject* above = Owner()->Parent(); above; above = above->Parent()) {
    UiItem* item = above->Get<UiItem>();
    if (item && item->IsRunning()) return item;
  }
  return nullptr;
}

void UiItem::SimulateClick() {
  // A handler may destroy the item, so the reference is asked again before each event.
  const Ref<UiItem> self = this;
  for (const Event<>* event : {&OnDown, &OnUp, &OnClick, &OnRelease}) {
    if (self) (*event)();
  }
}

}  // namespace engine
