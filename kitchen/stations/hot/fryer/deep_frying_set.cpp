/*
 * Keeps the products laid out for frying, finds them by id and takes them away.
 * DeepFryingSetHolder gets a set for a burger from a delegate and forwards calls to it; without a
 * set, lookups give null and the other calls do nothing.
 */
#include "kitchen/stations/hot/fryer/deep_frying_set.h"

#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "gameplays/drag_n_drop/drag_object.h"
#include "kitchen/stations/hot/fryer/frying_product.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Ref;

REFLECT(PickDeepFryingProduct, Component, _productId, _inputItem, _topWp)
REFLECT(DeepFryingSet, Component, _pickProducts, _dragProduct, _dragProductRoot, _fryingProduct, _deck)
REFLECT(DeepFryingSetHolder, Component)

Ref<PickDeepFryingProduct> DeepFryingSet::GetPickProduct(ProductId id) const {
  // The first match wins. If two products share an id, the second is found once DisposeProduct has
  // taken the first off the list.
  for (const auto& product : _pickProducts) {
    if (product->ProductId() == id) return product;
  }
  return nullptr;
}

void DeepFryingSet::DisposeProduct(ProductId id) {
  const Ref<PickDeepFryingProduct> product = GetPickProduct(id);
  if (!product) return;
  product->Root()->SetActive(false);
  std::erase(_pickProducts, product);
}

void DeepFryingSetHolder::Init(const LoadSetDelegate& loadSet, App::BurgerId burger) {
  // An empty delegate also drops the set of an earlier Init.
  _set = loadSet ? loadSet(burger, Owner()) : nullptr;
  Owner()->SetActive(true);
}

Ref<InputManager::IInputItem> DeepFryingSetHolder::GetProductInputItem(ProductId id) const {
  const Ref<PickDeepFryingProduct> product = GetPickProduct(id);
  return product ? product->InputItem() : nullptr;
}

Ref<PickDeepFryingProduct> DeepFryingSetHolder::GetPickProduct(ProductId id) const {
  return _set ? _set->GetPickProduct(id) : nullptr;
}

void DeepFryingSetHolder::OutAnimation() {
  constexpr float kMetres = 5, kSeconds = 5;
  // Relative, so the set glides 5 metres along x from wherever it stands.
  if (_set) engine::Tween::Move(_set->Owner(), {kMetres, 0, 0}, kSeconds).SetRelative();
}

void DeepFryingSetHolder::DisposeProduct(ProductId id) {
  if (_set) _set->DisposeProduct(id);
}

void DeepFryingSetHolder::DisposeSet() {
  // The set is only hidden, and _set keeps it until the next Init.
  if (_set) _set->Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
