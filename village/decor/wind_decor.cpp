/*
 * Sets village scenery moving when its components start: random animator offsets, plants that
 * swing on yoyo tweens, flags that follow a curve, and butterflies that fly a path. OnStart only
 * sets the motion up; the animators and tweens then carry it on by themselves. The flag and
 * butterfly tweens loop without end, so OnDestroy kills them: DecorFlags keeps handles to its own,
 * while the butterfly's is found by the object it moves.
 */
#include "village/decor/wind_decor.h"

#include "app/helpers/list_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/renderer.h"
#include "engine/tween/tweens.h"

namespace Village {

using engine::Ease;
using engine::kEndless;
using engine::RandomFloat;
using engine::Tween;

REFLECT(AnimatorOffsetController, Component, _animators)
REFLECT(WiggleDecor, Component, _rotateX, _rotateY, _rotateZ, _minValue, _maxValue, _minTime, _maxTime)
REFLECT(DecorFlags, Component, _flags, _rotationCurve, _rotationForce, _rotationTime)
REFLECT(ButterflyBehaviour, Component, _butterflyAnimator, _path, _isFlying, _colors, _butterflyRenderer)

void AnimatorOffsetController::OnStart() {
  for (const auto& animator : _animators) animator->SetFloat("f_offset", RandomFloat(0.1f, 1));
}

void WiggleDecor::OnStart() {
  // The quaternion's parts, taken as degrees, add a wobble of less than one degree.
  for (const auto& plant : _rotateX) Swing(*plant, {RandomAngle(), plant->Rotation().y, RandomAngle()});
  for (const auto& plant : _rotateY) Swing(*plant, {plant->Rotation().x, RandomAngle(), RandomAngle()});
  for (const auto& plant : _rotateZ) Swing(*plant, {plant->Rotation().x, plant->Rotation().y, RandomAngle()});
}

void WiggleDecor::Swing(engine::SceneObject& plant, const engine::vec3& degrees) const {
  // The swing runs from the starting pose to one side and back, not evenly about it: a plant at z
  // = 0 that draws 10 goes between 0 and 10 degrees.
  Tween::RotateLocal(&plant, plant.LocalEulerAngles() + degrees, RandomFloat(_minTime, _maxTime))
      .SetYoyoLoops(kEndless);
}

void DecorFlags::OnStart() {
  for (const auto& flag : _flags) {
    // The resting rotation is captured once, so each phase turns the flag from the same pose and
    // nothing adds up over the loops. A curve value of 0.5 with a force of 40 gives 20 degrees.
    const auto swing = [this, flag, rest = flag->Rotation()](float phase) {
      if (flag) flag->SetRotation(rest * engine::FromEuler({_rotationCurve(phase) * _rotationForce, 0, 0}));
    };
    // The list grows by one with each flag, so the delays run 0, 0.25, 0.5 seconds and so on.
    const float delay = 0.25f * static_cast<float>(_tweens.size());
    const Tween tween = Tween::Value(
        this, [] { return 0.0f; }, swing, 1, _rotationTime);
    _tweens.push_back(tween.SetEase(Ease::Linear).SetLoops(kEndless).SetDelay(delay));
  }
}

void DecorFlags::OnDestroy() {
  for (const Tween& tween : _tweens) tween.Kill();
}

void ButterflyBehaviour::OnStart() {
  constexpr float kSpeed = 0.7f;  // metres a second
  _butterflyAnimator->SetBool("b_fly", _isFlying);
  _butterflyAnimator->SetFloat("f_cycleOffset", RandomFloat(0, 1));
  _butterflyRenderer->OwnMaterial().SetColor("_ButterflyColor", App::ListExtensions::GetRandomItem(_colors));
  if (!_isFlying) return;

  engine::Path round;
  for (const auto& point : _path) round.points.push_back(point->Position());
  // Speed-based, so 0.7 is read as a speed and not as a duration: a longer round takes longer at
  // the same pace.
  Tween::Follow(_butterflyAnimator->Owner(), round, {.ahead = 0.01f, .forward = -engine::kForward}, kSpeed)
      .SetSpeedBased()
      .SetEase(Ease::Linear)
      .SetLoops(kEndless);
}

void ButterflyBehaviour::OnDestroy() {
  // The animator may be gone before this component is, and its owner is the only key to the tween.
  if (_butterflyAnimator) engine::Tweens::Kill(_butterflyAnimator->Owner());
}

}  // namespace Village
