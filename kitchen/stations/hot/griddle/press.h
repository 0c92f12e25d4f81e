#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/hot/griddle/i_teppan.h"

namespace engine {
class ImpulseSource;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::HotProcessing {

/// Rolls what hangs below it round on the spot, like a coin that is about to lie down. It walks a tiny circle, faces
/// the middle, and leans that way.
class FlattingPressController : public engine::Component {
  REFLECTED(FlattingPressController)
 public:
  static constexpr float Radius = 0.0001f;

  void Activate(const engine::SceneObject& productWp);
  void SetSpeedType(FlattingSpeedType speed);
  /// It leaves its object alone until it is activated again.
  void ResetState();

 protected:
  void OnUpdate() override;

 private:
  engine::quat FacingTheMiddle() const;

  float _fastSpeed = 120;    // degrees a second
  float _slowSpeed = 40;     // degrees a second
  float _tiltAngle = 10;     // degrees
  float _offsetY = 0.01f;    // metres over the product
  float _tiltLerpSpeed = 1;  // share of the missing tilt that is made up in a second

  float _currentAngle = 0, _currentSpeed = 0, _currentTiltAngle = 0, _targetTiltAngle = 0;
  bool _isActive = false;
  engine::vec3 _startPosition{0};
  bool _initialized = false;
};

class Press : public engine::Component, public IPress {
  REFLECTED(Press)
 public:
  engine::Ref<engine::SceneObject> Root() const override { return _root; }
  float PressDuration() const override { return _pressDuration; }
  engine::Ease PressEaseType() const override { return _pressEaseType; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void PressPrepare(engine::Ref<engine::SceneObject> productWp, engine::Action<> onComplete) override;
  void PressAnimation(engine::Action<> onComplete) override;
  void FlattingPrepare(engine::Ref<engine::SceneObject> productWp) override;
  void SetPressState(PressStates state) override;
  void MoveToWp(engine::Ref<engine::SceneObject> wp, engine::Action<> onComplete, bool isOut) override;
  void SetFlattingSpeedType(FlattingSpeedType speed) override { _flattingController->SetSpeedType(speed); }
  void Dispose() override;

 private:
  engine::Ref<engine::SceneObject> _root;      // the whole press with the hand
  engine::Ref<engine::SceneObject> _toolRoot;  // its plate
  float _prepareOffsetY = 0.07f;               // metres over the griddle, where it waits
  float _prepareDuration = 1;
  engine::Ease _prepareEaseType = engine::Ease::Linear;
  float _pressOffsetY = 0.005f;  // and where its stroke ends
  float _pressDuration = 0.5f;
  engine::Ease _pressEaseType = engine::Ease::Linear;  // of the ball that gives way
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  float _moveToWpDuration = 1;
  engine::Ease _toWpEaseType = engine::Ease::InCubic;
  float _moveToOutWpDuration = 2;
  engine::Ease _outEaseType = engine::Ease::InCubic;
  engine::Ref<engine::SceneObject> _pressParent, _flattingParent;  // the plate's, in either state
  engine::Ref<FlattingPressController> _flattingController;

  engine::Ref<engine::SceneObject> _currentProductWp;
};

class TeppanMeatBallsPress : public engine::Component, public ITeppanMeatBallsPress {
  REFLECTED(TeppanMeatBallsPress)
 public:
  engine::Ref<IPress> PressTool() const override { return _pressTool; }
  void Init(Product first, Product second, const LoadProduct& load) override;
  Product GetCurrentProduct() const override { return _isFirstProduct ? _firstPressProduct : _secondPressProduct; }
  Product GetCurrentFlattedProduct() const override {
    return _isFirstProduct ? _firstFlattedProduct : _secondFlattedProduct;
  }
  void SetProductState(float value) override;
  void ChangeCurrentProductState() override;
  void PressReaction(float duration, engine::Ease ease) override;
  void FlattingReaction(engine::Ref<engine::SceneObject>& pressWp, bool& isComplete) override;
  void Dispose() override;

 private:
  engine::Ref<engine::SceneObject> _garbageProductsRoot;  // switched off: the patties wait there, the balls end there
  engine::Ref<IPress> _pressTool;
  engine::vec3 _pressedCutletScale{1};  // of a squashed ball
  engine::Ref<engine::SceneObject> _pressUpWp, _pressOutWp;
  engine::Ref<engine::ImpulseSource> _impulseSource;
  engine::vec3 _flattedCutletScale{1};  // of a patty that is the size of a squashed ball
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  bool _isFirstProduct = true;
  Product _firstPressProduct, _secondPressProduct, _firstFlattedProduct, _secondFlattedProduct;
  engine::Ref<engine::SceneObject> _currentProductRoot;  // what is being spread
};

}  // namespace Kitchen::SceneParts::HotProcessing
