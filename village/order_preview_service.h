#pragma once

#include "app/orders/order.h"
#include "engine/container/services.h"
#include "gameplays/common/abstract_factory.h"
#include "village/villagers/bubble_icon.h"

namespace App {

/// Makes the icon that shows an order of one kitchen.
class IOrderPreviewLoader {
 public:
  virtual ~IOrderPreviewLoader() = default;
  virtual App::KitchenId Kitchen() const = 0;
  /// None when the dish has no icon.
  virtual Village::BubbleIcon* GetPreview(const Order& order, engine::SceneObject* parent) = 0;
};

/// Icons are templates named "[BubbleIcon]" and the dish.
class AbstractOrderPreviewLoader : public Kitchen::AbstractFactory, public IOrderPreviewLoader {
  REFLECTED(AbstractOrderPreviewLoader)
 public:
  static constexpr const char* Prefix = "[BubbleIcon]";

  Village::BubbleIcon* GetPreview(const Order& order, engine::SceneObject* parent) override;

 protected:
  virtual std::string GetFoodName(int orderIndex) const = 0;
};

class BurgerOrderPreviewLoader : public AbstractOrderPreviewLoader {
  REFLECTED(BurgerOrderPreviewLoader)
 public:
  App::KitchenId Kitchen() const override { return App::KitchenId::Burger; }

 protected:
  std::string GetFoodName(int orderIndex) const override;
};

class OrderPreviewLoaderFactory : public engine::Service {
  REFLECTED(OrderPreviewLoaderFactory)
 public:
  /// None for a kitchen without icons.
  std::unique_ptr<IOrderPreviewLoader> CreateLoader(KitchenId kitchen) const;

 private:
  engine::Injected<engine::Container> _container;
};

class OrderPreviewService : public engine::Service {
  REFLECTED(OrderPreviewService)
 public:
  Village::BubbleIcon* GetOrderPreview(const Order& order, engine::SceneObject* parent) const;

 private:
  engine::Injected<OrderPreviewLoaderFactory> _loaderFactory;
};

}  // namespace App
