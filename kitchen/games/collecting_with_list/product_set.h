#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/physics/collider.h"
#include "engine/tween/tween.h"
#include "gameplays/input/i_clickable.h"

namespace Gameplays::CollectingWithList {

/// Something in the fridge that the child can tap.
class Product : public engine::Component, public InputManager::IClickable {
  REFLECTED(Product)
 public:
  using ClickAction = engine::Action<Product&>;

  void Init(ClickAction productClickAction) { _productClickAction = std::move(productClickAction); }
  /// Whether fingers reach it.
  void SetState(bool state) { _collider->SetEnabled(state); }
  void Click() override;
  /// It hops and shakes its head: "not me".
  void WrongAction();
  /// It jumps to the waypoint, and levels its tilt on the way.
  engine::Tween Pick(const engine::SceneObject& wp, float time, engine::Action<> callback = {});
  void Dispose();

  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<engine::Collider> Collider() const { return _collider; }
  float HandGrabForce() const { return _handGrabForce; }
  engine::Ref<engine::SceneObject> AlterHandWp() const { return _alterHandWp; }
  /// What a camera looks at while a hand takes it: two thirds of the way up to that hand.
  engine::vec3 FocusPosition() const;

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<engine::Collider> _collider;
  engine::Ref<engine::SceneObject> _lowerHandWp;
  engine::Ref<engine::SceneObject> _alterHandWp;  // where a hand that reaches into the fridge grips it
  float _handGrabForce = 1;

  ClickAction _productClickAction;
};

/// What stands on the fridge's door or shelves for one burger: the things it needs, among others.
class ProductSet : public engine::Component {
  REFLECTED(ProductSet)
 public:
  struct TutorialShelf {
    REFLECTED_RECORD(TutorialShelf)
    engine::Ref<engine::SceneObject> ShelfTransform;  // the parent of its products
    engine::Ref<engine::SceneObject> MaskotPivot;     // to the right of them
  };

  /// Leaves the products out of the fingers' reach.
  void Init(const Product::ClickAction& productClickAction);
  void SetState(bool state);
  /// A hard one hides the whole set.
  void Dispose(bool isHard);

  const std::vector<engine::Ref<Product>>& Products() const { return _products; }
  /// The first of that kind that has not been taken; or null.
  Product* Find(Kitchen::ProductId productID) const;
  /// Null when the product stands on none of the tutorial shelves.
  engine::SceneObject* GetTutorialMaskotPivot(Kitchen::ProductId productID) const;

 protected:
  void OnCreate() override;

 private:
  std::vector<engine::Ref<Product>> _products;  // when none are listed: all below it
  std::vector<TutorialShelf> _tutorialShelves;
};

}  // namespace Gameplays::CollectingWithList
