#pragma once

#include <functional>
#include <vector>

#include "engine/core/math.h"
#include "kitchen/stations/hot/sauce/i_add_products_container.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

/// The pan in which a hot sauce is fried and stirred. Every progress runs from 0 to 1.
class ISauceFryingPan : public IAddProductsContainer {
 public:
  /// Food that goes over the lip.
  struct PouredPiece {
    engine::Ref<engine::SceneObject> piece;
    size_t number = 0;   // in the order in which food was added
    engine::vec3 place;  // where it swam in the upright pan: from the middle of the sauce
    engine::quat turn;
  };

  /// The pan with all that is in it.
  virtual engine::Ref<engine::SceneObject> VisualRoot() const = 0;
  /// By which it is carried and tipped.
  virtual engine::Ref<engine::SceneObject> PourOutWp() const = 0;
  virtual engine::Ref<engine::SceneObject> SpatulaStartWp() const = 0;
  virtual engine::Ref<engine::SceneObject> SpatulaWp() const = 0;
  virtual engine::Ref<engine::SceneObject> ButterSlideWp() const = 0;
  /// What turns as the child stirs: the food, then the sauce.
  virtual std::vector<engine::Ref<engine::SceneObject>> RotationTransforms() const = 0;

  virtual void Prepare() = 0;
  /// Both throw for a liquid that the pan doesn't know.
  virtual void InitLiquid(ProductId productId) = 0;
  virtual void ProcessLiquid(ProductId productId, float progress) = 0;
  /// The food browns, and the spice on it has melted by half way.
  virtual void UpdateFryingTexture(float progress) = 0;
  virtual void InitSauceLayer(std::function<float()> calculateSauceLayer) = 0;
  virtual void ShowSauceLayer() = 0;
  /// The food sinks into the sauce.
  virtual void DrownContent(float progress) = 0;
  virtual void UpdateSauceLayer() = 0;
  /// Whether the food falls and collides, or moves with the pan.
  virtual void ChangePhysicsState(bool state) = 0;
  virtual void SwitchSmokeFx(bool state) = 0;
  /// What is in the tipped pan runs to its lip. Returns the food that leaves it now.
  virtual std::vector<PouredPiece> Drain(float tilt, float poured) = 0;
  /// It is put away.
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
