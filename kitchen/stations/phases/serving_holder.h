/*
 * Gives the last steps of an order one object for packing, picking and handing over. The four
 * stations are fixed references behind plain getters. The picked product is the shared state: one
 * step stores it with PickProduct and later steps read it through ProductId.
 */
#pragma once

#include "app/product_id.h"
#include "engine/objects/component.h"

namespace Kitchen::SceneParts::Serving {
class IIssuingOrder;
class IPacking;
class IPackingAnimation;
class IPicking;
}  // namespace Kitchen::SceneParts::Serving

namespace Kitchen {

/// The serving counter, for the steps that pack the order and hand it over.
class IServingHolder {
 public:
  virtual ~IServingHolder() = default;
  virtual engine::Ref<SceneParts::Serving::IPacking> Packing() const = 0;
  virtual engine::Ref<SceneParts::Serving::IPicking> Picking() const = 0;
  virtual engine::Ref<SceneParts::Serving::IPackingAnimation> PackingAnimation() const = 0;
  virtual engine::Ref<SceneParts::Serving::IIssuingOrder> IssuingOrder() const = 0;
  /// The extra that the child has picked to go with the burger.
  virtual Kitchen::ProductId ProductId() const = 0;
  // Stores the id and nothing more; a second pick replaces the first, and the stations are not
  // told.
  virtual void PickProduct(Kitchen::ProductId product) = 0;
};

class ServingHolder : public engine::Component, public IServingHolder {
  REFLECTED(ServingHolder)
 public:
  engine::Ref<SceneParts::Serving::IPacking> Packing() const override { return _packing; }
  engine::Ref<SceneParts::Serving::IPicking> Picking() const override { return _picking; }
  engine::Ref<SceneParts::Serving::IPackingAnimation> PackingAnimation() const override { return _packingAnimation; }
  engine::Ref<SceneParts::Serving::IIssuingOrder> IssuingOrder() const override { return _issuingOrder; }
  // The return type needs its Kitchen:: prefix, because the method of the same name hides the type
  // inside the class.
  Kitchen::ProductId ProductId() const override { return _productId; }
  void PickProduct(Kitchen::ProductId product) override { _productId = product; }

 private:
  engine::Ref<SceneParts::Serving::IPacking> _packing;
  engine::Ref<SceneParts::Serving::IPicking> _picking;
  engine::Ref<SceneParts::Serving::IPackingAnimation> _packingAnimation;
  engine::Ref<SceneParts::Serving::IIssuingOrder> _issuingOrder;

  // Unknown as long as nothing has been picked, so a reader has to allow for an order without an
  // extra.
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
};

}  // namespace Kitchen
