#pragma once

#include <vector>

#include "engine/core/curve.h"
#include "engine/objects/component.h"
#include "engine/tween/tween.h"

// What sways and flutters in the village.

namespace engine {
class Animator;
class Renderer;
}  // namespace engine

namespace Village {

/// Puts animators out of step, so that trees don't sway as one.
class AnimatorOffsetController : public engine::Component {
  REFLECTED(AnimatorOffsetController)
 protected:
  void OnStart() override;

 private:
  std::vector<engine::Ref<engine::Animator>> _animators;
};

/// Swings plants to and fro, each by its own angle and at its own pace.
class WiggleDecor : public engine::Component {
  REFLECTED(WiggleDecor)
 protected:
  void OnStart() override;

 private:
  float RandomAngle() const { return engine::RandomFloat(_minValue, _maxValue); }
  void Swing(engine::SceneObject& plant, const engine::vec3& degrees) const;

  std::vector<engine::Ref<engine::SceneObject>> _rotateX, _rotateY, _rotateZ;  // all of them swing about z too
  float _minValue = 8, _maxValue = 14;                                         // degrees
  float _minTime = 2, _maxTime = 4;                                            // seconds
};

/// Swings flags about their own x axis, each a little after the one before.
class DecorFlags : public engine::Component {
  REFLECTED(DecorFlags)
 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _flags;
  engine::Curve _rotationCurve;  // over one swing, from 0 to 1
  float _rotationForce = 40;     // degrees where the curve is 1
  float _rotationTime = 4;       // seconds

  std::vector<engine::Tween> _tweens;
};

/// A butterfly of some colour, which sits or flies its round. Its head is at -z.
class ButterflyBehaviour : public engine::Component {
  REFLECTED(ButterflyBehaviour)
 protected:
  void OnStart() override;
  void OnDestroy() override;

 private:
  engine::Ref<engine::Animator> _butterflyAnimator;     // its object is what flies
  std::vector<engine::Ref<engine::SceneObject>> _path;  // for a closed round, the last one is where it starts
  bool _isFlying = false;
  std::vector<engine::Color> _colors;
  engine::Ref<engine::Renderer> _butterflyRenderer;
};

}  // namespace Village
