#pragma once

#include <map>
#include <vector>

#include "app/product_id.h"
#include "engine/container/container.h"
#include "engine/drawing/texture.h"

namespace Kitchen {

/// What sauces, spices and roasting look like on food.
class ProductWrappingData : public engine::Asset, public engine::IInitializable {
  REFLECTED(ProductWrappingData)
 public:
  using Interfaces = engine::Contracts<engine::IInitializable>;

  struct SauceTextureData {
    REFLECTED_RECORD(SauceTextureData)
    ProductId SauceId = ProductId::Unknown;
    engine::Ref<engine::Texture> SauceTexture;
  };
  struct ColorData {
    REFLECTED_RECORD(ColorData)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    engine::Color Color;
  };

  /// A product that is listed twice is warned of; its first entry holds.
  void Initialize() override;
  /// None for a product that isn't listed.
  engine::Ref<engine::Texture> GetSauceTexture(ProductId product) const;
  /// Transparent for a product that isn't listed.
  engine::Color GetProductColor(ProductId product) const;

  engine::Ref<engine::Texture> SauceKetchupTexture, SauceMustardTexture, SauceChiliTexture, SauceMayonnaiseTexture;
  engine::Ref<engine::Texture> RoastedTexture;

 private:
  std::vector<SauceTextureData> _sauceTextures;
  std::vector<ColorData> _productColors;

  std::map<ProductId, engine::Ref<engine::Texture>> _textureCache;
  std::map<ProductId, engine::Color> _colorsCache;
};

}  // namespace Kitchen
