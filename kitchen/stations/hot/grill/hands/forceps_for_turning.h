#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Kitchen {
class ForcepsToolView;
}

namespace Kitchen::SceneParts::HotProcessing {

/// The forceps that turn food over on the grate. Their clip plays when they are switched on.
class ForcepsForTurning : public engine::Component, public IForcepsForTurning {
  REFLECTED(ForcepsForTurning)
 public:
  static constexpr const char* ForcepsWpName = "ForcepsWp";

  void TurnProduct(engine::Ref<SimpleGrilledProduct> product, engine::Action<> endCallback) override;

  // The clip's events.
  void Squeeze();
  void Unsqueeze();
  void EndAnimation();

 private:
  engine::Ref<engine::SceneObject> _productWp;  // the clip lifts and flips it; the product rides on it
  engine::Ref<ForcepsToolView> _forcepsTool;

  engine::Ref<engine::SceneObject> _cachedParent;
  engine::Ref<SimpleGrilledProduct> _currentProduct;
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::HotProcessing
