/*
 * Brings an oil bottle to a pouring rig, tips it and takes it away again. AddingOil::Init places
 * the rig, then starts the bottle's jump, whose end calls the caller back. Tilt values after that
 * go to the rig's animator and switch the stream, until OutAnimation ends the pouring.
 */
#include "kitchen/stations/hot/fryer/adding_oil.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/core/props/common_water_flow_controller.h"

namespace Kitchen::SceneParts::HotProcessing::DeepFryer {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(AddingOilObject, Component, _root, _animator, _animatorHandler, _bottleWp, _oilFlowController)
REFLECT(OilBottle, Component, _root, _hand, _inputItem, _animator, _jumpForce, _jumpDuration)
REFLECT(AddingOil, Component, _addingOilObject, _oilBottle)

void AddingOilObject::Init(Ref<SceneObject> pouringWp, Ref<SceneObject> bottleStartWp) {
  // The callback is copied before it is called, so it stays whole even if the call itself replaces
  // _endAnimationCallback.
  if (_animatorHandler)
    _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}}});
  // Forgets the last value and flow, so a rig used again counts as upright with no stream.
  _tilt = {};
  _root->SetPosition(pouringWp->Position());
  _root->SetRotation(engine::LookAlong(bottleStartWp->Position() - pouringWp->Position()));
  Owner()->SetActive(true);
}

void AddingOilObject::SetTiltStateValue(float value) {
  // An empty result means the flow has not changed, and the stream is left alone.
  if (const std::optional<bool> flows = _tilt.Set(_animator, value)) {
    *flows ? _oilFlowController->ShowWaterFlow() : _oilFlowController->HideWaterFlow();
  }
}

void AddingOilObject::OutAnimation(Action<> endCallback) {
  _endAnimationCallback = std::move(endCallback);
  // Here the "EndAnimation" event makes the callback. Without an animator the rig turns back in
  // 0.5 seconds and then jumps up for 1, so the callback comes after 1.5.
  if (_animator) return _animator->SetTrigger("t_out");
  engine::Sequence::Create()
      .Append(Tween::Rotate(_root, vec3(0), 0.5f).SetEase(Ease::InOutSine))
      .Append(Tween::Jump(_root, _root->Position() + engine::kUp, 1, 1, 1).SetEase(Ease::InOutSine))
      .OnComplete(_endAnimationCallback);
}

void OilBottle::Init(Ref<SceneObject> startWp, Ref<SceneObject> parent, Action<> endCallback) {
  Owner()->SetActive(true);
  // By the next tween update the whole rig is switched on, and the animator hears its trigger.
  const auto jump = [this, startWp, parent, endCallback] {
    _root->SetPosition(startWp->Position());
    _root->SetRotation(startWp->Rotation());
    // The new parent is set before the tweens start, so that RotateLocal to zero lines the bottle
    // up with it.
    _root->SetParent(&*parent);
    _animator->SetTrigger("t_open");
    _hand->SetPosition(_root->Position());
    // The hand shares its start, goal, force, duration and easing with the bottle below, which
    // keeps the two together in the air.
    Tween::Jump(_hand, Owner()->Position(), _jumpForce, 1, _jumpDuration).SetEase(Ease::InOutBack);
    engine::Sequence::Create()
        .Append(Tween::Jump(_root, Owner()->Position(), _jumpForce, 1, _jumpDuration).SetEase(Ease::InOutBack))
        .Join(Tween::RotateLocal(_root, vec3(0), _jumpDuration))
        .OnComplete(endCallback);
  };
  Tween::Call(0, {this, jump}).SetClock(engine::TweenClock::Real);
}

void AddingOil::Init(Ref<SceneObject> pouringWp, Ref<SceneObject> bottleStartWp, Action<> endCallback) {
  _addingOilObject->Init(pouringWp, bottleStartWp);
  _oilBottle->Init(bottleStartWp, _addingOilObject->BottleWp(), std::move(endCallback));
  Owner()->SetActive(true);
}

}  // namespace Kitchen::SceneParts::HotProcessing::DeepFryer
