#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Kitchen::SceneParts::HotProcessing {

/// Where each product of one burger goes when it leaves the grill.
class CookedProductsSet : public engine::Component {
  REFLECTED(CookedProductsSet)
 public:
  struct WpData {
    REFLECTED_RECORD(WpData)
    ProductId _productId = ProductId::Unknown;
    engine::Ref<engine::SceneObject> _wp;
  };

  /// None for a product that has no place.
  engine::Ref<engine::SceneObject> GetWp(ProductId id) const;

 private:
  std::vector<WpData> _wps;
};

class CookedProducts : public engine::Component, public ICookedProducts {
  REFLECTED(CookedProducts)
 public:
  void LoadGrillingSet(const LoadCookedProductsSetDelegate& load, App::BurgerId burger) override;
  engine::Ref<engine::SceneObject> GetWpForProduct(ProductId id) const override {
    return _set ? _set->GetWp(id) : nullptr;
  }
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<CookedProductsSet> _set;
};

}  // namespace Kitchen::SceneParts::HotProcessing
