#pragma once

#include <memory>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"
#include "kitchen/stations/hot/sauce/vessel_content.h"

namespace engine {
class Particles;
}

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class SauceLayer;

class SauceFryingPan : public engine::Component, public ISauceFryingPan {
  REFLECTED(SauceFryingPan)
 public:
  using ObjectRef = engine::Ref<engine::SceneObject>;

  /// Gives a mesh the look of what is poured in.
  class LiquidVisual : public engine::DataObject {
    REFLECTED(LiquidVisual)
   public:
    engine::Ref<engine::MeshRenderer> MeshRenderer;
    virtual void SetVisual(ProductId productId, const ProductWrappingData& wrappingConfig) = 0;
  };
  class ColorLiquidVisual : public LiquidVisual {
    REFLECTED(ColorLiquidVisual)
   public:
    void SetVisual(ProductId productId, const ProductWrappingData& wrappingConfig) override;
  };

  /// Shows how much has been poured.
  class LiquidBehaviour : public engine::DataObject {
    REFLECTED(LiquidBehaviour)
   public:
    virtual void Process(float progress) = 0;
  };
  /// A puddle spreads, and bubbles once it is all in.
  class ScaleLiquidBehaviour : public LiquidBehaviour {
    REFLECTED(ScaleLiquidBehaviour)
   public:
    void Process(float progress) override;

   private:
    ObjectRef _scaleParent;
    engine::Ref<SauceFryingPan> _fryingPan;
  };

  struct LiquidData {
    REFLECTED_RECORD(LiquidData)
    Kitchen::ProductId ProductId = Kitchen::ProductId::Unknown;
    std::vector<std::unique_ptr<LiquidBehaviour>> _liquidBehaviours;
    std::vector<std::unique_ptr<LiquidVisual>> _liquidVisuals;
  };

  ObjectRef GraterWp() const override { return _graterWp; }
  ObjectRef AddSauceWp() const override { return _sauceAddWp; }
  ObjectRef TipPourWp() const override { return _tipPourWp; }
  ObjectRef LiquidPourWp() const override { return _liquidPourWp; }
  ObjectRef RootWp() const override { return _rootWp; }
  void AddProduct(engine::Ref<ProductHeap> heap) override;
  void SetWrappigConfig(engine::Ref<ProductWrappingData> config) override { _content.WrappingConfig = config; }
  void SetMaterialsConfig(engine::Ref<SauceMaterialsConfig> config) override { _content.MaterialsConfig = config; }
  void SetSauceMaterial(ProductId productId, engine::Ref<engine::MeshRenderer> spatulaMesh) override;
  void SetSauceTexture(ProductId productId) override { _content.SetSauceTexture(productId); }
  void SetSpiceColor(ProductId spice, const Meshes& extraMeshes) override {
    _content.SetSpiceColor(spice, extraMeshes);
  }
  void UpdateSpiceWrap(float progress) override { _content.UpdateSpiceWrap(progress); }

  ObjectRef VisualRoot() const override { return _visualRoot; }
  ObjectRef PourOutWp() const override { return _pourOutWp; }
  ObjectRef SpatulaStartWp() const override { return _spatulaStartWp; }
  ObjectRef SpatulaWp() const override { return _spatulaWp; }
  ObjectRef ButterSlideWp() const override { return _butterSlideWp; }
  std::vector<ObjectRef> RotationTransforms() const override;
  void Prepare() override;
  void InitLiquid(ProductId productId) override;
  void ProcessLiquid(ProductId productId, float progress) override;
  void UpdateFryingTexture(float progress) override { _content.Coat(progress); }
  void InitSauceLayer(std::function<float()> calculateSauceLayer) override;
  void ShowSauceLayer() override;
  void DrownContent(float progress) override;
  void UpdateSauceLayer() override;
  void ChangePhysicsState(bool state) override;
  void SwitchSmokeFx(bool state) override;
  std::vector<PouredPiece> Drain(float tilt, float poured) override;
  void Dispose() override;

  void StartFrying();

 protected:
  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  const LiquidData& Liquid(ProductId productId) const;
  void CollectFood();
  /// Keeps the sauce level while the pan is tipped and emptied. Its surface is an oval from the pan's lip to where it
  /// meets the floor, and shrinks to a puddle. The food floats on it, and drifts to the lip piece by piece.
  void LevelSauce();

  engine::Ref<SauceLayer> _cookedSauceLayer;
  ObjectRef _graterWp, _sauceAddWp, _tipPourWp, _liquidPourWp;
  ObjectRef _rootWp;  // the food hangs under it
  ObjectRef _visualRoot, _pourOutWp, _spatulaStartWp, _spatulaWp;
  ObjectRef _drownContentWp;  // beside the root: where that sinks to
  ObjectRef _butterSlideWp;
  ObjectRef _surfaceRoot;  // at the height of the finished sauce, which it carries
  engine::Ref<engine::Particles> _fryingFx, _smokeFx;
  std::vector<LiquidData> _liquidBehaviours;

  VesselContent _content;
  engine::vec3 _originRootLocalPos{0}, _pourOutLocalPos{0}, _surfaceLocalPos{0};

  struct DrainedPiece {
    ObjectRef piece;
    size_t number = 0;
    engine::vec3 place;  // from the lip, at the height of the sauce, before the pan was tipped
    engine::quat turn;
    float leaves = 1;  // when so much has been poured
  };
  std::vector<DrainedPiece> _drainedFood;
  float _tilt = 0, _poured = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
