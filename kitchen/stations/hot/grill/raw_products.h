#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"
#include "kitchen/core/hands/grabbable_element.h"
#include "kitchen/core/props/move_set.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

/// Something in front of the grill that a step picks up.
class PickRawProduct : public engine::Component {
  REFLECTED(PickRawProduct)
 public:
  Kitchen::ProductId ProductId() const { return _productId; }
  engine::SceneObject* Root() const { return Owner(); }
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  GrabbableRef GrabbableElement() const { return _grabbableElement; }
  engine::Ref<engine::SceneObject> MaskotWp() const { return _maskotWp; }

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<BasicGrabbableElement> _grabbableElement;
  engine::Ref<engine::SceneObject> _maskotWp;
};

/// All that one burger brings to the grill. Of two products with one id the first counts.
class RawProductsSet : public engine::Component {
  REFLECTED(RawProductsSet)
 public:
  static constexpr engine::vec3 MaskotProductOffset{-0.18f, 0, 0.07f};  // in the world: to the cook's right

  engine::Ref<engine::SceneObject> Deck() const { return _deck; }
  const std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>>& DragObjects() const { return _dragObjects; }
  const std::vector<engine::Ref<PickRawProduct>>& PickRawProducts() const { return _pickProducts; }
  /// None when the set has no such product.
  engine::Ref<PickRawProduct> FindProduct(ProductId product) const;

  void Init(const PlaceProductCallback& placeCallback);
  void Show(engine::Action<> endCallback);
  void PlaySFX(std::string event);
  engine::Ref<InputManager::IInputItem> GetProductCollider(ProductId product) const;
  engine::Ref<engine::SceneObject> GetProductTutorialItem(ProductId product) const;
  // Each of these two gives one marker, moved to the product; for an unknown one it stays where it was.
  engine::Ref<engine::SceneObject> GetCameraFollowForProduct(ProductId product);
  engine::Ref<engine::SceneObject> GetMaskotWP(ProductId product);
  void DisposeDeck() { _deck->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _deck;
  std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> _dragObjects;
  std::vector<engine::Ref<SimpleGrilledProduct>> _grilledProducts;
  std::vector<engine::Ref<PickRawProduct>> _pickProducts;
  engine::Ref<engine::SceneObject> _maskotWP;
  MoveSet _moveSet;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  engine::Ref<engine::SceneObject> _cameraProductFollow;
};

class RawProducts : public engine::Component, public IRawProducts {
  REFLECTED(RawProducts)
 public:
  engine::Ref<engine::SceneObject> MaskotWPPlaceProducts() const override;
  engine::Ref<RawProductsSet> ProductsSet() const override { return _set; }
  void Init(const LoadRawProductsSet& load, App::BurgerId burger, PlaceProductCallback placeCallback) override;
  engine::Ref<engine::SceneObject> GetCameraFollowForProduct(ProductId product) override {
    return _set->GetCameraFollowForProduct(product);
  }
  void ShowSet(engine::Action<> endCallback) override;
  std::vector<engine::Ref<Gameplays::DragNDrop::DragObject>> GetDragProducts() const override;
  engine::Ref<InputManager::IInputItem> GetProductInputItem(ProductId product) const override {
    return _set->GetProductCollider(product);
  }
  engine::Ref<engine::SceneObject> GetProductTutorialItem(ProductId product) const override {
    return _set->GetProductTutorialItem(product);
  }
  void Dispose() override { Owner()->SetActive(false); }

 private:
  /// Once the left end of the board is empty, it stands there, beside what is still to be placed.
  void MoveMascotToFood() const;

  engine::Ref<engine::SceneObject> _maskotWPPlaceProducts;

  engine::Ref<RawProductsSet> _set;
};

}  // namespace Kitchen::SceneParts::HotProcessing
