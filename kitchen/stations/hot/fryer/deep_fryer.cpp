/*
 * Moves the parts of a fryer: the basket between waypoints, the switch, the thermometer and the
 * oil's surface. The basket and the switch report their end through a callback, while heating and
 * filling return without one.
 */
#include "kitchen/stations/hot/fryer/deep_fryer.h"

#include <algorithm>
#include <cmath>

#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/effects/particles.h"
#include "engine/tween/tween.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(Cell, Component, _productWp, _downSwipeAction, _upSwipeAction, _prepareDuration, _prepareEase, _shakeImpulse,
        _shakeForce, _moveDuration, _moveEase)
REFLECT(DeepFryer, Component, _deepFryerCenterWp, _switcher, _switcherInputItem, _switchingDuration, _oilSurface,
        _oilLevelEmptyWp, _oilLevelFullWp, _thermometer, _heatingDuration, _cell, _cellPrepareWp, _cellFryingWp,
        _heatingParticles)

void Cell::Prepare(Ref<SceneObject> wp, Action<> endCallback) {
  // The jolt comes on arrival and before the caller is told, so whatever the callback starts
  // follows it.
  const auto jolt = [this, endCallback] {
    _shakeImpulse->Generate(_shakeForce);
    endCallback();
  };
  Tween::Move(Owner(), wp->Position(), _prepareDuration).SetEase(_prepareEase).OnComplete({this, jolt});
}

void Cell::Move(Ref<SceneObject> wp, Action<> endCallback) {
  Tween::Move(Owner(), wp->Position(), _moveDuration).SetEase(_moveEase).OnComplete(std::move(endCallback));
}

void DeepFryer::SwitchOnAnimation(Action<> endCallback) {
  Tween::Spin(_switcher, {0, 0, 90}, _switchingDuration)
      .SetEase(engine::Ease::InOutBack)
      .OnComplete(std::move(endCallback));
}

void DeepFryer::Heating() {
  _heatingParticles->Play();
  Tween::Spin(_thermometer, {0, 180, 0}, _heatingDuration);
}

void DeepFryer::SetFillingValue(float value) {
  // The surface keeps its x and z, and only its height follows the value. With the empty mark at
  // 0.2 and the full one at 0.6, a value of 0.5 gives 0.4, and 1.3 is clamped to 1 and gives 0.6.
  engine::vec3 surface = _oilSurface->Position();
  surface.y = std::lerp(_oilLevelEmptyWp->Position().y, _oilLevelFullWp->Position().y, std::clamp(value, 0.0f, 1.0f));
  _oilSurface->SetPosition(surface);
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
