#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/ease.h"

namespace engine {
class Animator;
}
namespace Gameplays::DragNDrop {
class DragPlane;
class DropTarget;
}  // namespace Gameplays::DragNDrop
namespace Kitchen {
class UniversalAnimatorHandler;
}

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

class FryingProduct;

/// The drag that brings food to the fryer: the surface over which the plate slides, and the place where it goes.
class IPlaceProductDragNDrop {
 public:
  virtual ~IPlaceProductDragNDrop() = default;
  virtual engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const = 0;
  virtual engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const = 0;
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

class PlaceProductDragNDrop : public engine::Component, public IPlaceProductDragNDrop {
  REFLECTED(PlaceProductDragNDrop)
 public:
  engine::Ref<Gameplays::DragNDrop::DragPlane> DragPlane() const override { return _dragPlane; }
  engine::Ref<Gameplays::DragNDrop::DropTarget> DropTarget() const override { return _dropTarget; }
  void Show() override { _root->SetActive(true); }
  void Hide() override { _root->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _root;
  engine::Ref<Gameplays::DragNDrop::DragPlane> _dragPlane;
  engine::Ref<Gameplays::DragNDrop::DropTarget> _dropTarget;
};

/// Brings the product into the basket: it slides in, or as a physics product is tipped in from its plate.
class IPlaceProduct {
 public:
  virtual ~IPlaceProduct() = default;
  virtual engine::Ref<IPlaceProductDragNDrop> DragNDrop() const = 0;
  virtual void Init(engine::Ref<engine::SceneObject> cellProductWp) = 0;
  /// A hand comes and holds the plate, or whatever tips the product out, until that is empty.
  virtual void TakePlate(engine::Ref<engine::SceneObject> plate) = 0;
  /// Moves what carries the product to where it waits.
  virtual void ProductPrepare(engine::Ref<engine::SceneObject> carrier, engine::Action<> endCallback) = 0;
  /// Calls back when the product is in place, or while it falls, when the camera may follow.
  virtual void PlaceProductAnimation(engine::Ref<FryingProduct> product, engine::Ref<engine::SceneObject> parentWp,
                                     engine::Action<> endCallback) = 0;
  virtual void WaitForAnimationEnd(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

class PlaceProduct : public engine::Component, public IPlaceProduct {
  REFLECTED(PlaceProduct)
 public:
  engine::Ref<IPlaceProductDragNDrop> DragNDrop() const override { return _dragNDrop; }
  void Init(engine::Ref<engine::SceneObject> cellProductWp) override;
  void TakePlate(engine::Ref<engine::SceneObject> plate) override;
  void ProductPrepare(engine::Ref<engine::SceneObject> carrier, engine::Action<> endCallback) override;
  void PlaceProductAnimation(engine::Ref<FryingProduct> product, engine::Ref<engine::SceneObject> parentWp,
                             engine::Action<> endCallback) override;
  void WaitForAnimationEnd(engine::Action<> endCallback) override;
  void Dispose() override;

 private:
  void OnPlaced();
  void ReleaseContent();
  void EndAnimation();
  void CallBack();

  engine::Ref<IPlaceProductDragNDrop> _dragNDrop;
  engine::Ref<engine::SceneObject> _productPrepareWp;
  float _prepareDuration = 0;  // seconds
  engine::Ease _prepareEase = engine::kDefaultEase;
  float _placementDuration = 0;  // seconds
  engine::Ease _placementEase = engine::kDefaultEase;
  engine::Ref<engine::SceneObject> _animObjectRoot;  // the rig that tips the plate
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::Animator> _animator;  // "t_addProduct"
  engine::Ref<engine::SceneObject> _plateWp;
  engine::Ref<engine::SceneObject> _plateHand;

  engine::Action<> _endAnimationCallback;
  engine::Ref<FryingProduct> _fryingProduct;
  engine::Ref<engine::SceneObject> _productReparentWp;
  bool _isPhysicsProduct = false;
  bool _hasClipEnded = false;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
