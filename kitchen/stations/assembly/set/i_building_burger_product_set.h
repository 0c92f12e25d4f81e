#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "app/ids.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"
#include "kitchen/stations/assembly/burger/i_burger.h"

namespace Gameplays::Painting {
class PaintingObject;
}
namespace InputManager {
class IInputItem;
}

namespace Kitchen::SceneParts::BuildingBurger {

class BuildingBurgerSet;
class Product;

/// Products with what the finger touches of them, in the order of their set.
using ProductItems = std::vector<std::pair<engine::Ref<Product>, engine::Ref<InputManager::IInputItem>>>;

/// The plates and bottles around the burger.
class IProducts {
 public:
  using GetBurgerLayerDelegate = std::function<BurgerLayer*(BurgerLayerId)>;

  virtual ~IProducts() = default;
  /// Null when there is none.
  virtual Product* GetProduct(ProductId productId) const = 0;
  virtual ProductItems GetProductsInputItems() const = 0;
  /// Each product takes up its layer, ready to toss it onto the burger.
  virtual void PrepareForUniversal(const GetBurgerLayerDelegate& getBurgerLayerDelegate) = 0;
};

/// The coats that sauces leave on the top bun.
class ISauces {
 public:
  virtual ~ISauces() = default;
  /// Null when that sauce has none.
  virtual Gameplays::Painting::PaintingObject* GetPaintingObject(ProductId productId) const = 0;
};

/// The place on the worktop where the ordered burger's set is laid out. It knows what has still to go onto the burger.
class IBuildingBurgerProductSet {
 public:
  using LoadSet = std::function<BuildingBurgerSet*(App::BurgerId, engine::SceneObject* parent)>;
  using TutorialItems = std::vector<std::pair<engine::Ref<Product>, engine::Ref<engine::SceneObject>>>;

  virtual ~IBuildingBurgerProductSet() = default;
  // None until a set is loaded.
  virtual engine::Ref<IProducts> Products() const = 0;
  virtual engine::Ref<IBurger> Burger() const = 0;
  virtual engine::Ref<ISauces> Sauces() const = 0;
  virtual engine::Ref<Product> PickedProduct() const = 0;
  /// Those still to be used. It is the list itself: whoever uses one up takes it out.
  virtual ProductItems& GetProductsInputItems() = 0;
  /// The same products with what wiggles of them.
  virtual TutorialItems GetProductTutorialItems() const = 0;
  /// Those of any one of them.
  virtual std::optional<Gameplays::MaskotTutorialLayerSettings> GetMaskotSettings() const = 0;
  virtual void Init(const LoadSet& loadSet, App::BurgerId burgerId) = 0;
  /// Does nothing with one that is used up.
  virtual void PickProduct(engine::Ref<Product> product) = 0;
  /// Hides it all, the burger too, until somebody hangs its root elsewhere.
  virtual void Dispose() = 0;
};

}  // namespace Kitchen::SceneParts::BuildingBurger
