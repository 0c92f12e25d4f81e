/*
 * Declares the bowl behind ISaucePlate, which joins two liquid layers, a ring of reusable puddles,
 * the grated food and the shared VesselContent. Callers set both configs, call Prepare for each
 * new sauce and give each layer its level function; after that they add food, show the layers and
 * update them as mixing goes on.
 */
#pragma once

#include <deque>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/sauce/i_sauce_plate.h"
#include "kitchen/stations/hot/sauce/vessel_content.h"

namespace engine {
// The class is held only through Ref here; sauce_plate.cpp includes the full type.
class Collider;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class SauceLayer;

class SaucePlate : public engine::Component, public ISaucePlate {
  REFLECTED(SaucePlate)
 public:
  engine::Ref<engine::SceneObject> GraterWp() const override { return _graterWp; }
  engine::Ref<engine::SceneObject> AddSauceWp() const override { return _sauceAddWp; }
  engine::Ref<engine::SceneObject> TipPourWp() const override { return _tipPourWp; }
  engine::Ref<engine::SceneObject> LiquidPourWp() const override { return _liquidPourWp; }
  engine::Ref<engine::SceneObject> RootWp() const override { return _rootWp; }
  engine::Ref<IGratedProductHandler> GratedHandler() const override { return _gratedHandler; }

  void Prepare() override;
  void Dispose() override;
  void ChangeCapState(bool state) override;
  engine::Ref<SaucePuddle> PrepareNextPuddle(ProductId sauce) override;
  void AddProduct(engine::Ref<ProductHeap> heap) override;
  void AddProduct(engine::Ref<UniversalProduct> product) override;

  // Needed before SetSauceTexture, which reads the wrap texture from it.
  void SetWrappigConfig(engine::Ref<ProductWrappingData> config) override { _content.WrappingConfig = config; }
  // Needed before PrepareNextPuddle, which takes the material of the puddle from it.
  void SetMaterialsConfig(engine::Ref<SauceMaterialsConfig> config) override { _content.MaterialsConfig = config; }
  void SetSauceMaterial(ProductId sauce, engine::Ref<engine::MeshRenderer> toolMesh) override;
  void SetSauceTexture(ProductId sauce) override;
  void SetSpiceColor(ProductId spice, const Meshes& extraMeshes) override {
    _content.SetSpiceColor(spice, extraMeshes);
  }
  void UpdateSpiceWrap(float progress) override { _content.UpdateSpiceWrap(progress); }

  void InitBrineLayer(std::function<float()> level) override;
  void InitSauceLayer(std::function<float()> level) override;
  void ShowBrineLayer() override;
  void ShowSauceLayer() override;
  void UpdateBrineLayer() override;
  void UpdateSauceLayer() override;
  void Grind(const engine::vec3& whisk, float share) override;

 private:
  /// The puddles and the grated pile, which are stirred in as the heaps are.
  Meshes SoftIngredients() const;

  // Each has its own level function, so the brine and the sauce rise independently.
  engine::Ref<SauceLayer> _brineLayer, _sauceLayer;
  engine::Ref<engine::Collider> _capCollider;
  std::vector<engine::Ref<SaucePuddle>> _saucePuddles;  // one for each squeeze
  engine::Ref<IGratedProductHandler> _gratedHandler;
  engine::Ref<engine::SceneObject> _surface;  // the parent of all that is added
  engine::Ref<engine::SceneObject> _graterWp, _sauceAddWp, _tipPourWp, _liquidPourWp, _rootWp;

  // Filled by Prepare in shuffled order. It holds the same puddles as _saucePuddles, and taking
  // one moves it to the back, so its length doesn't change between calls of Prepare.
  std::deque<engine::Ref<SaucePuddle>> _saucePuddlesQueue;  // the next one first
  // Holds the heaps and both configs, and does the coating and the spice colours for the bowl.
  VesselContent _content;
  // The same function that _sauceLayer gets, kept to read the mixing progress as well. It is empty
  // until InitSauceLayer, and calling it then throws std::bad_function_call. The layer clamps its
  // level but UpdateSauceLayer uses the value as it comes, so it should stay from 0 to 1.
  std::function<float()> _sauceWrapProgressLerpFunc;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
