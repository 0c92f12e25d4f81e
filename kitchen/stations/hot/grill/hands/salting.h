#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/hot/grill/i_grill.h"

namespace engine {
class Animator;
class AnimatorController;
class Particles;
}  // namespace engine
namespace Kitchen {
class HandView;
}
namespace Sound {
class SaltingSFXPlayer;
class UniversalSFXHandler;
}  // namespace Sound

namespace Kitchen::SceneParts::HotProcessing {

class SaltingInstrument;
class SaltingProduct;

/// One way to season: its clips, and what their events mean.
class AbstractSaltingAnimation {
  REFLECTED_RECORD(AbstractSaltingAnimation)
  static constexpr float RightHandStartAnimationGrip = 2;
  static constexpr float LeftHandStartAnimationGrip = 1.65f;

  virtual ~AbstractSaltingAnimation() = default;
  engine::Ref<engine::AnimatorController> AnimatorController() const { return _animatorController; }
  virtual void Init(engine::Ref<HandView> rightHand, engine::Ref<HandView> leftHand, engine::Action<> disposeCallback);
  virtual void PrepareHands() = 0;
  virtual void SpinAnimationEnd() { AnimationEndCallback(); }
  virtual void EndAnimationEnd() = 0;

  engine::Action<> AnimationEndCallback, DisposeEndCallback;

 protected:
  engine::Ref<engine::AnimatorController> _animatorController;
  engine::Ref<HandView> _rightHand, _leftHand;
};

/// One hand brings the mill and the other joins it; afterwards they put themselves away.
class FullSaltingAnimation : public AbstractSaltingAnimation {
  REFLECTED_RECORD(FullSaltingAnimation)
  void PrepareHands() override;
  void EndAnimationEnd() override { DisposeEndCallback(); }
};

/// A way to season in which both hands are on the mill from the start.
class ShortSaltingAnimation : public AbstractSaltingAnimation {
  REFLECTED_RECORD(ShortSaltingAnimation)
  void PrepareHands() override;
  void EndAnimationEnd() override {}
};

class Salting : public engine::Component, public ISalting {
  REFLECTED(Salting)
 public:
  /// The two halves of a mill, which turn against each other, or the places for them in the hands.
  struct InstrumentParts {
    REFLECTED_RECORD(InstrumentParts)
    engine::Ref<engine::SceneObject> Bottom() const { return _bottom; }
    engine::Ref<engine::SceneObject> Top() const { return _top; }

   private:
    engine::Ref<engine::SceneObject> _bottom, _top;
  };

  void StartSalting(ProductId seasoning, engine::Ref<SimpleGrilledProduct> product, SaltingMode mode) override;
  void StartSpin(engine::Action<> endCallback) override;
  void EndSalting(engine::Action<> endCallback) override { StartSpin(std::move(endCallback)); }
  void Dispose() override;

  // The clips' events.
  void SpinAnimationEndCallback() { _currentSaltingAnimation->SpinAnimationEnd(); }
  void EndAnimationEndCallback() { _currentSaltingAnimation->EndAnimationEnd(); }
  void PlayParticles();
  void StartSaltingSetGrip1();
  void StartSaltingSetGrip2();
  void StartSaltingSetGrip3();
  void EndSaltingSetGrip1();

 private:
  engine::Ref<engine::Animator> _animator;
  ShortSaltingAnimation _shortSaltingAnimation;
  FullSaltingAnimation _fullSaltingAnimation;
  std::vector<engine::Ref<SaltingInstrument>> _instruments;
  engine::Ref<HandView> _rightHand, _leftHand;
  InstrumentParts _instrumentPartsWps;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;
  engine::Ref<Sound::SaltingSFXPlayer> _sfxPlayer;

  engine::Ref<SaltingInstrument> _currentInstrument;
  engine::Ref<SaltingProduct> _peppered;  // none under the salt mill
  AbstractSaltingAnimation* _currentSaltingAnimation = &_shortSaltingAnimation;
};

/// The mill for salt, or for pepper.
class SaltingInstrument : public engine::Component {
  REFLECTED(SaltingInstrument)
 public:
  Kitchen::ProductId ProductId() const { return _productId; }
  void SetState(bool shown);
  /// Its halves go into the hands, and the grains fall from the lower one.
  void Mount(const Salting::InstrumentParts& wps);
  void PlayParticles();

 private:
  Kitchen::ProductId _productId = Kitchen::ProductId::Unknown;
  Salting::InstrumentParts _instrumentParts;
  engine::Ref<engine::Particles> _particles;  // may be none
};

}  // namespace Kitchen::SceneParts::HotProcessing
