/*
 * Builds two lookup tables, sauce to texture and product to colour, from the asset's fields and
 * lists, and answers queries from them. Initialize has to run first: until then both tables are
 * empty and each query gets its fallback.
 */
#include "kitchen/core/products/product_wrapping_data.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(ProductWrappingData::SauceTextureData, void, SauceId, SauceTexture)
REFLECT(ProductWrappingData::ColorData, void, ProductId, Color)
REFLECT(ProductWrappingData, Asset, SauceKetchupTexture, SauceMustardTexture, SauceChiliTexture, SauceMayonnaiseTexture,
        RoastedTexture, _sauceTextures, _productColors)

void ProductWrappingData::Initialize() {
  const auto add = [this](auto& cache, ProductId product, const auto& value) {
    if (!cache.emplace(product, value).second)
      engine::LogWarning(AssetName(), ": ", engine::EnumName(product), " is listed twice");
  };
  // The assignment drops what an earlier run cached. The four named textures go in before the
  // list, so a list entry for SauceChili, for example, is warned of and its texture ignored.
  _textureCache = {{ProductId::SauceChili, SauceChiliTexture},
                   {ProductId::SauceMustard, SauceMustardTexture},
                   {ProductId::SauceKetchup, SauceKetchupTexture},
                   {ProductId::SauceMayonnaise, SauceMayonnaiseTexture}};
  for (const SauceTextureData& sauce : _sauceTextures) add(_textureCache, sauce.SauceId, sauce.SauceTexture);
  _colorsCache.clear();
  for (const ColorData& spice : _productColors) add(_colorsCache, spice.ProductId, spice.Color);
}

engine::Ref<engine::Texture> ProductWrappingData::GetSauceTexture(ProductId product) const {
  const auto found = _textureCache.find(product);
  return found != _textureCache.end() ? found->second : nullptr;
}

engine::Color ProductWrappingData::GetProductColor(ProductId product) const {
  const auto found = _colorsCache.find(product);
  // With alpha 0 as well as black, the fallback shows nothing if it is used as it is.
  return found != _colorsCache.end() ? found->second : engine::Color{0, 0, 0, 0};
}

}  // namespace Kitchen
