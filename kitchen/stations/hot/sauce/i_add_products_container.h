#pragma once

#include <vector>

#include "app/product_id.h"
#include "engine/core/lifetime.h"

namespace engine {
class MeshRenderer;
class SceneObject;
}  // namespace engine
namespace Kitchen {
class ProductHeap;
class ProductWrappingData;
class SauceMaterialsConfig;
}  // namespace Kitchen

/// What the ingredients of a sauce go into: the bowl or the pan.
class IAddProductsContainer {
 public:
  using Meshes = std::vector<engine::Ref<engine::MeshRenderer>>;

  virtual ~IAddProductsContainer() = default;

  // Where a grater stands over it, a tube is held, a plate is tipped and a bottle pours.
  virtual engine::Ref<engine::SceneObject> GraterWp() const = 0;
  virtual engine::Ref<engine::SceneObject> AddSauceWp() const = 0;
  virtual engine::Ref<engine::SceneObject> TipPourWp() const = 0;
  virtual engine::Ref<engine::SceneObject> LiquidPourWp() const = 0;
  /// Its middle, where the adding rigs are put.
  virtual engine::Ref<engine::SceneObject> RootWp() const = 0;

  /// The heap belongs to it from now on, and stays where it is in the world.
  virtual void AddProduct(engine::Ref<Kitchen::ProductHeap> heap) = 0;
  virtual void SetWrappigConfig(engine::Ref<Kitchen::ProductWrappingData> config) = 0;
  virtual void SetMaterialsConfig(engine::Ref<Kitchen::SauceMaterialsConfig> config) = 0;
  /// For the sauce's surface, and for the coating of the tool if there is one.
  virtual void SetSauceMaterial(Kitchen::ProductId sauce, engine::Ref<engine::MeshRenderer> toolMesh) = 0;
  /// What the heaps will be covered with.
  virtual void SetSauceTexture(Kitchen::ProductId sauce) = 0;
  /// Of the grains on the heaps; the extra meshes take the colour whole.
  virtual void SetSpiceColor(Kitchen::ProductId spice, const Meshes& extraMeshes) = 0;
  /// From 0, no grains, to 1.
  virtual void UpdateSpiceWrap(float progress) = 0;
};
