/*
 * Keeps the ingredients of one sauce, which of them are still offered and how far they have gone
 * into the bowl. SauceHub forwards to the set it was last given, and giving it one starts that set
 * afresh through Init. Picking takes a product off the offers only: lookups by id go through the
 * full list, so a picked product can still be found or hidden.
 */
#include "kitchen/stations/hot/sauce/sauce_hub.h"

#include <stdexcept>

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Ref;

REFLECT(Product, Component, _productId, _inputItem, _contentRoot, _willRaiseBrineLevel, _universalComponentsHolder)
REFLECT(SauceProductSet, Component, _products)
REFLECT(SauceHub, Component, _setRootCold)

void Product::SetParent(engine::SceneObject* parent, bool resetLocalPosition) {
  Owner()->SetParent(parent);
  if (resetLocalPosition) Owner()->SetLocalPosition(engine::vec3(0));
}

Pose Product::GetContentPose() const {
  return {_contentRoot->Position(), _contentRoot->Rotation()};
}

void Product::SetContentState(bool state) {
  // A product without a content root is left as it is.
  if (_contentRoot) _contentRoot->SetActive(state);
}

void SauceProductSet::Init() {
  _remainingProducts = _products;
  _completionLevelsProductDictionary.clear();
  for (auto product = _products.begin(); product != _products.end(); ++product) {
    // The same product may stand in the list twice and counts once; only two different products
    // with one id reach the throw below.
    const bool listedBefore = std::find(_products.begin(), product, *product) != product;
    if (listedBefore || !(*product)->WillRaiseBrineLevel()) continue;
    const ProductId id = (*product)->ProductId();
    // Each level starts at 0 so that it weighs on the mean before its product is added: with two
    // such products, one of them fully in, GetBrineLevel gives (1 + 0) / 2 = 0.5.
    if (!_completionLevelsProductDictionary.emplace(id, 0).second) {
      throw std::runtime_error(DebugName() + " has " + engine::EnumName(id) + " twice");
    }
  }
}

Ref<Product> SauceProductSet::Find(ProductId id) const {
  const auto found = std::ranges::find_if(_products, [id](const auto& product) { return product->ProductId() == id; });
  return found != _products.end() ? *found : nullptr;
}

engine::vec3 SauceProductSet::GetProductPosition(ProductId id) const {
  if (const Ref<Product> product = Find(id)) return product->Owner()->Position();
  throw std::runtime_error("There is no " + engine::EnumName(id) + " in the active SauceSet");
}

float SauceProductSet::GetBrineLevel() const {
  // Without this an empty set would divide 0 by 0 and give NaN.
  if (_completionLevelsProductDictionary.empty()) return 0;
  float sum = 0;
  for (const auto& [id, level] : _completionLevelsProductDictionary) sum += level;
  return sum / static_cast<float>(_completionLevelsProductDictionary.size());
}

void SauceProductSet::ChangeProductState(ProductId id, bool state) {
  if (const Ref<Product> product = Find(id)) product->Owner()->SetActive(state);
}

ProductsInputItems SauceProductSet::GetProductsInputItems() const {
  ProductsInputItems items;
  for (const auto& product : _remainingProducts) items.emplace_back(product, product->InputItem());
  return items;
}

void SauceProductSet::CompleteProduct(ProductId id) {
  App::ListExtensions::RemoveFirst(_remainingProducts,
                                   [id](const auto& product) { return product->ProductId() == id; });
}

void SauceHub::SetSauceSet(Ref<SauceProductSet> set) {
  _sauceSet = set;
  // A null set is accepted and the hub is still switched on; it then has an empty list of offers.
  if (set) set->Init();
  Owner()->SetActive(true);
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
