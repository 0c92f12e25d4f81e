#pragma once

#include <functional>

#include "engine/core/math.h"
#include "kitchen/stations/hot/sauce/i_add_products_container.h"

namespace Kitchen {
class UniversalProduct;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class IGratedProductHandler;
class SaucePuddle;

/// The bowl in which a cold sauce is mixed.
class ISaucePlate : public IAddProductsContainer {
 public:
  virtual engine::Ref<IGratedProductHandler> GratedHandler() const = 0;
  /// Shows it, empty and clean.
  virtual void Prepare() = 0;
  /// An unseen lid, which keeps in what the whisk flings about.
  virtual void ChangeCapState(bool state) = 0;
  /// One that wasn't used yet, in the colour of that sauce; when none is left, the oldest.
  virtual engine::Ref<SaucePuddle> PrepareNextPuddle(ProductId sauce) = 0;
  using IAddProductsContainer::AddProduct;
  /// A single piece; it takes on neither sauce nor spice.
  virtual void AddProduct(engine::Ref<UniversalProduct> product) = 0;

  // The two liquids. Each is given its level, from 0 to 1; that of the sauce also says how far it coats the food.
  virtual void InitBrineLayer(std::function<float()> level) = 0;
  virtual void InitSauceLayer(std::function<float()> level) = 0;
  virtual void ShowBrineLayer() = 0;
  virtual void ShowSauceLayer() = 0;
  virtual void UpdateBrineLayer() = 0;
  virtual void UpdateSauceLayer() = 0;
  /// The whisk, at that place of the world, rubs down what it passes. `share` is how much of the stirring this was.
  virtual void Grind(const engine::vec3& whisk, float share) = 0;

  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
