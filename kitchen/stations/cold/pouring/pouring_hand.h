/*
 * Holds the scene objects for pouring by hand: a hand, a plate and the product that drops into it.
 * AddProduct fills the product root, and the cpp file switches between hand and plate.
 */
#pragma once

#include "kitchen/stations/cold/pouring/i_pouring_hand.h"

namespace Kitchen {
class HandView;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class PouringHand : public engine::Component, public IPouringHand {
  REFLECTED(PouringHand)
 public:
  engine::Ref<engine::SceneObject> Plate() const override { return _plateRoot; }
  // What the creator returns is kept so that Dispose can hide it; Dispose allows for null.
  void AddProduct(const ProductCreator& productCreator) override { _product = productCreator(_productRoot.Get()); }
  void ShowHand(engine::Ref<engine::SceneObject> handWp, engine::Action<> endAnimationCallback) override;
  void ShowPlate() override;
  void Dispose() override;

 private:
  engine::Ref<engine::SceneObject> _handRoot, _handHideWp;
  engine::Ref<HandView> _handView;
  engine::Ref<engine::SceneObject> _plateRoot;
  engine::Ref<engine::SceneObject> _productRoot;  // under the plate root, so that the slices fall when that is shown
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<engine::SceneObject> _product;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
