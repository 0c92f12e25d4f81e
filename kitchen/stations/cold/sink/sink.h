/*
 * Declares the scene components of the sink and the Sink that ties them together. Sink keeps the
 * stages behind their interfaces, so callers reach them through its getters and needn't know the
 * concrete classes. It also holds the current product: SinkEnterInit takes one, while the later
 * FaucetInit, WashingInit and EndInit take none, so the entry has to come first.
 */
#pragma once

#include "engine/objects/component.h"
#include "kitchen/stations/cold/sink/i_sink.h"

namespace engine {
// Forward declarations do here because the header names these classes only inside engine::Ref;
// code that uses the objects has to include their own headers.
class ImpulseSource;
}
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen
namespace Sound {
class SinkEndSFXPlayer;
class SinkEnterSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::ColdProcessing {

class SinkEnter : public engine::Component, public ISinkEnter {
  REFLECTED(SinkEnter)
 public:
  // Read before Init: the storyboard creates the washing product at this point and only then hands
  // it to the sink.
  engine::Ref<engine::SceneObject> StartProductWp() const override { return _startProductWp; }
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  void Init(WashingProductRef product) override;
  void ThrowProduct(engine::Action<> endAnimationCallback) override;
  void CutPartJumpOut(engine::Action<> endAnimationCallback) override;
  // Switches the scene object off and destroys nothing; _product and _productCutOutPart keep their
  // values.
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _startProductWp;
  engine::Ref<engine::SceneObject> _sinkBottomWp;
  engine::Ref<engine::SceneObject> _cutOutWp;  // where the stalk jumps to
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  float _fallingProductDuration = 0.3f;  // seconds
  engine::Ref<engine::ImpulseSource> _shakeImpulse;
  float _shakeForce = 0.15f;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::SinkEnterSFXPlayer> _sfxPlayer;

  WashingProductRef _product;
  engine::Ref<engine::SceneObject> _productCutOutPart;
};

class Washing : public engine::Component, public IWashing {
  REFLECTED(Washing)
 public:
  void Init(WashingProductRef product) override;
  void PrepareFaucet(engine::Action<> endAnimationCallback) override;
  engine::Ref<engine::SceneObject> GetWashingWp() const override { return _washingWp; }
  void Dispose() override { Owner()->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> _washingWp;

  engine::Ref<engine::SceneObject> _productRoot;
};

class SinkEnd : public engine::Component, public ISinkEnd {
  REFLECTED(SinkEnd)
 public:
  // Takes two separate callbacks, one to dispose and one for the end of the animation; only the
  // latter has a field below.
  void HandAnimation(WashingProductRef product, engine::Action<> dispose,
                     engine::Action<> endAnimationCallback) override;

 protected:
  void OnCreate() override;

 private:
  engine::Ref<engine::SceneObject> _handAnimationObject;  // goes to where the product wants the hand
  engine::Ref<engine::SceneObject> _handGrabParent;       // carries the product
  engine::Ref<HandView> _handView;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::SinkEndSFXPlayer> _sfxPlayer;

  // A field, so that the callback can outlive the HandAnimation call that brings it.
  engine::Action<> _endAnimationCallback;
};

class Sink : public engine::Component, public ISink {
  REFLECTED(Sink)
 public:
  // The washing mini-game and the storyboard that ends the washing both get their product from
  // here.
  WashingProductRef CurrentProduct() const override { return _currentProduct; }
  engine::Ref<engine::SceneObject> SinkBottomWp() const override { return _sinkBottomWp; }
  engine::Ref<ISinkEnter> Enter() const override { return _sinkEnter; }
  engine::Ref<IFaucet> Faucet() const override { return _faucet; }
  // Inside this class the name Washing means this getter and hides the component class declared
  // above; the same goes for SinkEnd.
  engine::Ref<IWashing> Washing() const override { return _washing; }
  engine::Ref<ISinkEnd> SinkEnd() const override { return _sinkEnd; }

  void SinkEnterInit(WashingProductRef product) override;
  void FaucetInit() override;
  void WashingInit() override;
  void PrepareWashing(engine::Action<> endAnimationCallback) override;
  // Does more than set up: the storyboard passes its own completion callback here as the whole of
  // its hand animation.
  void EndInit(engine::Action<> endAnimationCallback) override;

 private:
  void SetFaucetBackgroundState(bool state);

  engine::Ref<ISinkEnter> _sinkEnter;
  engine::Ref<IFaucet> _faucet;
  engine::Ref<IWashing> _washing;
  engine::Ref<ISinkEnd> _sinkEnd;
  engine::Ref<engine::SceneObject> _faucetBackground;  // the spray head at rest in the tap
  engine::Ref<engine::SceneObject> _collider;          // catches the dirt
  engine::Ref<engine::SceneObject> _sinkBottomWp;

  WashingProductRef _currentProduct;
  engine::Ref<engine::SceneObject> _currentProductRoot;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
