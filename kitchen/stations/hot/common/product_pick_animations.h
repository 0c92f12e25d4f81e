#pragma once

#include "engine/objects/component.h"
#include "engine/tween/sequence.h"
#include "kitchen/core/hands/grabbable_element.h"

namespace Kitchen::SceneParts::Common {
class IGrabber;
}
namespace Sound {
class ProductPickHandSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

class PickRawProduct;

/// The borrowed hand fetches a raw product from in front of the grill.
class IProductPickAnimHand {
 public:
  using GrabberRef = engine::Ref<Common::IGrabber>;

  virtual ~IProductPickAnimHand() = default;
  /// Where the hand takes hold, for the cameras.
  virtual engine::Ref<engine::SceneObject> FocusRoot() const = 0;
  /// Reaches for it and holds it.
  virtual void PlayInAnimation(GrabberRef grabber, engine::Ref<PickRawProduct> product,
                               engine::Action<> onComplete) = 0;
  virtual void PlayInOutAnimation(GrabberRef grabber, engine::Ref<PickRawProduct> product,
                                  engine::Action<> onComplete) = 0;
  /// Carries it out of the picture and leaves it there, for the step to hide.
  virtual void PlayOutAnimation(GrabberRef grabber, engine::Action<> onComplete) = 0;
};

/// A raw product hops out of the picture by itself.
class IProductPickAnimJump {
 public:
  virtual ~IProductPickAnimJump() = default;
  virtual void PlayAnimation(engine::Ref<PickRawProduct> product, engine::Action<> onComplete) = 0;
};

class ProductPickAnimHand : public engine::Component, public IProductPickAnimHand {
  REFLECTED(ProductPickAnimHand)
 public:
  engine::Ref<engine::SceneObject> FocusRoot() const override { return _focusRoot; }
  void PlayInAnimation(GrabberRef grabber, engine::Ref<PickRawProduct> product, engine::Action<> onComplete) override;
  void PlayInOutAnimation(GrabberRef grabber, engine::Ref<PickRawProduct> product,
                          engine::Action<> onComplete) override;
  void PlayOutAnimation(GrabberRef grabber, engine::Action<> onComplete) override;

 private:
  engine::Sequence Reach(GrabberRef grabber, engine::Ref<PickRawProduct> product, float secondsToGrip);
  void AppendCarryOut(const engine::Sequence& sequence, GrabberRef grabber, engine::Action<> onComplete);

  engine::Ref<engine::SceneObject> _focusRoot;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::ProductPickHandSFXPlayer> _sfxPlayer;

  GrabbableRef _grabbable;
  engine::Ref<PickRawProduct> _product;
  engine::Ref<engine::SceneObject> _parent;  // the product's, before the hand took it
};

class ProductPickAnimJump : public engine::Component, public IProductPickAnimJump {
  REFLECTED(ProductPickAnimJump)
 public:
  void PlayAnimation(engine::Ref<PickRawProduct> product, engine::Action<> onComplete) override;

 private:
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::ProductPickHandSFXPlayer> _sfxPlayer;
};

}  // namespace Kitchen::SceneParts::HotProcessing
