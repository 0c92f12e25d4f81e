#pragma once

#include <map>
#include <optional>
#include <utility>
#include <vector>

#include "app/product_id.h"
#include "gameplays/tutorial/maskot_tutorial_layer.h"

namespace engine {
class Animator;
}
namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager
namespace Kitchen {
class HandView;
class ProductView;
}  // namespace Kitchen
namespace Sound {
class PutSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::ColdProcessingHub {

class LastProductAnimation;

/// One thing on the table that the child may choose to prepare next.
class Product : public engine::Component {
  REFLECTED(Product)
 public:
  const Gameplays::MaskotTutorialLayerSettings& MaskotSettings() const { return _maskotTutorialLayerSettings; }
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }
  engine::Ref<Kitchen::ProductView> ProductView() const { return _productView; }
  engine::SceneObject* Root() const { return Owner(); }

  /// Goes into the hand, and comes back to its parent when that has put it down.
  void PrepareForStartAnimation(engine::Ref<LastProductAnimation> animation);
  void PlayStartAnimation();
  void SetParent(engine::SceneObject* parent, bool zeroLocalPos);
  void Dispose() { Owner()->SetActive(false); }

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<InputManager::BaseInputItem> _inputItem;
  engine::Ref<Kitchen::ProductView> _productView;
  Gameplays::MaskotTutorialLayerSettings _maskotTutorialLayerSettings;

  engine::Ref<LastProductAnimation> _lastProductAnimation;
  engine::Ref<engine::SceneObject> _cachedParent;
};

/// The hand that puts the product collected last on the table.
class LastProductAnimation : public engine::Component {
  REFLECTED(LastProductAnimation)
 public:
  static constexpr const char* TriggerPut = "t_put";

  void Init(engine::Ref<Product> product, engine::Action<> endAnimationCallback);
  void StartAnimation();

  // The clip's events.
  void EndAnimation();
  void HandUnGrip();

 private:
  engine::Ref<engine::Animator> _mainAnimator;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _productRoot;  // carries the product
  engine::Ref<engine::SceneObject> _handOnProductWp;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::PutSFXPlayer> _sfxPlayer;

  engine::Ref<Product> _product;
  engine::Action<> _endAnimationCallback;
};

using ProductsInputItems = std::vector<std::pair<engine::Ref<Product>, engine::Ref<InputManager::IInputItem>>>;
using Greens = std::map<ProductId, engine::Ref<engine::SceneObject>>;

/// All that one burger has to be prepared at the cold table: the root of "[HubSet]" + the burger.
class ProductsSet : public engine::Component {
  REFLECTED(ProductsSet)
 public:
  struct GreensInfo {
    REFLECTED_RECORD(GreensInfo)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    engine::Ref<engine::SceneObject> Root;
  };

  /// Gives that product to the hand, if the set has it.
  void Init(ProductId productForStartAnim);
  void PlayStartAnimation();

  // These know only the products that have not been picked.
  /// Those of any one of them; none when all are picked.
  std::optional<Gameplays::MaskotTutorialLayerSettings> GetMaskotSettings() const;
  ProductsInputItems GetProductsInputItems(const std::vector<ProductId>& hubProducts) const;
  std::vector<engine::Ref<engine::SceneObject>> GetProductRoots() const;

  Greens GetGreens() const;
  void CompleteProduct(engine::Ref<Product> product);
  engine::Ref<engine::SceneObject> MaskotPivot() const { return _maskotPivot; }

 private:
  std::vector<engine::Ref<Product>> _products;
  engine::Ref<LastProductAnimation> _lastProductAnimation;
  std::vector<GreensInfo> _greens;
  engine::Ref<engine::SceneObject> _maskotPivot;

  engine::Ref<Product> _lastProduct;
};

}  // namespace Kitchen::ColdProcessingHub
