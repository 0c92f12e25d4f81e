#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/cold/press/i_press_cutlet.h"

namespace engine {
class Animator;
class ImpulseSource;
class Particles;
}  // namespace engine
namespace Kitchen {
class HandView;
class UniversalAnimatorHandler;
}  // namespace Kitchen

namespace Kitchen::SceneParts::ColdProcessing {

class PressCutlet : public engine::Component, public IPressCutlet {
  REFLECTED(PressCutlet)
 public:
  /// Past the last swipe, that one is repeated.
  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override;
  engine::Ref<engine::SceneObject> ProcessedCutlet() const override { return _meatCutlet; }
  void DumpMeat(bool isMeatBall) override;
  void ShowMeat() override;
  void ShowRing(engine::Action<> callback) override;
  void ShowPress() override;
  void PlayPressAnimation(engine::Action<> callback) override;
  void CompletePress() override;
  void Dispose() override { Owner()->SetActive(false); }

  // The events of the press's clips.
  void PressRingFall();
  void PressAnimationEnd();
  void SetHandGrip();
  /// Under the press the heap becomes a flat patty.
  void HideMeat();
  /// Each shake is stronger than the one before.
  void ShakeCameraWhilePress();

 protected:
  void OnCreate() override;

 private:
  std::vector<Gameplays::Swipe::SwipeGameplayComponentsSettings> _swipeActions;
  engine::Ref<engine::Animator> _dumpingAnimator;  // is told "t_startFall"
  engine::Ref<engine::Particles> _dumpMeatFx;
  engine::Ref<UniversalAnimatorHandler> _animatorHandler;  // of the dumping
  engine::Ref<engine::SceneObject> _cutletVisual;          // the two looks of what is dumped
  engine::Ref<engine::SceneObject> _meatBallVisual;
  std::vector<engine::Ref<engine::Animator>> _meatBallAnimators;
  engine::Ref<engine::SceneObject> _meatMinced;  // the heap under the press
  engine::Ref<engine::SceneObject> _meatCutlet;
  engine::Ref<engine::SceneObject> _meatParent;  // of both; its height flattens them
  engine::Ref<engine::Animator> _pressAnimator;  // is told "t_showElement", "t_swipeReaction" and "t_hideElement"
  engine::Ref<HandView> _pressHand;
  engine::Ref<engine::ImpulseSource> _ringFallShakeImpulse;
  engine::Ref<engine::ImpulseSource> _pressWorkShakeImpulse;
  float _pressWorkShakeForce = 0.03f;  // of the next shake

  mutable std::size_t _nextSwipe = 0;
  engine::Action<> _pressAnimationCallback;
  engine::Action<> _pressRingFallAnimationCallback;
};

/// Stands beside the press's animator and hands on the events of its clips.
class PressAnimatorEventHandler : public engine::Component {
  REFLECTED(PressAnimatorEventHandler)
 public:
  void PressRingFall() { _pressCutlet->PressRingFall(); }
  void PressAnimationEnd() { _pressCutlet->PressAnimationEnd(); }
  void SetHandGrip() { _pressCutlet->SetHandGrip(); }
  void HideMeat() { _pressCutlet->HideMeat(); }
  void ShakeCameraWhilePress() { _pressCutlet->ShakeCameraWhilePress(); }

 private:
  engine::Ref<PressCutlet> _pressCutlet;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
