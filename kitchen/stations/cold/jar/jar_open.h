#pragma once

#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace engine {
class Animator;
class Particles;
}  // namespace engine
namespace Kitchen {
class HandView;
class ProductView;
}  // namespace Kitchen

namespace Kitchen::SceneParts::ColdProcessing {

/// Two hands that unscrew a jar on the board and take it away.
class IJarOpen {
 public:
  virtual ~IJarOpen() = default;
  virtual void Prepare(engine::Ref<engine::SceneObject> wp, engine::Ref<ProductView> productView) = 0;
  virtual void PlayOpenAnimation(engine::Action<> completeAnimationCallback) = 0;
  /// Hides the hands and the jar.
  virtual void Dispose() = 0;
};

class JarOpen : public engine::Component, public IJarOpen {
  REFLECTED(JarOpen)
 public:
  static constexpr const char* TOpenJar = "t_openJar";

  void Prepare(engine::Ref<engine::SceneObject> wp, engine::Ref<ProductView> productView) override;
  void PlayOpenAnimation(engine::Action<> completeAnimationCallback) override;
  void Dispose() override;

  // The clip's events.
  void ReparentCap();
  void DisableCap();
  void RightHandGrip();
  void PlayDropFx();
  void ProductReaction();
  void ReparentJar();
  void CompleteAnimation();

 private:
  engine::Ref<engine::Animator> _animator;
  engine::Ref<engine::Particles> _dropFx;
  engine::Ref<engine::SceneObject> _handRHeight;  // carries the right hand, and then the lid, at the jar's top
  engine::Ref<HandView> _rightHandRView;
  engine::Ref<engine::SceneObject> _handLParent;  // carries the jar off

  engine::Action<> _completeAnimationCallback;
  engine::Ref<ProductView> _productView;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
