/*
 * Declares the cinema of a hand that picks up a knife, as an interface for the storyboards and a
 * component whose poses, times and eases are set in the scene. The two animated calls report their
 * end through a callback, and the others take effect without one.
 */
#pragma once

#include "engine/objects/component.h"
#include "engine/tween/ease.h"

namespace Common::InteractionElement {
class BasicGrabbableElement;
}
namespace Kitchen {
class HandView;
}
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

/// The chef's hand takes the knife from the table.
class IPickKnifeCinema {
 public:
  virtual ~IPickKnifeCinema() = default;
  // Call it before the others: it saves where hand and knife are, shows them and sets the starting
  // grip.
  virtual void Init() = 0;
  // The callback comes once the knife is in the hand, so TakeAway can be started from it.
  virtual void TakeKnife(engine::Action<> endAnimationCallback) = 0;
  virtual void TakeAway(engine::Action<> endAnimationCallback) = 0;
  /// Hides both, each back where it started.
  virtual void Dispose() = 0;
};

class PickKnifeCinema : public engine::Component, public IPickKnifeCinema {
  REFLECTED(PickKnifeCinema)
 public:
  void Init() override;
  void TakeKnife(engine::Action<> endAnimationCallback) override;
  void TakeAway(engine::Action<> endAnimationCallback) override;
  void Dispose() override;

 private:
  // Durations are seconds.
  engine::Ref<engine::SceneObject> _handRoot;
  engine::Ref<HandView> _handView;
  // Applied at once by Init; TakeKnife later changes it to the grip force that the knife asks for.
  float _handStartGrip = 0.25f;
  // The object that is moved and put back, while `_knife` below is what the hand grabs.
  engine::Ref<engine::SceneObject> _knifeRoot;
  engine::Ref<::Common::InteractionElement::BasicGrabbableElement> _knife;
  engine::Ref<engine::SceneObject> _knifeStartWp;  // remembers where the knife lay
  engine::Ref<engine::SceneObject> _handTakeWp;
  // The whole reach. The grip and the knife's hop start at 80 percent of it, 0.64 s with this
  // default.
  float _handTakeDuration = 0.8f;
  engine::Ease _handTakeEase = engine::Ease::OutSine;
  engine::Ref<engine::SceneObject> _knifeToPalmWp;  // the knife hops there as the fingers close
  engine::Ease _knifeToPalmEase = engine::Ease::InOutSine;
  engine::Ref<engine::SceneObject> _takeAwayWp;
  float _takeAwayDuration = 0.7f;
  engine::Ease _takeAwayEase = engine::Ease::InCubic;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  // Filled by Init and read by Dispose, which would put the hand at the world's origin if Init had
  // never run.
  engine::vec3 _handStartPosition{0};
  engine::quat _handStartRotation{1, 0, 0, 0};
};

}  // namespace Kitchen::SceneParts::ColdProcessing
