#pragma once

#include "app/product_id.h"
#include "engine/core/lifetime.h"

class SauceSwitcher;
namespace engine {
class SceneObject;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class AddProductPlate;
class AddProductPlateAnimation;
class BrineAnimation;
class GrabbableWhisk;
class GrabbableWhiskAnimation;
class IGrate;
class ISauceFryingPan;
class ISauceHub;
class ISaucePlate;
class ISauceTube;
class PouringBrine;
class Product;
class Saltcellar;
class SaltingAnimation;
class SauceInstrument;
class Stove;
class WhiskMixing;
namespace Hot {
class IInstrumentsData;
}

/// The sauce station: a bowl for cold sauces, a pan for hot ones, their tools, and what is being made right now.
class ISauceData {
 public:
  virtual ~ISauceData() = default;

  virtual ProductId CurrentSauceId() const = 0;
  virtual void SetSauceId(ProductId sauce) = 0;
  /// Under which the ingredients of this sauce stand.
  virtual engine::Ref<engine::SceneObject> CurrentHubRoot() const = 0;
  virtual void SetHubRoot(engine::Ref<engine::SceneObject> root) = 0;
  virtual SauceSwitcher& Switcher() = 0;

  // Cold sauces.
  virtual engine::Ref<ISauceHub> SauceHub() const = 0;
  /// The ingredient that the child picked last.
  virtual engine::Ref<Product> CurrentProduct() const = 0;
  /// It becomes the current one, and the hub offers it no more.
  virtual void PickProduct(engine::Ref<Product> product) = 0;
  virtual engine::Ref<ISaucePlate> SaucePlate() const = 0;
  virtual engine::Ref<ISauceTube> SauceTube() const = 0;
  /// The plate from which this ingredient is tipped in.
  virtual engine::Ref<AddProductPlate> GetAddPlate(ProductId product) const = 0;
  virtual engine::Ref<Sauce::AddProductPlateAnimation> AddProductPlateAnimation() const = 0;
  virtual engine::Ref<IGrate> Grate() const = 0;
  virtual engine::Ref<PouringBrine> BrineJar() const = 0;
  virtual engine::Ref<Sauce::BrineAnimation> BrineAnimation() const = 0;
  virtual engine::Ref<Sauce::Saltcellar> Saltcellar() const = 0;
  virtual engine::Ref<Sauce::SaltingAnimation> SaltingAnimation() const = 0;
  /// The breading borrows it too.
  virtual engine::Ref<Sauce::GrabbableWhisk> GrabbableWhisk() const = 0;
  virtual engine::Ref<Sauce::GrabbableWhiskAnimation> GrabbableWhiskAnimation() const = 0;
  virtual engine::Ref<Sauce::WhiskMixing> WhiskMixing() const = 0;

  // Hot sauces.
  virtual engine::Ref<Sauce::Stove> Stove() const = 0;
  virtual engine::Ref<ISauceFryingPan> FryingPan() const = 0;
  virtual engine::Ref<Hot::IInstrumentsData> InstrumentsData() const = 0;
  virtual engine::Ref<SauceInstrument> CurrentInstrument() const = 0;
  virtual void SetCurrentInstrument(ProductId product) = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
