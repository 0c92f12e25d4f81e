#pragma once

#include <string>
#include <vector>

#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace Gameplays::CollectingFromGroups {
class Product;
class ProductSet;
}  // namespace Gameplays::CollectingFromGroups
namespace Kitchen::SceneParts::Common {
class IGrabber;
}
namespace Sound {
class RackSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::Collecting {

/// The rack, from which a hand takes products while the child watches. Give it a set and a list, Init it, then Pick and
/// Take each product.
class IRack {
 public:
  virtual ~IRack() = default;
  virtual engine::Ref<engine::SceneObject> ProductSetRoot() const = 0;
  virtual const std::vector<ProductId>& ProductsToCollect() const = 0;
  virtual engine::Ref<Gameplays::CollectingFromGroups::ProductSet> ProductSet() const = 0;
  /// None when the last Pick found nothing.
  virtual engine::Ref<Gameplays::CollectingFromGroups::Product> PickedProduct() const = 0;
  /// At the product that was picked last, for cameras to follow.
  virtual engine::Ref<engine::SceneObject> FocusRoot() const = 0;

  /// The callback hears each product as the hand sets off.
  virtual void Init(engine::Ref<Common::IGrabber> grabber, engine::Action<ProductId> pickProductCallback) = 0;
  /// Shuffles the caller's list, and keeps its first two.
  virtual void SetProductsToCollect(std::vector<ProductId>& products) = 0;
  virtual void SetProductSet(engine::Ref<Gameplays::CollectingFromGroups::ProductSet> productSet) = 0;
  /// Chooses one of the next kind on the list.
  virtual void Pick() = 0;
  /// Without a picked product it calls back at once.
  virtual void Take(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

class Rack : public engine::Component, public IRack {
  REFLECTED(Rack)
 public:
  static constexpr std::size_t ProductsToCollectCount = 2;

  engine::Ref<engine::SceneObject> ProductSetRoot() const override { return _productSetRoot; }
  const std::vector<ProductId>& ProductsToCollect() const override { return _productsToCollect; }
  engine::Ref<Gameplays::CollectingFromGroups::ProductSet> ProductSet() const override { return _productSet; }
  engine::Ref<Gameplays::CollectingFromGroups::Product> PickedProduct() const override { return _pickedProduct; }
  engine::Ref<engine::SceneObject> FocusRoot() const override { return _focusRoot; }

  void Init(engine::Ref<Common::IGrabber> grabber, engine::Action<ProductId> pickProductCallback) override;
  void SetProductsToCollect(std::vector<ProductId>& products) override;
  void SetProductSet(engine::Ref<Gameplays::CollectingFromGroups::ProductSet> productSet) override;
  void Pick() override;
  void Take(engine::Action<> endAnimationCallback) override;
  void Dispose() override;

  void PlaySFX(const std::string& sfxName);

 private:
  engine::Ref<engine::SceneObject> _productSetRoot;
  engine::Ref<engine::SceneObject> _handStartWp;  // only its world x counts: the hand comes level with the product
  engine::Ref<Sound::UniversalSFXHandler> _sFXHandler;
  engine::Ref<Sound::RackSFXPlayer> _sFXPlayer;
  engine::Ref<engine::SceneObject> _focusRoot;  // until the first pick

  std::vector<engine::Ref<Gameplays::CollectingFromGroups::Product>> _products;  // still to choose from
  engine::Ref<Common::IGrabber> _grabber;
  engine::Action<ProductId> _pickProductCallback;
  std::vector<ProductId> _productsToCollect;
  engine::Ref<Gameplays::CollectingFromGroups::ProductSet> _productSet;
  engine::Ref<Gameplays::CollectingFromGroups::Product> _pickedProduct;
};

}  // namespace Kitchen::SceneParts::Collecting
