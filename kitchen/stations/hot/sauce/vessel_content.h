#pragma once

#include "kitchen/stations/hot/sauce/i_add_products_container.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class SauceLayer;

/// The heaps in the bowl or the pan, and the looks that sauce and spice give them.
struct VesselContent {
  std::vector<engine::Ref<ProductHeap>> Heaps;  // in the order of adding
  engine::Ref<ProductWrappingData> WrappingConfig;
  engine::Ref<SauceMaterialsConfig> MaterialsConfig;

  /// It stays where it is in the world.
  void Add(engine::Ref<ProductHeap> heap, engine::SceneObject& parent);
  void SetSauceMaterial(ProductId sauce, SauceLayer& layer, engine::Ref<engine::MeshRenderer> toolMesh) const;
  void SetSauceTexture(ProductId sauce) const;
  void SetSpiceColor(ProductId spice, const IAddProductsContainer::Meshes& extraMeshes) const;
  void UpdateSpiceWrap(float progress) const;
  /// From 0 to 1 the sauce covers the heaps; the spice on them is gone by half way.
  void Coat(float progress) const;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
