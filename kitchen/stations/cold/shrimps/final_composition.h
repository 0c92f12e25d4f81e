#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/ease.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// The plate of clean shrimps.
class IFinalComposition {
 public:
  virtual ~IFinalComposition() = default;
  /// Gives the shrimp the next free place, without moving it yet.
  virtual void PreparePlacement(engine::Ref<engine::SceneObject> shrimp) = 0;
  /// It hops there.
  virtual void PlaceProduct(engine::Action<> endAnimationCallback) = 0;
};

class FinalComposition : public engine::Component, public IFinalComposition {
  REFLECTED(FinalComposition)
 public:
  void PreparePlacement(engine::Ref<engine::SceneObject> shrimp) override;
  void PlaceProduct(engine::Action<> endAnimationCallback) override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _productsWps;  // those that are still free
  float _productJumpPower = 0.2f;                              // metres
  float _placementDuration = 1;                                // seconds
  engine::Ease _placementEase = engine::Ease::InOutSine;

  engine::Ref<engine::SceneObject> _shrimp;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
