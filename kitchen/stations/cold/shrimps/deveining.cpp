/*
 * Slits a shrimp's back, driven by an animator if there is one and by tweens if not. Init has to
 * come first: it puts the rig in the shrimp's pose and hangs the shrimp on it. Show and MakeCut
 * then start one animation each. In animator mode the clip's EndAnimation event fires the stored
 * callback; in tween mode the sequence calls it directly.
 */
#include "kitchen/stations/cold/shrimps/deveining.h"

#include "app/helpers/transform_extensions.h"
#include "engine/animation/animator.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::Action;
using engine::Sequence;
using engine::Tween;

REFLECT(Deveining, Component, _objectRoot, _shrimpWp, _animator, _animatorHandler, _debugKnifeRoot, _debugKnifeWp,
        _debugKnifeOutWp)

void Deveining::Init(engine::Ref<engine::SceneObject> shrimpRoot) {
  _animatorHandler->Init({{"RemoveDirt", {this, [this] { _animator->SetTrigger("t_removeDirt"); }}},
                          {"CutProduct", {this, [this] { _animator->SetTrigger("t_cutBack"); }}},
                          {"EndAnimation", {this, &Deveining::EndAnimation}}});
  // The pose is copied while the shrimp still has its old parent; only then does the rig take hold
  // of it.
  App::TransformExtensions::CopyPose(*_objectRoot, *shrimpRoot);
  _objectRoot->SetActive(true);
  shrimpRoot->SetParent(_shrimpWp.Get());
}

void Deveining::Show(Action<> endAnimationCallback) {
  // Show and MakeCut share this one slot, so the next may start only after the last has called
  // back.
  _endAnimationCallback = endAnimationCallback;
  if (_animator) return _animator->SetTrigger("t_show");
  Sequence::Create()
      .Append(Tween::MoveY(_objectRoot, 0.1f, 0.5f).SetRelative())
      .Join(Tween::TurnLocal(_objectRoot, {-40, 30, 10}, 0.5f).SetRelative())
      .OnComplete(endAnimationCallback);
}

void Deveining::MakeCut(Action<> endAnimationCallback) {
  _endAnimationCallback = endAnimationCallback;
  if (_animator) return _animator->SetTrigger("t_cutBack");
  const auto report = [] {
    // "the shrimp's back is slit; the vein flies off"
    engine::LogInfo("У креветки разрезается спинка");
    engine::LogInfo("Кишка улетает");
  };
  // The knife arrives at 0.7 s, waits until 1 s, cuts until 1.5 s, and is gone at 2.8 s, when the
  // callback comes.
  Sequence::Create()
      .Append(Tween::Move(_debugKnifeRoot, _shrimpWp->Position(), 0.7f))
      .Join(Tween::Rotate(_debugKnifeRoot, _shrimpWp->EulerAngles(), 0.7f))
      .AppendInterval(0.3f)
      .Append(Tween::Move(_debugKnifeRoot, _debugKnifeWp->Position(), 0.5f))
      .Join(Tween::Rotate(_debugKnifeRoot, _debugKnifeWp->EulerAngles(), 0.5f))
      .AppendCallback({this, report})
      .AppendInterval(0.3f)
      .Append(Tween::Move(_debugKnifeRoot, _debugKnifeOutWp->Position(), 1))
      .OnComplete(endAnimationCallback);
}

void Deveining::EndAnimation() {
  _endAnimationCallback();
}

}  // namespace Kitchen::SceneParts::ColdProcessing
