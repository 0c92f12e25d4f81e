/*
 * Puts clean shrimps on the plate in two steps. PreparePlacement remembers the shrimp and makes it
 * a child of the first free waypoint; PlaceProduct later jumps it to the position of that parent,
 * so it relies on the earlier call.
 */
#include "kitchen/stations/cold/shrimps/final_composition.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(FinalComposition, Component, _productsWps, _productJumpPower, _placementDuration, _placementEase)

void FinalComposition::PreparePlacement(engine::Ref<engine::SceneObject> shrimp) {
  _shrimp = shrimp;
  if (_productsWps.empty()) return engine::LogWarning("Wp is null");
  shrimp->SetParent(_productsWps.front().Get());
  // Erasing marks the place as taken: with three waypoints, the second shrimp gets the second one.
  _productsWps.erase(_productsWps.begin());
}

void FinalComposition::PlaceProduct(engine::Action<> endAnimationCallback) {
  engine::Sequence::Create()
      .Append(engine::Tween::Jump(_shrimp, _shrimp->Parent()->Position(), _productJumpPower, 1, _placementDuration))
      .Join(engine::Tween::RotateLocal(_shrimp, engine::vec3(0), _placementDuration))
      .SetEase(_placementEase)
      .OnComplete(endAnimationCallback);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
