/*
 * Gives the heaps lying in one vessel the looks of sauce and spice. Add collects the heaps and the
 * other methods loop over that list, so a heap added after a texture or colour was set gets it at
 * the next such call, not before. The looks are read from the two configs, which must be set by
 * then.
 */
#include "kitchen/stations/hot/sauce/vessel_content.h"

#include <algorithm>

#include "kitchen/core/products/product_heap.h"
#include "kitchen/core/products/product_wrapping_data.h"
#include "kitchen/core/props/sauce_materials_config.h"
#include "kitchen/stations/hot/sauce/sauce_layer.h"

namespace Kitchen::SceneParts::HotProcessing::Sauce {

using engine::Ref;

void VesselContent::Add(Ref<ProductHeap> heap, engine::SceneObject& parent) {
  heap->Reparent(&parent, false);
  Heaps.push_back(heap);
}

void VesselContent::SetSauceMaterial(ProductId sauce, SauceLayer& layer, Ref<engine::MeshRenderer> toolMesh) const {
  using Type = SauceMaterialsConfig::MaterialType;
  layer.SetMaterial(MaterialsConfig->GetMaterial(sauce, Type::IndsideMask));
  // The tool is optional: with a null mesh just the layer changes.
  if (toolMesh) toolMesh->SetMaterial(MaterialsConfig->GetMaterial(sauce, Type::Default));
}

void VesselContent::SetSauceTexture(ProductId sauce) const {
  for (const auto& heap : Heaps) heap->SetTexture(WrappingConfig->GetSauceTexture(sauce));
}

void VesselContent::SetSpiceColor(ProductId spice, const IAddProductsContainer::Meshes& extraMeshes) const {
  const engine::Color color = WrappingConfig->GetProductColor(spice);
  for (const auto& heap : Heaps) heap->SetSpiceColor(color);
  // These meshes take the colour here and have no part in UpdateSpiceWrap, which visits the heaps
  // alone.
  for (const auto& mesh : extraMeshes) mesh->OwnMaterial().SetColor(color);
}

void VesselContent::UpdateSpiceWrap(float progress) const {
  for (const auto& heap : Heaps) heap->UpdateSpiceColor(progress);
}

void VesselContent::Coat(float progress) const {
  for (const auto& heap : Heaps) heap->UpdateSaucedTexture(progress);
  // Spice fades twice as fast as sauce spreads: progress 0.25 gives 0.5 and 0.5 gives 0. At 0.75
  // the sum is -0.5, which the clamp holds at 0.
  UpdateSpiceWrap(std::clamp(1 - 2 * progress, 0.0f, 1.0f));
}

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
