#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Kitchen::SceneParts::HotProcessing {

/// The spots on the grate for one burger, each for one product.
class GrillingSet : public engine::Component {
  REFLECTED(GrillingSet)
 public:
  struct WpData {
    REFLECTED_RECORD(WpData)
    Kitchen::ProductId ProductId() const { return _productId; }
    engine::Ref<engine::SceneObject> Wp() const { return _wp; }
    /// None while the spot is empty.
    engine::Ref<SimpleGrilledProduct> GrilledProduct() const { return _grilledProduct; }
    void SetGrilledProduct(engine::Ref<SimpleGrilledProduct> product) { _grilledProduct = product; }
    bool NeedToTurn() const;

   private:
    Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
    engine::Ref<engine::SceneObject> _wp;
    engine::Ref<SimpleGrilledProduct> _grilledProduct;
  };

  const std::vector<WpData>& Wps() const { return _wps; }
  /// The first spot for it, or null.
  const WpData* FindWp(ProductId id) const;
  /// Those on which something lies.
  std::vector<WpData> TakenWps() const;

  void PlaceProduct(engine::Ref<SimpleGrilledProduct> product, bool moveToZero);
  InputManager::InputItems GetProductInputItems(ProductId id) const;
  engine::Ref<engine::SceneObject> GetProductTutorialItem(ProductId id) const;
  std::vector<ProductId> GetProductsForTurning() const;
  std::vector<ProductId> GetAllProductIds() const;

 private:
  std::vector<WpData> _wps;
};

/// Whether it is named after that kind: BunTop is a Bun, MeatballFirst a Meatball.
bool IsKindOf(ProductId id, ProductId kind);

}  // namespace Kitchen::SceneParts::HotProcessing
