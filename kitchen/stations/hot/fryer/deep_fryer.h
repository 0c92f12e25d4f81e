/*
 * Declares a fryer and its basket, each as an interface with the component behind it. The fryer
 * hands out the basket and the waypoints separately, so it is the caller who picks the waypoint
 * for Cell::Prepare or Cell::Move. The fryer's Init and Dispose just switch its object on and off,
 * and the oil keeps its level until SetFillingValue is called.
 */
#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"
#include "engine/tween/ease.h"
#include "gameplays/input/i_input_item.h"
#include "gameplays/swipe/swipe_settings.h"

namespace engine {
class ImpulseSource;
class Particles;
}  // namespace engine

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

/// The fryer's basket.
class ICell {
 public:
  virtual ~ICell() = default;
  virtual engine::Ref<engine::SceneObject> ProductWp() const = 0;
  // Handed out by reference: the settings belong to the basket, which has to outlive their use.
  virtual const Gameplays::Swipe::SwipeGameplayComponentsSettings& DownSwipeAction() const = 0;
  virtual const Gameplays::Swipe::SwipeGameplayComponentsSettings& UpSwipeAction() const = 0;
  /// Brings it over the oil, where it stops with a jolt.
  virtual void Prepare(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) = 0;
  /// Lowers or lifts it.
  virtual void Move(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) = 0;
};

// Both moves tween the owner itself, so whatever is attached to it comes along. Their callbacks
// run when the tween ends, not within the call.
class Cell : public engine::Component, public ICell {
  REFLECTED(Cell)
 public:
  engine::Ref<engine::SceneObject> ProductWp() const override { return _productWp; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& DownSwipeAction() const override { return _downSwipeAction; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& UpSwipeAction() const override { return _upSwipeAction; }
  void Prepare(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) override;
  void Move(engine::Ref<engine::SceneObject> wp, engine::Action<> endCallback) override;

 private:
  // Cell only hands this out, and its own moves do not read it.
  engine::Ref<engine::SceneObject> _productWp;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _downSwipeAction;
  Gameplays::Swipe::SwipeGameplayComponentsSettings _upSwipeAction;
  // By default the way over the oil takes 1 second, and a later move half of that.
  float _prepareDuration = 1;  // seconds
  engine::Ease _prepareEase = engine::Ease::InOutSine;
  engine::Ref<engine::ImpulseSource> _shakeImpulse;
  // Used once at the end of Prepare; Move ends without a jolt.
  float _shakeForce = 0.05f;
  float _moveDuration = 0.5f;  // seconds
  engine::Ease _moveEase = engine::Ease::InOutSine;
};

/// The appliance, with its switch, its thermometer and its oil.
class IDeepFryer {
 public:
  virtual ~IDeepFryer() = default;
  virtual engine::Ref<ICell> DeepFryerCell() const = 0;
  /// Above the oil, where the bottle pours.
  virtual engine::Ref<engine::SceneObject> DeepFryerCenterWp() const = 0;
  /// The basket's place above the oil, and in it.
  virtual engine::Ref<engine::SceneObject> CellPrepareWp() const = 0;
  // A Move to this waypoint lowers the basket, and a Move back to CellPrepareWp lifts it.
  virtual engine::Ref<engine::SceneObject> CellFryingWp() const = 0;
  virtual engine::Ref<InputManager::IInputItem> SwitcherInputItem() const = 0;
  virtual engine::Ref<engine::SceneObject> OilSurface() const = 0;

  virtual void Init() = 0;
  // Turns the switch and no more: the heating has to be started by a call of its own, for instance
  // from the callback.
  virtual void SwitchOnAnimation(engine::Action<> endCallback) = 0;
  // There is no callback, so a step that waits for the heat must keep the time itself.
  virtual void Heating() = 0;
  /// The level of the oil: 0 empty, 1 full.
  virtual void SetFillingValue(float value) = 0;
  virtual void Dispose() = 0;
};

// Keeps no record of how far the frying has come. The order of filling, switching on and heating
// is up to the caller.
class DeepFryer : public engine::Component, public IDeepFryer {
  REFLECTED(DeepFryer)
 public:
  engine::Ref<ICell> DeepFryerCell() const override { return _cell; }
  engine::Ref<engine::SceneObject> DeepFryerCenterWp() const override { return _deepFryerCenterWp; }
  engine::Ref<engine::SceneObject> CellPrepareWp() const override { return _cellPrepareWp; }
  engine::Ref<engine::SceneObject> CellFryingWp() const override { return _cellFryingWp; }
  engine::Ref<InputManager::IInputItem> SwitcherInputItem() const override { return _switcherInputItem; }
  engine::Ref<engine::SceneObject> OilSurface() const override { return _oilSurface; }

  void Init() override { Owner()->SetActive(true); }
  void SwitchOnAnimation(engine::Action<> endCallback) override;
  void Heating() override;
  void SetFillingValue(float value) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _deepFryerCenterWp;
  engine::Ref<engine::SceneObject> _switcher;
  engine::Ref<InputManager::IInputItem> _switcherInputItem;
  // The time for a quarter turn, 90 degrees.
  float _switchingDuration = 0.5f;  // seconds
  engine::Ref<engine::SceneObject> _oilSurface;
  // Of this mark and the full one only the height counts; SetFillingValue blends between the two.
  engine::Ref<engine::SceneObject> _oilLevelEmptyWp;
  engine::Ref<engine::SceneObject> _oilLevelFullWp;
  engine::Ref<engine::SceneObject> _thermometer;  // the needle
  // The needle turns 180 degrees in this time, so at 5 seconds it makes 36 degrees a second on
  // average.
  float _heatingDuration = 5;                     // seconds
  engine::Ref<ICell> _cell;
  engine::Ref<engine::SceneObject> _cellPrepareWp;
  engine::Ref<engine::SceneObject> _cellFryingWp;
  engine::Ref<engine::Particles> _heatingParticles;
};

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
