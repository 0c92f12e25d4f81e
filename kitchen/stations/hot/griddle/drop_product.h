/*
 * Declares the plate that brings loose pieces to the griddle, as a component behind IDropProduct.
 * The public calls drive one round and take the caller's callbacks, while the private pair,
 * Release and PutAway, is what the plate's animation calls back.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace Kitchen::SceneParts::HotProcessing {

namespace Sauce {
class AddProductPlate;
class AddProductPlateAnimation;
}  // namespace Sauce

class DropProduct : public engine::Component, public IDropProduct {
  REFLECTED(DropProduct)
 public:
  void SetDroppingParent(engine::Ref<engine::SceneObject> parent) override { _heapDroppingParent = parent; }
  void CreateProducts(const CreateHeap& create) override;
  void ReparentAnimation(engine::Ref<engine::SceneObject> wp) override;
  void ShowIngredientPlate(engine::Action<> onComplete) override;
  void DropProducts(engine::Action<> onComplete, engine::Action<> dropSfxCallback) override;
  void EndAnimation(engine::Action<> onComplete) override;

 private:
  void Release();
  void PutAway();

  engine::Ref<Sauce::AddProductPlateAnimation> _plateAnimation;
  engine::Ref<Sauce::AddProductPlate> _plate;
  engine::Ref<engine::SceneObject> _heapPlateParent;

  // Comes from SetDroppingParent and not from the reflected fields, so it has to be set before
  // Release runs.
  engine::Ref<engine::SceneObject> _heapDroppingParent;
  engine::vec3 _plateStartPos{0};
};

}  // namespace Kitchen::SceneParts::HotProcessing
