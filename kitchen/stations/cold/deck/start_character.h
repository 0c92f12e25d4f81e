#pragma once

#include "engine/container/services.h"
#include "kitchen/core/hands/grabbable_element.h"

namespace engine {
class Particles;
}
namespace Kitchen {
class IColdProcessingHolder;
class ProductView;
}  // namespace Kitchen
namespace Kitchen::SceneParts::Common {
class IGrabber;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The meat's grand entrance in three shots: it leaps out of the picture, comes down on the camera, and hits the board.
class IStartCharacterAnimation {
 public:
  virtual ~IStartCharacterAnimation() = default;
  virtual void PickProduct(engine::Action<> onComplete) = 0;
  virtual void ShowFallWormView(engine::Action<> onComplete) = 0;
  virtual void ShowFallFrontView(engine::Action<> onComplete) = 0;
  virtual void Dispose() = 0;
};

class StartCharacterAnimation : public engine::Component, public IStartCharacterAnimation {
  REFLECTED(StartCharacterAnimation)
 public:
  static constexpr const char* TFallStart = "t_fallStart";
  static constexpr const char* TFallEnd = "t_fallEnd";

  void PickProduct(engine::Action<> onComplete) override;
  void ShowFallWormView(engine::Action<> onComplete) override;
  void ShowFallFrontView(engine::Action<> onComplete) override;
  void Dispose() override { Owner()->SetActive(false); }

 private:
  void StartFalling();
  void HitBoard();

  engine::Injected<IColdProcessingHolder> _coldProcessingHolder;
  engine::Ref<engine::SceneObject> _productFallRoot;
  engine::Ref<engine::Animator> _productFallAnimator;
  engine::Ref<engine::SceneObject> _startFallWormView, _endFallWormView;
  engine::Ref<engine::SceneObject> _startFallFrontView;
  engine::Ref<engine::Particles> _meatFallFx;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
};

/// The borrowed hand fetches a product from the table, to take it to the sink.
class IStartCharacterPick {
 public:
  virtual ~IStartCharacterPick() = default;
  /// Where the hand takes hold: for cameras.
  virtual engine::Ref<engine::SceneObject> FocusRoot() const = 0;
  virtual void PlayInAnimation(engine::Ref<Common::IGrabber> grabber, engine::Ref<ProductView> productView,
                               engine::Action<> onComplete) = 0;
  virtual void PlayOutAnimation(engine::Ref<Common::IGrabber> grabber, engine::Action<> onComplete) = 0;
};

class StartCharacterPick : public engine::Component, public IStartCharacterPick {
  REFLECTED(StartCharacterPick)
 public:
  engine::Ref<engine::SceneObject> FocusRoot() const override { return _focusRoot; }
  void PlayInAnimation(engine::Ref<Common::IGrabber> grabber, engine::Ref<ProductView> productView,
                       engine::Action<> onComplete) override;
  void PlayOutAnimation(engine::Ref<Common::IGrabber> grabber, engine::Action<> onComplete) override;

 private:
  engine::Ref<engine::SceneObject> _focusRoot;

  GrabbableRef _grabbable;
  engine::Ref<engine::SceneObject> _parent;  // the product's, before the hand took it
};

}  // namespace Kitchen::SceneParts::ColdProcessing
