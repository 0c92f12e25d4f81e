/*
 * Finds where a cooked product goes, in a set of places loaded for the burger.
 */
#include "kitchen/stations/hot/grill/cooked_products.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Ref;
using engine::SceneObject;

REFLECT(CookedProductsSet::WpData, void, _productId, _wp)
REFLECT(CookedProductsSet, Component, _wps)
REFLECT(CookedProducts, Component)

Ref<SceneObject> CookedProductsSet::GetWp(ProductId id) const {
  // If a product is listed twice, the first entry counts.
  const auto found = std::ranges::find(_wps, id, &WpData::_productId);
  return found != _wps.end() ? found->_wp : nullptr;
}

void CookedProducts::LoadGrillingSet(const LoadCookedProductsSetDelegate& load, App::BurgerId burger) {
  // Without a loader the set is empty, and GetWpForProduct then returns null for every product.
  _set = load ? load(burger, Owner()) : nullptr;
  Owner()->SetActive(true);
}

}  // namespace Kitchen::SceneParts::HotProcessing
