#pragma once

#include <functional>
#include <vector>

#include "app/ids.h"
#include "app/product_id.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "gameplays/input/i_input_item.h"

namespace Gameplays::DragNDrop {
class DragObject;
}

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

class FryingProduct;

/// Something beside the fryer that the child taps: the bottle of oil.
class PickDeepFryingProduct : public engine::Component {
  REFLECTED(PickDeepFryingProduct)
 public:
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  engine::SceneObject* Root() const { return Owner(); }
  /// Where the bottle that pours takes its place.
  engine::Ref<engine::SceneObject> TopWp() const { return _topWp; }

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::SceneObject> _topWp;
};

/// What stands beside the fryer for one burger.
class DeepFryingSet : public engine::Component {
  REFLECTED(DeepFryingSet)
 public:
  /// A physics product is dragged by this handle, which moves with its root.
  engine::Ref<Gameplays::DragNDrop::DragObject> DragProduct() const { return _dragProduct; }
  engine::Ref<engine::SceneObject> DragProductRoot() const { return _dragProductRoot; }
  engine::Ref<class FryingProduct> FryingProduct() const { return _fryingProduct; }
  /// Any other product comes on this board.
  engine::Ref<engine::SceneObject> Deck() const { return _deck; }

  /// The first of that kind, or none.
  engine::Ref<PickDeepFryingProduct> GetPickProduct(ProductId id) const;
  void DisposeProduct(ProductId id);

 private:
  std::vector<engine::Ref<PickDeepFryingProduct>> _pickProducts;
  engine::Ref<Gameplays::DragNDrop::DragObject> _dragProduct;
  engine::Ref<engine::SceneObject> _dragProductRoot;
  engine::Ref<class FryingProduct> _fryingProduct;
  engine::Ref<engine::SceneObject> _deck;
};

class IDeepFryingSetHolder {
 public:
  using LoadSetDelegate = std::function<DeepFryingSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IDeepFryingSetHolder() = default;
  virtual engine::Ref<DeepFryingSet> Set() const = 0;
  virtual void Init(const LoadSetDelegate& loadSet, App::BurgerId burger) = 0;
  /// Both give none for what the set doesn't hold.
  virtual engine::Ref<InputManager::IInputItem> GetProductInputItem(ProductId id) const = 0;
  virtual engine::Ref<PickDeepFryingProduct> GetPickProduct(ProductId id) const = 0;
  /// What is left of the set slides out of the picture.
  virtual void OutAnimation() = 0;
  virtual void DisposeProduct(ProductId id) = 0;
  virtual void DisposeSet() = 0;
};

class DeepFryingSetHolder : public engine::Component, public IDeepFryingSetHolder {
  REFLECTED(DeepFryingSetHolder)
 public:
  engine::Ref<DeepFryingSet> Set() const override { return _set; }
  void Init(const LoadSetDelegate& loadSet, App::BurgerId burger) override;
  engine::Ref<InputManager::IInputItem> GetProductInputItem(ProductId id) const override;
  engine::Ref<PickDeepFryingProduct> GetPickProduct(ProductId id) const override;
  void OutAnimation() override;
  void DisposeProduct(ProductId id) override;
  void DisposeSet() override;

 private:
  engine::Ref<DeepFryingSet> _set;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
