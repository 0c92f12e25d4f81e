#pragma once

#include <memory>

#include "kitchen/stations/cold/dicing/cutting_cubes_parts.h"

namespace Kitchen::SceneParts::ColdProcessing {

/// A vegetable is cut lengthwise, and then across into cubes. Each movement calls back when its clip ends.
class ICuttingCubes {
 public:
  using Product = AbstractCuttingCubesPart::Product;

  virtual ~ICuttingCubes() = default;
  virtual Product CurrentProduct() const = 0;
  /// Whether all lengthwise cuts are made.
  virtual bool IsCompleted() const = 0;

  /// Shows the station, and gives the product a flat side to lie on.
  virtual void Init(Product cuttingProduct, engine::Action<> onCompleted) = 0;
  /// Slices its meshes into cubes, which hold together until the knife comes.
  virtual void InitCuttingCubes(engine::Action<> onCompleted) = 0;

  virtual void LeftHandShowAnimation() = 0;
  virtual void LeftHandTakeOut(engine::Action<> endAnimationCallback) = 0;
  virtual void CuttingEnterKnifePlacing(engine::Action<> endAnimationCallback) = 0;
  virtual void CuttingCubesEnterKnifePlacing(engine::Action<> endAnimationCallback) = 0;
  virtual void CuttingAnimation(engine::Action<> endAnimationCallback) = 0;
  virtual void CuttingCubesAnimation(engine::Action<> endAnimationCallback) = 0;
  virtual void CuttingCubesKnifeOut(engine::Action<> endAnimationCallback) = 0;
  virtual void Dispose() = 0;
};

class CuttingCubes : public engine::Component, public ICuttingCubes {
  REFLECTED(CuttingCubes)
 public:
  Product CurrentProduct() const override { return _currentProduct; }
  bool IsCompleted() const override { return _isCompleted; }

  void Init(Product cuttingProduct, engine::Action<> onCompleted) override;
  void InitCuttingCubes(engine::Action<> onCompleted) override;

  void LeftHandShowAnimation() override { _leftHand->Show(0.3f, {}); }
  void LeftHandTakeOut(engine::Action<> onEnd) override { _leftHand->TakeOutAnimation(*_currentProduct->Ass(), onEnd); }
  void CuttingEnterKnifePlacing(engine::Action<> onEnd) override { _cutting->Show(2, onEnd); }
  void CuttingCubesEnterKnifePlacing(engine::Action<> onEnd) override { _cuttingCubesPart->Show(2, onEnd); }
  void CuttingAnimation(engine::Action<> onEnd) override { _cutting->CuttingAnimation(onEnd); }
  void CuttingCubesAnimation(engine::Action<> onEnd) override { _cuttingCubesPart->CuttingCubesAnimation(onEnd); }
  void CuttingCubesKnifeOut(engine::Action<> onEnd) override { _cuttingCubesPart->KnifeOutAnimation(onEnd); }
  void Dispose() override;

 protected:
  void OnEnable() override;
  void OnDisable() override { _cutting->IsCompletedCallback = {}; }

 private:
  /// All the pieces that there are by now. Without a waypoint, none.
  void SliceAll(engine::Ref<engine::SceneObject> wp, const engine::vec3& normal);
  void DestroyNegParts();

  std::unique_ptr<LeftHand> _leftHand;
  std::unique_ptr<Cutting> _cutting;
  std::unique_ptr<CuttingCubesPart> _cuttingCubesPart;

  engine::Ref<engine::SceneObject> _productRoot;
  Product _currentProduct;
  bool _isCompleted = false;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
