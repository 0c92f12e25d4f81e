#pragma once

#include <map>
#include <utility>
#include <vector>

#include "app/product_id.h"
#include "engine/objects/scene_object.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/core/products/components_holder.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

struct Pose {
  engine::vec3 position{0};
  engine::quat rotation{1, 0, 0, 0};
};

/// An ingredient of a cold sauce, which waits beside the bowl.
class Product : public engine::Component {
  REFLECTED(Product)
 public:
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  bool WillRaiseBrineLevel() const { return _willRaiseBrineLevel; }
  const ::UniversalComponentsHolder& UniversalComponentsHolder() const { return _universalComponentsHolder; }

  void SetParent(engine::SceneObject* parent, bool resetLocalPosition);
  Pose GetContentPose() const;
  void SetContentState(bool state);

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _contentRoot;  // what is seen of it
  bool _willRaiseBrineLevel = false;              // the liquid in the bowl stays low until it is added
  ::UniversalComponentsHolder _universalComponentsHolder;
};

using ProductsInputItems = std::vector<std::pair<engine::Ref<Product>, engine::Ref<InputManager::IInputItem>>>;

/// The root of a "[SauceHubSet]": the ingredients of one sauce, and how much of each is in the bowl.
class SauceProductSet : public engine::Component {
  REFLECTED(SauceProductSet)
 public:
  /// Throws when two products that raise the brine have the same id.
  void Init();
  /// Throws when the set has no such product.
  engine::vec3 GetProductPosition(ProductId id) const;
  /// The mean of all completion levels; 0 when there is none.
  float GetBrineLevel() const;
  void ChangeProductState(ProductId id, bool state);
  /// Of those that are still offered.
  ProductsInputItems GetProductsInputItems() const;
  /// It is offered no more.
  void CompleteProduct(ProductId id);
  /// So much of it is in the bowl, from 0 to 1.
  void CompleteProduct(ProductId id, float level) { _completionLevelsProductDictionary[id] = level; }

 private:
  engine::Ref<Product> Find(ProductId id) const;

  std::vector<engine::Ref<Product>> _products;

  std::vector<engine::Ref<Product>> _remainingProducts;
  std::map<ProductId, float> _completionLevelsProductDictionary;
};

/// Where the child chooses the next ingredient. It speaks for the set of the sauce that is being made.
class ISauceHub {
 public:
  virtual ~ISauceHub() = default;
  virtual engine::Ref<engine::SceneObject> SetRootCold() const = 0;
  /// With none, nothing is offered.
  virtual void SetSauceSet(engine::Ref<SauceProductSet> set) = 0;
  virtual void PickProduct(engine::Ref<Product> product) = 0;
  virtual ProductsInputItems GetProductsInputItems() const = 0;
  virtual engine::vec3 GetProductPosition(ProductId id) const = 0;
  virtual float GetBrineLevel() const = 0;
  virtual void CompleteProduct(ProductId id, float level) = 0;
  virtual void ChangeProductState(ProductId id, bool state) = 0;
};

class SauceHub : public engine::Component, public ISauceHub {
  REFLECTED(SauceHub)
 public:
  engine::Ref<engine::SceneObject> SetRootCold() const override { return _setRootCold; }
  void SetSauceSet(engine::Ref<SauceProductSet> set) override;
  void PickProduct(engine::Ref<Product> product) override { _sauceSet->CompleteProduct(product->ProductId()); }
  ProductsInputItems GetProductsInputItems() const override {
    return _sauceSet ? _sauceSet->GetProductsInputItems() : ProductsInputItems();
  }
  engine::vec3 GetProductPosition(ProductId id) const override { return _sauceSet->GetProductPosition(id); }
  float GetBrineLevel() const override { return _sauceSet->GetBrineLevel(); }
  void CompleteProduct(ProductId id, float level) override { _sauceSet->CompleteProduct(id, level); }
  void ChangeProductState(ProductId id, bool state) override { _sauceSet->ChangeProductState(id, state); }

 private:
  engine::Ref<engine::SceneObject> _setRootCold;

  engine::Ref<SauceProductSet> _sauceSet;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
