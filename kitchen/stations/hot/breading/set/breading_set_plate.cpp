/*
 * Looks up what a plate shows for an ingredient and slides its dish into place. A caller asks
 * GetLayer for the layer of a product and a stage, then switches it on and feeds it progress,
 * which the layer hands on to its float handlers.
 */
#include "kitchen/stations/hot/breading/set/breading_set_plate.h"

#include "engine/data/codecs.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {

REFLECT(BreadingSetPlate::ProductsHolder, void, _productId, _product)
REFLECT(BreadingSetPlate::PlateLayer, void, _productId, _plateLayerID, _floatHandlers)
REFLECT(BreadingSetPlate, Component, _id, _plateVisual, _plateBottomWP, _pickButton, _dropTarget,
        _spiceMillAnimationSettings, _mixingWhiskSettings, _productsForStartAnimation, _productsHolder, _layers)

void BreadingSetPlate::PlateLayer::SwitchState(bool state) const {
  for (const auto& handler : _floatHandlers) handler->SwithcState(state);
}

void BreadingSetPlate::PlateLayer::HandleProgress(float progress) const {
  for (const auto& handler : _floatHandlers) handler->Handle(progress);
}

// Both the product and the stage must match, and the first such layer wins. The pointer leads into
// _layers, so it holds as long as that vector is left unchanged.
const BreadingSetPlate::PlateLayer* BreadingSetPlate::GetLayer(ProductId product, PlateLayerID id) const {
  const auto found = std::ranges::find_if(_layers, [&](const PlateLayer& one) { return one == product && one == id; });
  return found != _layers.end() ? &*found : nullptr;
}

// The target is the local origin, so the parent of the dish marks where it comes to rest.
engine::Tween BreadingSetPlate::ShowPlateVisual(float delay, engine::Action<> onComplete) {
  return engine::Tween::MoveLocal(_plateVisual, engine::vec3(0), 0.5f)
      .SetDelay(delay)
      .OnComplete(std::move(onComplete));
}

void BreadingSetPlate::DisableProducts() {
  for (const auto& product : _productsForStartAnimation) product->SetActive(false);
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
