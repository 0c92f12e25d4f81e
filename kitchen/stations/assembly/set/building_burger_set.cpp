/*
 * Lays out the ordered burger's set and keeps track of the products still to be used. Init loads
 * the set and copies its products into _items, PickProduct takes them out one by one, and the
 * tutorial items and mascot settings are drawn from what is left. The lookups by product id answer
 * with null when nothing matches.
 */
#include "kitchen/stations/assembly/set/building_burger_set.h"

#include "app/helpers/list_extensions.h"
#include "engine/tween/tween.h"
#include "gameplays/input/base_input_item.h"
#include "gameplays/painting/painting_object.h"
#include "kitchen/stations/assembly/set/product.h"

namespace Kitchen::SceneParts::BuildingBurger {

REFLECT(Products, void, _products)
REFLECT(PaintingSauce, void, _productId, _paintingObject)
REFLECT(Sauces, void, _paintingSauces)
REFLECT(BuildingBurgerSet, Component, _products, _burger, _sauces, _startMascotWp, _endMascotWp, _universalMascotWp)
REFLECT(BuildingBurgerProductSet, Component)

Product* Products::GetProduct(ProductId productId) const {
  // Searches in list order, so the first of two products with the same id wins.
  for (const auto& product : _products) {
    if (product->ProductId() == productId) return product.Get();
  }
  return nullptr;
}

ProductItems Products::GetProductsInputItems() const {
  ProductItems items;
  for (const auto& product : _products) items.emplace_back(product, product->InputItem());
  return items;
}

void Products::PrepareForUniversal(const GetBurgerLayerDelegate& getBurgerLayerDelegate) {
  if (!getBurgerLayerDelegate) return;
  // The delegate may return null for a product without a layer; PrepareLayerForDrag ignores it.
  for (const auto& product : _products) product->PrepareLayerForDrag(getBurgerLayerDelegate(product->BurgerLayerId()));
}

Gameplays::Painting::PaintingObject* Sauces::GetPaintingObject(ProductId productId) const {
  const auto found = std::ranges::find(_paintingSauces, productId, &PaintingSauce::ProductId);
  return found != _paintingSauces.end() ? found->PaintingObject() : nullptr;
}

IBuildingBurgerProductSet::TutorialItems BuildingBurgerProductSet::GetProductTutorialItems() const {
  TutorialItems items;
  for (const auto& [product, item] : _items) items.emplace_back(product, product->Root());
  return items;
}

std::optional<Gameplays::MaskotTutorialLayerSettings> BuildingBurgerProductSet::GetMaskotSettings() const {
  // A random pick needs at least one item, so a used-up list has to be ruled out first.
  if (_items.empty()) return std::nullopt;
  return App::ListExtensions::GetRandomItem(_items).first->MaskotTutorialLayerSettings();
}

void BuildingBurgerProductSet::Init(const LoadSet& loadSet, App::BurgerId burgerId) {
  // The set is loaded under this component's own object, so switching that object on or off shows
  // or hides the set with it.
  if (loadSet) _set = loadSet(burgerId, Owner());
  Owner()->SetActive(true);
  if (!_set) return;
  // Left to the tween system with a zero delay. Burger() is asked for when the call fires, not
  // captured now.
  engine::Tween::Call(0, {this, [this] { Burger()->InitOnBurgerCondition(); }}).SetClock(engine::TweenClock::Real);
  _items = _set->GetProductsInputItems();
}

void BuildingBurgerProductSet::PickProduct(engine::Ref<Product> product) {
  // With A and B left, picking A leaves B and remembers A; picking A again erases nothing, so
  // _pickedProduct stays as it was.
  if (std::erase_if(_items, [&](const auto& item) { return item.first == product; }) > 0) _pickedProduct = product;
}

void BuildingBurgerProductSet::Dispose() {
  if (_set) _set->Dispose();
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::BuildingBurger
