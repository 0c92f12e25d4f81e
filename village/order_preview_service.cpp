/*
 * Turns an order into the bubble icon that shows it. The service asks the factory for a loader
 * that fits the order's kitchen, and the loader builds a template name from the dish and
 * instantiates it under the given parent. Callers must expect null, be it for the kitchen or for
 * the dish.
 */
#include "village/order_preview_service.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(AbstractOrderPreviewLoader, Kitchen::AbstractFactory)
REFLECT(BurgerOrderPreviewLoader, AbstractOrderPreviewLoader)
REFLECT(OrderPreviewLoaderFactory, Service, _container)
REFLECT(OrderPreviewService, Service, _loaderFactory)

Village::BubbleIcon* AbstractOrderPreviewLoader::GetPreview(const Order& order, engine::SceneObject* parent) {
  // A Hamburger order looks for "[BubbleIcon]Hamburger", so renaming an enum value means renaming
  // its template too.
  auto* icon = InstantiateTemplate<Village::BubbleIcon>(Prefix + GetFoodName(order.OrderIndex), parent);
  if (icon) icon->DisposeAbility.SetDisposeAction({icon, [icon] { engine::World::Destroy(icon->Root()); }});
  return icon;
}

std::string BurgerOrderPreviewLoader::GetFoodName(int orderIndex) const {
  return engine::EnumName(static_cast<BurgerId>(orderIndex));
}

std::unique_ptr<IOrderPreviewLoader> OrderPreviewLoaderFactory::CreateLoader(KitchenId kitchen) const {
  if (kitchen != KitchenId::Burger) return nullptr;
  return _container->Create<BurgerOrderPreviewLoader>();
}

Village::BubbleIcon* OrderPreviewService::GetOrderPreview(const Order& order, engine::SceneObject* parent) const {
  // The loader lives only for this call; the icon's dispose action captures the icon and not the
  // loader, so it can run later.
  const std::unique_ptr<IOrderPreviewLoader> loader = _loaderFactory->CreateLoader(order.KitchenId);
  if (loader) return loader->GetPreview(order, parent);
  // "there is no PreviewLoader for ..."
  engine::LogError("OrderPreviewService: Отсутствует PreviewLoader для  ", engine::EnumName(order.KitchenId));
  return nullptr;
}

}  // namespace App
