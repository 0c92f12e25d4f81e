/*
 * Starts endless tweens on a cloud and the parts of a sun, and leaves the motion to them. Only the
 * cloud's can be stopped from here; the alpha of the glints is set from outside.
 */
#include "village/decor/sky_decor.h"

#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/tween/tween.h"
#include "engine/tween/tweens.h"

namespace Village {

using engine::Ease;
using engine::kEndless;
using engine::Tween;

REFLECT(CycledMoveAnimation, Component, _cloud, _offset, _movetime, _emitOnStart, StartMovement, StopMovement)
REFLECT(SunAnimation, Component, _rays, _baseSunCircle, _blinkChain, _lastCircle, _loopDuration, _timeInterval,
        _blinkSprites, ChangeBlinkAlpha)

void CycledMoveAnimation::OnStart() {
  if (_emitOnStart) StartMovement();
}

void CycledMoveAnimation::StartMovement() {
  Tween::MoveLocalX(_cloud, _offset, _movetime).SetEase(Ease::Linear).SetLoops(kEndless);
}

void CycledMoveAnimation::StopMovement() {
  // Ends whatever tweens run on the cloud, not just the drift.
  engine::Tweens::Kill(_cloud.Get());
}

void SunAnimation::OnStart() {
  // A full turn either way ends at the angle it began with, so the restart of the loop does not
  // show.
  const float turn = engine::RandomInt(0, 2) == 0 ? 360 : -360;
  Tween::Spin(_rays, {0, 0, turn}, _loopDuration).SetEase(Ease::Linear).SetLoops(kEndless);
  Tween::Rotate(_blinkChain, engine::vec3(0, 0, 25), _timeInterval).SetEase(Ease::InOutSine).SetYoyoLoops(kEndless);
  Tween::MoveLocalY(_baseSunCircle, 1, _timeInterval / 2).SetEase(Ease::InOutSine).SetYoyoLoops(kEndless);
  Tween::Spin(_lastCircle, {0, 0, 360}, _timeInterval).SetEase(Ease::Linear).SetLoops(kEndless);
}

void SunAnimation::ChangeBlinkAlpha(float alpha) {
  // An alpha of 0.25 leaves the glints at 0.75.
  for (const auto& sprite : _blinkSprites) sprite->SetAlpha(1 - alpha);
}

}  // namespace Village
