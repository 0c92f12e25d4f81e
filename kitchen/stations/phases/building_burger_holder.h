/*
 * Gathers the parts of the burger assembly scene behind one interface, so that a step needs a
 * single object to reach them. The component answers with plain getters over its fields. It also
 * keeps two pieces of shared state: the switcher, built in OnStart, and the product id, which one
 * step writes and later ones read.
 */
#pragma once

#include <optional>

#include "app/product_id.h"
#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/switchers.h"

// Declared in the global namespace, unlike the interfaces below. Moving it into one of the
// namespaces would declare a different type.
class IAddSauceSpoon;
namespace Kitchen::SceneParts::BuildingBurger {
class IAddSauce;
class IBuildingBurgerProductSet;
class IOnionsRing;
class ISauceSpoon;
class ITakeProduct;
}  // namespace Kitchen::SceneParts::BuildingBurger

namespace Kitchen {

/// The assembly station, for the steps that stack the burger.
class IBuildingBurgerHolder {
 public:
  virtual ~IBuildingBurgerHolder() = default;
  virtual engine::Ref<SceneParts::BuildingBurger::IBuildingBurgerProductSet> ProductSet() const = 0;
  virtual engine::Ref<SceneParts::BuildingBurger::IOnionsRing> OnionsRing() const = 0;
  virtual engine::Ref<SceneParts::BuildingBurger::IAddSauce> AddSauce() const = 0;
  virtual engine::Ref<SceneParts::BuildingBurger::ISauceSpoon> SauceSpoon() const = 0;
  virtual engine::Ref<IAddSauceSpoon> AddSauceSpoon() const = 0;
  virtual engine::Ref<SceneParts::BuildingBurger::ITakeProduct> TakeProduct() const = 0;
  virtual engine::Ref<engine::SceneObject> MaskotWp() const = 0;
  /// From the start of the scene on: earlier phases may leave switchers here too.
  virtual ::BuildingBurgerSwitcher& BuildingBurgerSwitcher() = 0;
  /// What is being put on the burger.
  virtual ProductId Product() const = 0;
  // Just stores the id: no station is told of the change, so whoever needs the new product has to
  // ask for it with Product().
  virtual void SetProduct(ProductId product) = 0;
};

// Scene code attaches the component, while the steps can work through the interface and stay free
// of the fields behind it.
class BuildingBurgerHolder : public engine::Component, public IBuildingBurgerHolder {
  REFLECTED(BuildingBurgerHolder)
 public:
  engine::Ref<SceneParts::BuildingBurger::IBuildingBurgerProductSet> ProductSet() const override { return _productSet; }
  engine::Ref<SceneParts::BuildingBurger::IOnionsRing> OnionsRing() const override { return _onionsRing; }
  engine::Ref<SceneParts::BuildingBurger::IAddSauce> AddSauce() const override { return _addSauce; }
  engine::Ref<SceneParts::BuildingBurger::ISauceSpoon> SauceSpoon() const override { return _sauceSpoon; }
  engine::Ref<IAddSauceSpoon> AddSauceSpoon() const override { return _addSauceSpoon; }
  engine::Ref<SceneParts::BuildingBurger::ITakeProduct> TakeProduct() const override { return _takeProduct; }
  engine::Ref<engine::SceneObject> MaskotWp() const override { return _maskotWP; }
  ::BuildingBurgerSwitcher& BuildingBurgerSwitcher() override { return _switcher.value(); }
  ProductId Product() const override { return _product; }
  void SetProduct(ProductId product) override { _product = product; }

 protected:
  void OnStart() override;

 private:
  engine::Ref<SceneParts::BuildingBurger::IBuildingBurgerProductSet> _productSet;
  engine::Ref<SceneParts::BuildingBurger::IOnionsRing> _onionsRing;
  engine::Ref<SceneParts::BuildingBurger::IAddSauce> _addSauce;
  engine::Ref<SceneParts::BuildingBurger::ISauceSpoon> _sauceSpoon;
  engine::Ref<IAddSauceSpoon> _addSauceSpoon;
  engine::Ref<SceneParts::BuildingBurger::ITakeProduct> _takeProduct;
  engine::Ref<engine::SceneObject> _maskotWP;
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  engine::Injected<MainCameraController> _mainCameraController;

  // Empty until OnStart, and value() throws std::bad_optional_access if the switcher is asked for
  // earlier. The leading :: is needed because inside the class the bare name finds the method, not
  // the type.
  std::optional<::BuildingBurgerSwitcher> _switcher;
  // Stays Unknown until the first SetProduct, so a reader that comes earlier must be ready for
  // that value.
  ProductId _product = ProductId::Unknown;
};

}  // namespace Kitchen
