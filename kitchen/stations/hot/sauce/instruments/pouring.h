#pragma once

#include "app/product_id.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "kitchen/stations/hot/common/i_add_product.h"
#include "kitchen/stations/hot/common/pouring_tilt.h"
#include "kitchen/stations/hot/sauce/pan/i_sauce_frying_pan.h"

namespace engine {
class Animator;
class SplineMesh;
}  // namespace engine
namespace InputManager {
class BaseInputItem;
class IInputItem;
}  // namespace InputManager
namespace Kitchen {
class SauceMaterialsConfig;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing::Sauce {

class SauceLayer;

/// Something that tips for as long as the child holds it, and pours while it is tipped all the way.
class PouringRig : public engine::Component {
  REFLECTED(PouringRig)
 public:
  /// From 0, upright, to 1.
  void SetAddingTiltState(float value);

 protected:
  engine::Ref<engine::SceneObject> _toolWp;  // carries what is tipped
  engine::Ref<engine::Animator> _animator;   // is told "f_toolWork"

 private:
  engine::Ref<engine::Animator> _waterflowAnimator;  // the stream: "t_show", "t_hide"

  PouringTilt _tilt;
};

/// Holds a bottle over the pan.
class PouringLiquid : public PouringRig, public IAddProductAnimation, public Cold::IAddProduct {
  REFLECTED(PouringLiquid)
 public:
  void Init(engine::Ref<engine::SceneObject> moveParent, engine::Ref<engine::Animator> bottleAnimator,
            engine::Ref<InputManager::IInputItem> inputItem);
  void Open();
  /// The bottle is carried off.
  void Hide(engine::Action<> endAnimationCallback);
  void Dispose();

  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }
  engine::Ref<engine::SceneObject> ToolWp() const override { return _toolWp; }
  engine::Ref<engine::SceneObject> CustomParentWp() const override { return _customParentWp; }
  engine::Ref<engine::SceneObject> RootWp() const override { return _rootWp; }
  engine::Ref<engine::SceneObject> Hand() const override { return _hand; }
  engine::Ref<engine::SceneObject> MoveParent() const override { return _moveParent; }
  engine::Ref<engine::SceneObject> ContentRoot() const override { return Owner(); }

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::SceneObject> _customParentWp, _rootWp, _hand;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;

  engine::Ref<engine::SceneObject> _moveParent;
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::Animator> _bottleAnimator;
  engine::Action<> _hideCallback;
};

/// Holds the pan over the dish for the finished sauce.
class PouringPan : public PouringRig {
  REFLECTED(PouringPan)
 public:
  void PlaceOnPosition(engine::Ref<engine::SceneObject> moveParent, engine::Action<> callback);
  /// Tips it further as it empties, so that the last of the sauce runs out too. Both from 0 to 1. Once all is poured,
  /// it stays tipped.
  void Empty(float tilt, float poured);
  engine::Ref<InputManager::BaseInputItem> InputItem() const { return _inputItem; }

 private:
  engine::Ref<engine::SplineMesh> _stream;  // from inside the pan down into the dish
  engine::Ref<InputManager::BaseInputItem> _inputItem;
};

/// The dish in which the finished sauce rises.
class SaucePourOutPlate : public engine::Component {
  REFLECTED(SaucePourOutPlate)
 public:
  engine::Ref<engine::SceneObject> RootWp() const { return _rootWp; }
  void InitVisual(const SauceMaterialsConfig& materialsConfig, ProductId productId);
  void Enable();
  /// From 0, empty, to 1.
  void Process(float progress);
  /// It falls from the pan's lip into the sauce.
  void Catch(const ISauceFryingPan::PouredPiece& food);

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::SceneObject> _rootWp;
  engine::Ref<SauceLayer> _sauceLayer;
  std::vector<engine::Ref<engine::SceneObject>> _places;  // for the first pieces; the others lie as they did in the pan

  float _progress = 0;
};

}  // namespace Kitchen::SceneParts::HotProcessing::Sauce
