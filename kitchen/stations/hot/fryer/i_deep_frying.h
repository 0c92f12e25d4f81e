#pragma once

#include "engine/core/lifetime.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

class IAddingOil;
class IDeepFryer;
class IDeepFryingSetHolder;
class IFryingProductHolder;
class IPlaceProduct;
class ITransferToPlate;

/// The deep-frying station: the fryer, its oil, and the way of the food into the basket and out on the plate.
class IDeepFrying {
 public:
  virtual ~IDeepFrying() = default;
  virtual engine::Ref<IDeepFryer> DeepFryer() const = 0;
  virtual engine::Ref<IDeepFryingSetHolder> ProductsSetHolder() const = 0;
  virtual engine::Ref<IFryingProductHolder> FryingProductHolder() const = 0;
  virtual engine::Ref<IAddingOil> AddingOil() const = 0;
  virtual engine::Ref<IPlaceProduct> PlaceProduct() const = 0;
  virtual engine::Ref<ITransferToPlate> TransferToPlate() const = 0;

  /// Shows the fryer; before anything else.
  virtual void Init() = 0;
  /// Hides the whole station.
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
