#pragma once

#include <vector>

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

namespace engine {
class Material;
class Particles;
class RigidBody;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

/// Objects whose colliders catch the drops that the frying throws up.
using CollisionPlanes = std::vector<engine::Ref<engine::SceneObject>>;

/// What is fried: one piece that slides into the basket, or a "physics product" of several that tumble into it.
class FryingProduct : public engine::Component {
  REFLECTED(FryingProduct)
 public:
  /// How far a material is fried.
  // "placeholder"
  static constexpr const char* MaterialParameterName = "ЗАГЛУШКА";
  static constexpr float ParameterMaxValue = 1;

  bool IsPhysicsProduct() const { return _isPhysicsProduct; }
  /// What it is carried by.
  engine::Ref<engine::SceneObject> ParentRoot() const { return _isPhysicsProduct ? _turningOverWp : _parent; }
  engine::SceneObject* Root() const { return Owner(); }

  void ResetPosition();
  /// The loose pieces of a physics product give way to their fried look, which lies as they did.
  void ReplaceComposition();
  void SetPhysicsState(bool state);
  void SetFryingParticlesState(bool state, const CollisionPlanes& triggers);
  /// Turns it golden.
  void SetMaterialState(engine::Action<> endCallback);

 protected:
  void OnCreate() override;

 private:
  void CopyMaterials();
  void LayFriedPieces();
  void SetFriedValue(float value);

  engine::Ref<engine::SceneObject> _parent;  // the root of its content
  std::vector<engine::Ref<engine::Particles>> _fryingParticles;
  std::vector<engine::Ref<engine::Material>> _materials;  // what fries; shared with others, so never written to
  float _fryingDuration = 4;                              // seconds
  bool _isPhysicsProduct = false;
  engine::Ref<engine::SceneObject> _rawComposition;
  engine::Ref<engine::SceneObject> _fryingComposition;
  engine::Ref<engine::SceneObject> _turningOverWp;  // the plate that it is tipped from
  std::vector<engine::Ref<engine::RigidBody>> _rigidbodies;

  std::vector<engine::Ref<engine::Material>> _ownMaterials;  // its renderers' copies of _materials
};

/// Remembers what is in the fryer. While that is nothing, its operations do nothing but call back.
class IFryingProductHolder {
 public:
  virtual ~IFryingProductHolder() = default;
  virtual engine::Ref<FryingProduct> Product() const = 0;
  virtual void SetProduct(engine::Ref<FryingProduct> product) = 0;
  virtual void ResetProductPosition() = 0;
  virtual void SetProductPhysicsState(bool state) = 0;
  virtual void SetFryingParticlesState(bool state, const CollisionPlanes& triggers) = 0;
  virtual void SetProductMaterialState(engine::Action<> endCallback) = 0;
  virtual void RemoveProduct() = 0;
};

class FryingProductHolder : public engine::Component, public IFryingProductHolder {
  REFLECTED(FryingProductHolder)
 public:
  engine::Ref<FryingProduct> Product() const override { return _product; }
  void SetProduct(engine::Ref<FryingProduct> product) override { _product = product; }
  void ResetProductPosition() override;
  void SetProductPhysicsState(bool state) override;
  void SetFryingParticlesState(bool state, const CollisionPlanes& triggers) override;
  void SetProductMaterialState(engine::Action<> endCallback) override;
  void RemoveProduct() override { _product = nullptr; }

 private:
  engine::Ref<FryingProduct> _product;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
