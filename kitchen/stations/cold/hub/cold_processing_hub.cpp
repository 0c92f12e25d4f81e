/*
 * Keeps the list of products still to prepare beside the loaded set that shows them, and answers
 * its callers from both. Init has to come first: it loads the set and strips the list of whatever
 * the set can't offer. PickProduct then shrinks list and set together, so the number of roots in
 * the set, which chooses the waypoints and the maskot settings, follows what is left on the table.
 */
#include "kitchen/stations/cold/hub/cold_processing_hub.h"

#include <algorithm>

#include "app/helpers/list_extensions.h"
#include "app/helpers/transform_extensions.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "sound/players/deck_players.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Ref;
using engine::SceneObject;

REFLECT(ColdProcessingHub, Component, _productsRoot, _oneProductWp, _twoProductsWps, _threeProductsWps, _oneSettings,
        _twoSettings, _threeSettings, _coldSFXPlayer, _sfxHandler)

std::optional<Gameplays::MaskotTutorialLayerSettings> ColdProcessingHub::GetMaskotSettings() const {
  if (!_productsSet) return std::nullopt;
  // Counts the products not yet picked in the set, whether or not they are in `_hubProducts`. None
  // or more than three left fall through to the set's own answer, which is empty when it has no
  // products.
  switch (_productsSet->GetProductRoots().size()) {
    case 1:
      return _oneSettings;
    case 2:
      return App::ListExtensions::GetRandomItem(_twoSettings);
    case 3:
      return App::ListExtensions::GetRandomItem(_threeSettings);
    default:
      return _productsSet->GetMaskotSettings();
  }
}

void ColdProcessingHub::Init(const LoadProductsSetDelegate& loadProductsSetDelegate, App::BurgerId burgerId,
                             std::vector<ProductId> hubProducts, bool isCenteringNeeded) {
  _hubProducts = std::move(hubProducts);
  if (!_productsSet) _productsSet = loadProductsSetDelegate(burgerId, _productsRoot.Get());
  // Needs the set, so it follows the loading. Each id is asked for alone, and an empty answer
  // means that the set has no unpicked product with it: of {A, B, C} with B already picked, {A, C}
  // stay.
  std::erase_if(_hubProducts, [&](ProductId id) { return _productsSet->GetProductsInputItems({id}).empty(); });
  // With the limit at 4, one to three products are centred; four or more keep the places they have
  // in the set.
  if (isCenteringNeeded && !_hubProducts.empty() && _hubProducts.size() < NonCenteringMinProductsCount) {
    СenteringProducts();
  }
}

void ColdProcessingHub::СenteringProducts() {
  const std::vector<Ref<SceneObject>> roots = _productsSet->GetProductRoots();
  // The set may still hold a product that the list lacks. Then nothing is moved, as the roots
  // carry no sign of which of them is listed.
  if (roots.size() != _hubProducts.size()) {
    // "the numbers of products differ"
    return engine::LogWarning("ColdProcessingHub: Несовпадение количества продуктов");
  }
  // The last branch stands for three: Init, the only caller, lets just one to three ids through,
  // and the check above ties the roots to that number.
  const std::vector<Ref<SceneObject>> places = roots.size() == 1   ? std::vector{_oneProductWp}
                                               : roots.size() == 2 ? _twoProductsWps
                                                                   : _threeProductsWps;
  if (places.size() < roots.size()) {
    // "there are too few waypoints for the products"
    return engine::LogWarning("ColdProcessingHub: Недостаточно wp для размещения продуктов");
  }
  // Roots and waypoints are paired by index, in the order of the set and not that of
  // `_hubProducts`.
  for (std::size_t i = 0; i < roots.size(); ++i) {
    App::TransformExtensions::CopyPose(*roots[i], *places[i]);
  }
}

void ColdProcessingHub::PlayStartAnimation(ProductId productForStartAnim) {
  _productsSet->Init(productForStartAnim);
  _productsSet->PlayStartAnimation();
}

Kitchen::ColdProcessingHub::ProductsInputItems ColdProcessingHub::GetProductsInputItems() const {
  if (!_productsSet) return {};
  return _productsSet->GetProductsInputItems(_hubProducts);
}

void ColdProcessingHub::PickProduct(Ref<Kitchen::ColdProcessingHub::Product> product) {
  const auto listed = std::ranges::find(_hubProducts, product->ProductId());
  // A product that is not listed, such as one picked before, is ignored without a sound or a
  // change to the set.
  if (listed == _hubProducts.end()) return;
  _coldSFXPlayer->SelectProduct(*listed);
  _sfxHandler->PlaySFX(Sound::ColdHubSFXPlayer::Pick);
  _productsSet->CompleteProduct(product);
  // Erased last, because `listed` is still read for the sound above and erasing makes the iterator
  // invalid.
  _hubProducts.erase(listed);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
