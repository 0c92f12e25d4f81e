/*
 * Holds the parts of one burger's set and the component through which the assembly uses them.
 * BuildingBurgerSet contains its products, burger and sauces by value and gives out refs to them.
 * BuildingBurgerProductSet points to one loaded set, forwards to it, and gives null refs while
 * there is none. It also keeps its own list of unused products, so picking one shortens that list
 * and leaves the set whole.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/assembly/burger/burger.h"
#include "kitchen/stations/assembly/set/i_building_burger_product_set.h"

namespace Kitchen::SceneParts::BuildingBurger {

class Products : public engine::Tracked, public IProducts {
  REFLECTED_RECORD(Products)
  Product* GetProduct(ProductId productId) const override;
  ProductItems GetProductsInputItems() const override;
  void PrepareForUniversal(const GetBurgerLayerDelegate& getBurgerLayerDelegate) override;

 private:
  // Its order is the order in which the input items are handed out.
  std::vector<engine::Ref<Product>> _products;
};

// Pairs a product id with the painting object for that sauce; Sauces searches a list of these by
// id.
struct PaintingSauce {
  REFLECTED_RECORD(PaintingSauce)
  Kitchen::ProductId ProductId() const { return _productId; }
  Gameplays::Painting::PaintingObject* PaintingObject() const { return _paintingObject.Get(); }

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<Gameplays::Painting::PaintingObject> _paintingObject;
};

class Sauces : public engine::Tracked, public ISauces {
  REFLECTED_RECORD(Sauces)
  Gameplays::Painting::PaintingObject* GetPaintingObject(ProductId productId) const override;

 private:
  std::vector<PaintingSauce> _paintingSauces;
};

/// All that one burger has at the assembly: the root of "[BuildingBurgerSet]" and its name.
class BuildingBurgerSet : public engine::Component {
  REFLECTED(BuildingBurgerSet)
 public:
  // The refs from these three getters point at members of this component, so what they refer to
  // goes when the component goes.
  engine::Ref<IProducts> Products() { return &_products; }
  engine::Ref<IBurger> Burger() { return &_burger; }
  engine::Ref<ISauces> Sauces() { return &_sauces; }
  engine::SceneObject* StartMascotWp() const { return _startMascotWp.Get(); }
  engine::SceneObject* EndMascotWp() const { return _endMascotWp.Get(); }
  engine::SceneObject* UniversalMascotWp() const { return _universalMascotWp.Get(); }

  // Built anew on each call, so erasing from the result does not touch _products.
  ProductItems GetProductsInputItems() const { return _products.GetProductsInputItems(); }
  // Only switches the object off. Nothing is freed, so the set's parts can still be reached.
  void Dispose() { Owner()->SetActive(false); }

 private:
  BuildingBurger::Products _products;
  BuildingBurger::Burger _burger;
  BuildingBurger::Sauces _sauces;
  engine::Ref<engine::SceneObject> _startMascotWp, _endMascotWp, _universalMascotWp;
};

class BuildingBurgerProductSet : public engine::Component, public IBuildingBurgerProductSet {
  REFLECTED(BuildingBurgerProductSet)
 public:
  engine::Ref<IProducts> Products() const override { return _set ? _set->Products() : nullptr; }
  engine::Ref<IBurger> Burger() const override { return _set ? _set->Burger() : nullptr; }
  engine::Ref<ISauces> Sauces() const override { return _set ? _set->Sauces() : nullptr; }
  engine::Ref<Product> PickedProduct() const override { return _pickedProduct; }
  // Callers get the live list: a pick made while someone loops over it would invalidate their
  // iterators.
  ProductItems& GetProductsInputItems() override { return _items; }
  TutorialItems GetProductTutorialItems() const override;
  std::optional<Gameplays::MaskotTutorialLayerSettings> GetMaskotSettings() const override;
  void Init(const LoadSet& loadSet, App::BurgerId burgerId) override;
  void PickProduct(engine::Ref<Product> product) override;
  void Dispose() override;

  // Ask for these waypoints only after Init has loaded a set: they go straight through _set,
  // without the null answer of the getters above.
  engine::SceneObject* StartMascotWp() const { return _set->StartMascotWp(); }
  engine::SceneObject* EndMascotWp() const { return _set->EndMascotWp(); }
  engine::SceneObject* UniversalMascotWp() const { return _set->UniversalMascotWp(); }

 private:
  engine::Ref<BuildingBurgerSet> _set;
  // Filled by Init with the products of the set, then only what PickProduct and users of the
  // reference leave in it.
  ProductItems _items;
  // The product last taken out by PickProduct; null before the first pick.
  engine::Ref<Product> _pickedProduct;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
