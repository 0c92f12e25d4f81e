#pragma once

#include "kitchen/stations/cold/deck/i_place_to_deck.h"

namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class PlaceToDeckSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::ColdProcessing {

/// The hand's clip plays when its object is shown, and raises "Reparent" as it lets go, then "EndAnimation".
class PlaceToDeck : public engine::Component, public IPlaceToDeck {
  REFLECTED(PlaceToDeck)
 public:
  engine::Ref<engine::SceneObject> ProductParent() const override { return _productParent; }
  void Init(ProductId productId, engine::Ref<ProductView> productView,
            engine::Ref<engine::SceneObject> placingWp) override;
  void Animation(engine::Action<> endAnimationCallback) override;
  void Dispose() override;

 private:
  void LandProduct();

  engine::Ref<engine::SceneObject> _productParent;
  engine::Ref<engine::SceneObject> _handAnimationObject;
  engine::Ref<HandView> _handView;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _productWp;  // where the hand holds the product
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::PlaceToDeckSFXPlayer> _sfxPlayer;

  engine::Ref<ProductView> _productView;
  ProductId _currentProductId = ProductId::Unknown;
  engine::Action<> _endAnimationCallback;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
