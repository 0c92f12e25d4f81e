#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/container/services.h"
#include "engine/physics/collider.h"
#include "gameplays/input/i_clickable.h"

namespace Kitchen {
class KitchenCameraTransition;
class ProductView;
class StoryboardTransitionsCacheHolder;
}  // namespace Kitchen
namespace Kitchen::FilmEditing {
class FilmEditingRules;
}

// A rack's set is made of groups (shelves), a group of kits (baskets), a kit of products. Where data lists none, each
// takes all that lie below it.

namespace Gameplays::CollectingFromGroups {

/// Something on the rack that the child can tap.
class Product : public engine::Component, public InputManager::IClickable {
  REFLECTED(Product)
 public:
  using ClickAction = engine::Action<Product&>;

  void Init(ClickAction productClickAction) { _productClickAction = std::move(productClickAction); }
  /// Whether fingers reach it.
  void SetState(bool state) { _collider->SetEnabled(state); }
  void Click() override;
  void WrongAction();
  void Dispose();

  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<engine::Collider> Collider() const { return _collider; }
  engine::Ref<engine::SceneObject> HandWp() const;
  engine::Ref<engine::SceneObject> AlterHandWp() const { return _alterHandWp; }
  float HandGripForce() const;
  engine::Ref<engine::SceneObject> Root() const { return Owner(); }
  engine::vec3 FocusPosition() const { return Owner()->Position(); }

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<engine::Collider> _collider;
  engine::Ref<Kitchen::ProductView> _productView;
  engine::Ref<engine::SceneObject> _alterHandWp;  // where the hand grips it when the child only watches

  ClickAction _productClickAction;
};

using Products = std::vector<engine::Ref<Product>>;

/// A place on the rack that the camera visits.
class CameraStop : public engine::Component {
  REFLECTED(CameraStop)
 protected:
  /// Plays one of its transitions; without any it calls back at once.
  void Visit(engine::Action<> completeCallback);

 private:
  engine::Injected<Kitchen::StoryboardTransitionsCacheHolder> _storyboardTransitionsCacheHolder;
  engine::Injected<Kitchen::FilmEditing::FilmEditingRules> _filmEditingRules;
  std::vector<engine::Ref<Kitchen::KitchenCameraTransition>> _cameraTransitions;
};

class ProductKit : public CameraStop {
  REFLECTED(ProductKit)
 public:
  void Init(const Product::ClickAction& productClickAction);
  void SetState(bool state);
  /// True brings the camera; false moves nothing and calls nothing back.
  void SetKitCameraState(bool state, engine::Action<> completeCallback = {});
  void Invite(bool state) {
    if (_invitation) _invitation->SetActive(state);
  }
  void Dispose();

  const CollectingFromGroups::Products& Products() const { return _products; }
  /// The first of that kind, or null.
  Product* GetProduct(Kitchen::ProductId productId) const;
  bool Contains(const Product& product) const;
  engine::Ref<engine::SceneObject> HandKitWp() const { return _handKitWp; }
  bool IsKitCameraActive() const { return _isKitCameraActive; }

 protected:
  void OnCreate() override;

 private:
  CollectingFromGroups::Products _products;
  engine::Ref<engine::SceneObject> _handKitWp;   // where the hand starts and returns to, outside the picture
  engine::Ref<engine::SceneObject> _invitation;  // shown while the child is to touch something of it; may be none

  bool _isKitCameraActive = false;
};

class ProductGroup : public CameraStop {
  REFLECTED(ProductGroup)
 public:
  void Init(const Product::ClickAction& productClickAction);
  void SetState(bool state);
  void GroupCameraTransition(engine::Action<> completeCallback) { Visit(std::move(completeCallback)); }
  void Dispose();

  const std::vector<engine::Ref<ProductKit>>& ProductKits() const { return _productKits; }
  Products GetProducts() const;

 protected:
  void OnCreate() override;

 private:
  std::vector<engine::Ref<ProductKit>> _productKits;
};

class ProductSet : public engine::Component {
  REFLECTED(ProductSet)
 public:
  /// Leaves the products out of the fingers' reach.
  void Init(const Product::ClickAction& productClickAction);
  void SetState(bool state);
  /// By degrees about its own axes.
  void RotateObject(float x, float y, float z);
  /// Switches its cameras off.
  void Skip();
  /// A hard one hides the whole set.
  void Dispose(bool isHard);

  const std::vector<engine::Ref<ProductGroup>>& ProductGroups() const { return _productGroups; }
  Products GetProducts() const;

 protected:
  void OnCreate() override;

 private:
  std::vector<engine::Ref<ProductGroup>> _productGroups;
};

}  // namespace Gameplays::CollectingFromGroups
