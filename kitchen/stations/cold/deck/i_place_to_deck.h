#pragma once

#include "app/product_id.h"
#include "engine/objects/scene_object.h"

namespace Kitchen {
class ProductView;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// A hand brings a washed product and lays it on the board.
class IPlaceToDeck {
 public:
  virtual ~IPlaceToDeck() = default;
  /// Where the caller makes the product, and where it lies in the end.
  virtual engine::Ref<engine::SceneObject> ProductParent() const = 0;
  /// The product needs a BasicGrabbableElement under the key "Grab" of its components holder.
  virtual void Init(ProductId productId, engine::Ref<ProductView> productView,
                    engine::Ref<engine::SceneObject> placingWp) = 0;
  virtual void Animation(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
