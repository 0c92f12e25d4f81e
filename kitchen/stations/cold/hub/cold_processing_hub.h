#pragma once

#include <functional>

#include "app/ids.h"
#include "kitchen/stations/cold/hub/products_set.h"

namespace Sound {
class ColdHubSFXPlayer;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The row of collected products on the table, from which the child picks one after the other.
class IColdProcessingHub {
 public:
  using LoadProductsSetDelegate =
      std::function<Kitchen::ColdProcessingHub::ProductsSet*(App::BurgerId, engine::SceneObject* parent)>;

  virtual ~IColdProcessingHub() = default;
  /// None when no product is left to point at.
  virtual std::optional<Gameplays::MaskotTutorialLayerSettings> GetMaskotSettings() const = 0;
  /// Loads the set the first time. `hubProducts` are those still to prepare; the last three move to the middle.
  virtual void Init(const LoadProductsSetDelegate& loadProductsSetDelegate, App::BurgerId burgerId,
                    std::vector<ProductId> hubProducts, bool isCenteringNeeded) = 0;
  /// A hand puts that product on the table.
  virtual void PlayStartAnimation(ProductId productForStartAnim) = 0;
  virtual Kitchen::ColdProcessingHub::ProductsInputItems GetProductsInputItems() const = 0;
  virtual Kitchen::ColdProcessingHub::Greens GetGreens() const = 0;
  /// Strikes it off. Its object stays, for the steps that follow.
  virtual void PickProduct(engine::Ref<Kitchen::ColdProcessingHub::Product> product) = 0;
  virtual void Dispose() = 0;
};

class ColdProcessingHub : public engine::Component, public IColdProcessingHub {
  REFLECTED(ColdProcessingHub)
 public:
  static constexpr std::size_t NonCenteringMinProductsCount = 4;

  std::optional<Gameplays::MaskotTutorialLayerSettings> GetMaskotSettings() const override;
  void Init(const LoadProductsSetDelegate& loadProductsSetDelegate, App::BurgerId burgerId,
            std::vector<ProductId> hubProducts, bool isCenteringNeeded) override;
  void PlayStartAnimation(ProductId productForStartAnim) override;
  Kitchen::ColdProcessingHub::ProductsInputItems GetProductsInputItems() const override;
  Kitchen::ColdProcessingHub::Greens GetGreens() const override { return _productsSet->GetGreens(); }
  void PickProduct(engine::Ref<Kitchen::ColdProcessingHub::Product> product) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  void СenteringProducts();

  engine::Ref<engine::SceneObject> _productsRoot;
  engine::Ref<engine::SceneObject> _oneProductWp;
  std::vector<engine::Ref<engine::SceneObject>> _twoProductsWps, _threeProductsWps;
  Gameplays::MaskotTutorialLayerSettings _oneSettings;
  std::vector<Gameplays::MaskotTutorialLayerSettings> _twoSettings, _threeSettings;
  engine::Ref<Sound::ColdHubSFXPlayer> _coldSFXPlayer;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<Kitchen::ColdProcessingHub::ProductsSet> _productsSet;
  std::vector<ProductId> _hubProducts;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
