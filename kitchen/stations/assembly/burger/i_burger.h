#pragma once

#include <string_view>
#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"

class SaucesHolder;
namespace engine {
class SceneObject;
}
namespace Kitchen {
class WpsHolder;
}

namespace Kitchen::SceneParts::BuildingBurger {

class BurgerLayer;
using SplineNodes = std::vector<engine::Ref<engine::SceneObject>>;

/// The tower of layers that the child stacks, and that is then packed and handed over.
class IBurger {
 public:
  virtual ~IBurger() = default;
  /// At the foot of the bottom bun; all that is on the burger hangs under it.
  virtual engine::SceneObject* BurgerRoot() const = 0;
  /// The layers on the tower look as they do on an open burger.
  virtual void InitOnBurgerCondition() = 0;
  /// They look as they do in a closed one. Whoever switches the burger on again calls it.
  virtual void InitFinalCondition() = 0;
  // Null for a layer that this burger doesn't have.
  virtual const WpsHolder* GetLayerWpsHolder(BurgerLayerId layerId) const = 0;
  virtual BurgerLayer* GetBurgerLayer(BurgerLayerId layerId) const = 0;
  /// Stacks the layer, and lets it drop into view.
  virtual void ShowLayerAnimation(BurgerLayerId layerId, engine::Action<> endAnimationCallback) = 0;
  /// Only takes it to the top of the tower: it doesn't count as stacked yet.
  virtual void PlaceLayerToTower(BurgerLayer* layer) = 0;
  /// Stacks a layer that somebody else has brought; those below give way at once.
  virtual void PlaceLayer(BurgerLayer* layer) = 0;
  virtual engine::Ref<BurgerLayer> GetLastCompletedBurgerLayer() const = 0;
  /// The top bun flips onto the tower. It calls back when that lands, while the layers still settle.
  virtual void CloseBurger(engine::Action<> endAnimationCallback, engine::Action<> showSauceDrops) = 0;
  virtual SplineNodes GetSauceSplineNodes(std::string_view id) const = 0;
  virtual engine::Ref<SaucesHolder> GetSauceHolder() const = 0;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
