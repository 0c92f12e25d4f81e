#pragma once

#include <memory>

#include "app/product_id.h"
#include "kitchen/core/products/universal_product.h"
#include "kitchen/core/props/float_handlers.h"
#include "kitchen/core/recipes/step_params.h"
#include "kitchen/stations/hot/breading/props/loose_mixing.h"
#include "kitchen/stations/hot/breading/props/spice_mill.h"
#include "kitchen/stations/hot/breading/set/breading_set_plate_target.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set {

/// One plate, with what goes into it and the ways of the tools that work in it.
class BreadingSetPlate : public engine::Component {
  REFLECTED(BreadingSetPlate)
 public:
  ENUM_IN_CLASS(PlateLayerID, None = 0, Add = 1, Mixing = 2)

  struct ProductsHolder {
    REFLECTED_RECORD(ProductsHolder)
    template <class T>
    std::vector<T*> GetElements() const {
      return _product->GetElements<T>();
    }
    bool operator==(ProductId product) const { return _productId == product; }

   private:
    ProductId _productId{};
    engine::Ref<UniversalProduct> _product;
  };

  /// What is seen of an ingredient while it is poured in (Add) or stirred (Mixing).
  struct PlateLayer {
    REFLECTED_RECORD(PlateLayer)
    void SwitchState(bool state) const;
    void HandleProgress(float progress) const;
    bool operator==(ProductId product) const { return _productId == product; }
    bool operator==(PlateLayerID id) const { return _plateLayerID == id; }

   private:
    ProductId _productId{};
    PlateLayerID _plateLayerID = PlateLayerID::None;
    std::vector<std::unique_ptr<AbstractFloatHandler>> _floatHandlers;
  };

  BreadingPlate ID() const { return _id; }
  engine::Ref<engine::SceneObject> PlateBottomWp() const { return _plateBottomWP; }
  engine::Ref<InputManager::BaseInputItem> PickButton() const { return _pickButton; }
  engine::Ref<DragProducts::BreadingSetPlateTarget> DropTarget() const { return _dropTarget; }
  const ::SpiceMillAnimationSettings& SpiceMillAnimationSettings() const { return _spiceMillAnimationSettings; }
  const Loose::Mixing::LooseMixingWhiskSettings& MixingWhiskSettings() const { return _mixingWhiskSettings; }
  const std::vector<engine::Ref<engine::SceneObject>>& ProductsForStartAnimation() const {
    return _productsForStartAnimation;
  }

  /// Null when it has no such layer.
  const PlateLayer* GetLayer(ProductId product, PlateLayerID id) const;
  /// The interaction elements of that class, of all its products with this id.
  template <class T>
  std::vector<T*> GetProduct(ProductId product) const {
    std::vector<T*> all;
    for (const ProductsHolder& holder : _productsHolder) {
      if (holder == product) std::ranges::copy(holder.GetElements<T>(), std::back_inserter(all));
    }
    return all;
  }

  /// Slides the dish to its place.
  engine::Tween ShowPlateVisual(float delay, engine::Action<> onComplete);
  void DisableProducts();
  void Dispose() { Owner()->SetActive(false); }

 private:
  BreadingPlate _id = BreadingPlate::None;
  engine::Ref<engine::SceneObject> _plateVisual;
  engine::Ref<engine::SceneObject> _plateBottomWP;
  engine::Ref<InputManager::BaseInputItem> _pickButton;
  engine::Ref<DragProducts::BreadingSetPlateTarget> _dropTarget;
  ::SpiceMillAnimationSettings _spiceMillAnimationSettings;
  Loose::Mixing::LooseMixingWhiskSettings _mixingWhiskSettings;
  std::vector<engine::Ref<engine::SceneObject>> _productsForStartAnimation;  // they fly to their parents' origins
  std::vector<ProductsHolder> _productsHolder;
  std::vector<PlateLayer> _layers;
};

inline bool operator==(const engine::Ref<BreadingSetPlate>& plate, BreadingPlate id) {
  return plate && plate->ID() == id;
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Set
