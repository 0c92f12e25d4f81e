#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "gameplays/input/i_input_item.h"
#include "kitchen/stations/hot/common/pouring_tilt.h"

namespace engine {
class Animator;
}
namespace Kitchen {
class CommonWaterFlowController;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

/// The rig that tips the bottle over the fryer, with the stream of oil.
class AddingOilObject : public engine::Component {
  REFLECTED(AddingOilObject)
 public:
  engine::Ref<engine::SceneObject> BottleWp() const { return _bottleWp; }

  /// It stands at the first waypoint and faces the second.
  void Init(engine::Ref<engine::SceneObject> pouringWp, engine::Ref<engine::SceneObject> bottleStartWp);
  /// From 0, upright, to 1.
  void SetTiltStateValue(float value);
  void OutAnimation(engine::Action<> endCallback);
  void Dispose() { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _root;
  engine::Ref<engine::Animator> _animator;  // "f_toolWork", "t_out"; without one it never tilts
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<engine::SceneObject> _bottleWp;
  engine::Ref<CommonWaterFlowController> _oilFlowController;

  PouringTilt _tilt;
  engine::Action<> _endAnimationCallback;
};

/// The bottle that pours. It takes the place of the one on the counter, opens, and jumps to where this object is.
class OilBottle : public engine::Component {
  REFLECTED(OilBottle)
 public:
  engine::Ref<InputManager::IInputItem> InputItem() const { return _inputItem; }

  void Init(engine::Ref<engine::SceneObject> startWp, engine::Ref<engine::SceneObject> parent,
            engine::Action<> endCallback);
  void Dispose() { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _root;  // its origin is the bottle's mouth
  engine::Ref<engine::SceneObject> _hand;  // takes the bottle where it stands, and comes along
  engine::Ref<InputManager::IInputItem> _inputItem;
  engine::Ref<engine::Animator> _animator;  // "t_open"
  float _jumpForce = 0.2f;                  // metres
  float _jumpDuration = 1;                  // seconds
};

/// The pouring of the oil.
class IAddingOil {
 public:
  virtual ~IAddingOil() = default;
  virtual void Init(engine::Ref<engine::SceneObject> pouringWp, engine::Ref<engine::SceneObject> bottleStartWp,
                    engine::Action<> endCallback) = 0;
  /// What the child holds.
  virtual engine::Ref<InputManager::IInputItem> GetOilInputItem() const = 0;
  virtual void SetAddingTiltState(float value) = 0;
  virtual void OilBottleOutAnimation(engine::Action<> endCallback) = 0;
  virtual void Dispose() = 0;
};

class AddingOil : public engine::Component, public IAddingOil {
  REFLECTED(AddingOil)
 public:
  void Init(engine::Ref<engine::SceneObject> pouringWp, engine::Ref<engine::SceneObject> bottleStartWp,
            engine::Action<> endCallback) override;
  engine::Ref<InputManager::IInputItem> GetOilInputItem() const override { return _oilBottle->InputItem(); }
  void SetAddingTiltState(float value) override { _addingOilObject->SetTiltStateValue(value); }
  void OilBottleOutAnimation(engine::Action<> endCallback) override {
    _addingOilObject->OutAnimation(std::move(endCallback));
  }
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<AddingOilObject> _addingOilObject;
  engine::Ref<OilBottle> _oilBottle;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
