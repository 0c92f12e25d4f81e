/*
 * Holds the scene objects of the two meat halves together with the state that tells which half is
 * being rolled. Callers see it through IMeatBalls; the start trigger alone is open to others as a
 * static function, which needs no instance. The number and the animator of the current half belong
 * together and change in TurnToHalf.
 */
#pragma once

#include <vector>

#include "engine/objects/component.h"
#include "kitchen/stations/cold/meat_balls/i_meat_balls.h"

namespace engine {
class Animator;
class ImpulseSource;
}  // namespace engine
namespace Sound {
class UniversalSFXHandler;
}

namespace Kitchen::SceneParts::ColdProcessing {

class MeatBalls : public engine::Component, public IMeatBalls {
  REFLECTED(MeatBalls)
 public:
  // Name of the animator trigger that SetStartState sends; the animator's own parameter must bear
  // the same name.
  static constexpr const char* TMeatBallState = "t_setStartState";

  /// Makes lumps of these halves at the next tween update: an animator that is switched off hears nothing.
  static void SetStartState(const engine::Tracked* owner, const std::vector<engine::Ref<engine::Animator>>& halves);

  const Gameplays::Swipe::SwipeGameplayComponentsSettings& SwipeGameplayComponentsSettings() const override {
    return _swipeGameplayComponentsSettings;
  }
  engine::Ref<engine::SceneObject> CameraFocusWp() const override { return _cameraFocusWp; }
  void Init(engine::Ref<engine::SceneObject> productWp) override;
  void PlayShake() override;
  void MeatBallsReaction(engine::Action<> onCompleteCallback) override;
  engine::Ref<engine::SceneObject> GetCurrentTipWp() const override;
  void IncreaseProductNumber() override;
  void PlayProgressSfx() override;
  void StopProgressSfx() override;
  void SetProductState(float value) override;
  // Only switches the object off. The current half and the stored rotations stay as they are until
  // the next Init.
  void Dispose() override { Owner()->SetActive(false); }

 private:
  // Any number but 1 counts as the right half.
  bool IsAtLeftHalf() const { return _currentProductNumber == 1; }
  // Also picks the animator and moves the camera point, so the number should not be set on its
  // own.
  void TurnToHalf(int number);

  engine::Ref<engine::SceneObject> _productRoot;
  // These get the start trigger; the roundness goes to the left or right animator below.
  std::vector<engine::Ref<engine::Animator>> _meatBallAnimators;
  // Moved to the tip of the current half at each turn to a half.
  engine::Ref<engine::SceneObject> _cameraFocusWp;
  float _reactionMoveOffset = 0.05f;   // metres that each half moves aside
  float _reactionMoveDuration = 0.5f;  // seconds
  Gameplays::Swipe::SwipeGameplayComponentsSettings _swipeGameplayComponentsSettings;
  engine::Ref<engine::SceneObject> _leftMeatBall;
  engine::Ref<engine::Animator> _leftMeatBallAnimator;  // is told "f_sphereState"
  // Where the finger's circling is measured for this half, and the position that the camera point
  // takes over.
  engine::Ref<engine::SceneObject> _traceDistanceTipWpLeft;
  engine::Ref<engine::SceneObject> _leftMeatRotationReference;  // how the finished ball is turned
  engine::Ref<engine::SceneObject> _rightMeatBall;
  engine::Ref<engine::Animator> _rightMeatBallAnimator;
  engine::Ref<engine::SceneObject> _traceDistanceTipWpRight;
  engine::Ref<engine::SceneObject> _rightMeatRotationReference;
  engine::Ref<engine::ImpulseSource> _shake;
  float _shakeForce = 0.15f;
  engine::Ref<Sound::UniversalSFXHandler> _sfxHandler;

  int _currentProductNumber = 1;  // 1 is the left half, 2 the right one
  // Empty until Init; afterwards the left or the right animator, in step with the number above.
  engine::Ref<engine::Animator> _currentProductAnimator;
  // Both are overwritten in Init with the rotations that the halves have at that time.
  engine::quat _initialLeftMeatBallRotation{1, 0, 0, 0};
  engine::quat _initialRightMeatBallRotation{1, 0, 0, 0};
};

}  // namespace Kitchen::SceneParts::ColdProcessing
