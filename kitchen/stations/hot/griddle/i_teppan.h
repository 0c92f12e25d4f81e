#pragma once

#include <vector>

#include "engine/core/lifetime.h"

namespace Kitchen {
class UniversalProduct;
}

namespace Kitchen::SceneParts::HotProcessing {

class IButterPainting;
class IDropProduct;
class IEggPut;
class IMixing;
class ITeppanBody;
class ITeppanMeatBallsPress;
class ITeppanMeatBallsTake;

/// The griddle, a flat plate that is laid over one half of the grill, with all that works on it.
class ITeppan {
 public:
  virtual ~ITeppan() = default;
  virtual engine::Ref<ITeppanBody> TeppanBody() const = 0;
  virtual engine::Ref<IDropProduct> DropProduct() const = 0;
  virtual engine::Ref<IButterPainting> ButterPainting() const = 0;
  virtual engine::Ref<IMixing> Mixing() const = 0;
  virtual engine::Ref<IEggPut> EggPut() const = 0;
  virtual engine::Ref<ITeppanMeatBallsPress> MeatBallsPress() const = 0;
  virtual engine::Ref<ITeppanMeatBallsTake> MeatBallsTake() const = 0;

  /// What has been dropped on it, to be stirred.
  virtual std::vector<engine::Ref<UniversalProduct>>& ProductsInTeppan() = 0;
  virtual void AddProduct(engine::Ref<UniversalProduct> product) = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing
