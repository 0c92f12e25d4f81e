/*
 * Keeps which product lies on which spot of the grate and answers questions about them.
 * PlaceProduct fills the spots, and the queries walk them in their stored order. Placing and
 * FindWp compare the exact id, while the input and tutorial queries accept a whole kind.
 */
#include "kitchen/stations/hot/grill/grilling_set.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Ref;
using engine::SceneObject;

// _grilledProduct isn't listed: PlaceProduct sets it at run time.
REFLECT(GrillingSet::WpData, void, _productId, _wp)
REFLECT(GrillingSet, Component, _wps)

bool IsKindOf(ProductId id, ProductId kind) {
  // A plain substring test, so a new id with Bun anywhere in its name counts as a bun too, and
  // each id is of its own kind.
  return engine::EnumName(id).find(engine::EnumName(kind)) != std::string::npos;
}

bool GrillingSet::WpData::NeedToTurn() const {
  return _grilledProduct && _grilledProduct->NeedToTurn();
}

const GrillingSet::WpData* GrillingSet::FindWp(ProductId id) const {
  const auto found = std::ranges::find(_wps, id, &WpData::ProductId);
  return found != _wps.end() ? &*found : nullptr;
}

std::vector<GrillingSet::WpData> GrillingSet::TakenWps() const {
  // A copy: changing an entry of it doesn't change the set.
  std::vector<WpData> taken = _wps;
  std::erase_if(taken, [](const WpData& wp) { return !wp.GrilledProduct(); });
  return taken;
}

void GrillingSet::PlaceProduct(Ref<SimpleGrilledProduct> product, bool moveToZero) {
  const auto found = std::ranges::find(_wps, product->ProductId(), &WpData::ProductId);
  if (found == _wps.end()) {
    // The product stays where it was.
    return engine::LogError("Missing wp for grilledProduct with id ", engine::EnumName(product->ProductId()));
  }
  found->SetGrilledProduct(product);
  product->MoveToParent(&*found->Wp(), moveToZero);
}

InputManager::InputItems GrillingSet::GetProductInputItems(ProductId id) const {
  InputManager::InputItems items;
  for (const WpData& wp : TakenWps()) {
    // For Bun this collects each bun part that lies on the grate.
    if (IsKindOf(wp.ProductId(), id)) items.push_back(wp.GrilledProduct()->InputItem());
  }
  return items;
}

Ref<SceneObject> GrillingSet::GetProductTutorialItem(ProductId id) const {
  for (const WpData& wp : TakenWps()) {
    if (IsKindOf(wp.ProductId(), id)) return wp.GrilledProduct()->Root();
  }
  return nullptr;
}

std::vector<ProductId> GrillingSet::GetProductsForTurning() const {
  std::vector<ProductId> ids;
  for (const WpData& wp : _wps) {
    if (wp.NeedToTurn()) ids.push_back(wp.ProductId());
  }
  return ids;
}

std::vector<ProductId> GrillingSet::GetAllProductIds() const {
  std::vector<ProductId> ids;
  // Empty spots count here too, unlike in TakenWps.
  for (const WpData& wp : _wps) ids.push_back(wp.ProductId());
  return ids;
}

}  // namespace Kitchen::SceneParts::HotProcessing
