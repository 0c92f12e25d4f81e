/*
 * Plays an egg that comes in, cracks and breaks, each step reporting through one callback slot.
 * The shell's tweens raise named events on the animator handler, and OnCreate maps these to the
 * yolk's start and to _onAnimationFinished. Because the steps share that slot, one must end before
 * the next is called, or its end would fire the newer callback. Show also puts back the recorded
 * poses, so the same objects serve for each egg.
 */
#include "kitchen/stations/hot/griddle/egg_put.h"

#include "app/helpers/transform_extensions.h"
#include "engine/cameras/impulse_source.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;

REFLECT(EggPutMockUpAnimationObjectEgg, Component, _animatorHandler, _showPosition, _leftPartBreakWp, _rightPartBreakWp,
        _eggRoot, _leftPart, _rightPart, _crack)
REFLECT(EggPutMockUpAnimationObjectYolk, Component, _yolk, _white, _endPosition)
REFLECT(EggPut, Component, _animatorHandler, _impulseSource, _inputItem, _egg, _yolk)

Action<> EggPutMockUpAnimationObjectEgg::Raise(const char* event) {
  // The action keeps the bare pointer until its tween ends, so the name must live as long, as a
  // literal does.
  return {this, [this, event] { _animatorHandler->AnimationEvent(event); }};
}

void EggPutMockUpAnimationObjectEgg::PlayEntrance() {
  Tween::Move(_eggRoot, _showPosition->Position(), 1).SetEase(Ease::OutBack).OnComplete(Raise("EndAnimation"));
}

void EggPutMockUpAnimationObjectEgg::SetTrigger(std::string_view trigger) {
  if (trigger == "t_showCrack") Tween::Scale(_crack, 1, 0.55f).SetEase(Ease::InQuart).OnComplete(Raise("EndAnimation"));
  if (trigger == "t_break") Break();
}

void EggPutMockUpAnimationObjectEgg::Break() {
  _crack->SetActive(false);
  // The moves fill the first second and the pause 1.5 s more, so the end comes at 2.5 s. The yolk
  // starts at 0.5 s and needs 1 + 0.5 s, so it is done at 2 s, before the end is reported.
  Sequence::Create()
      .Append(Tween::Move(_leftPart, _leftPartBreakWp->Position(), 1))
      .Join(Tween::Rotate(_leftPart, _leftPartBreakWp->Rotation(), 1))
      .Join(Tween::Move(_rightPart, _rightPartBreakWp->Position(), 1))
      .Join(Tween::Rotate(_rightPart, _rightPartBreakWp->Rotation(), 1))
      .InsertCallback(0.5f, Raise("ShowEggInsides"))
      .AppendInterval(1.5f)
      .OnComplete(Raise("EndAnimation"));
}

void EggPutMockUpAnimationObjectYolk::SetTrigger(std::string_view trigger) {
  if (trigger != "t_show") return;
  Sequence::Create()
      .Append(Tween::Move(_white, _endPosition->Position(), 1).SetEase(Ease::InQuad))
      .Join(Tween::Move(_yolk, _endPosition->Position(), 1).SetEase(Ease::InQuad))
      .Append(Tween::Scale(_white, {3, 0.2f, 3}, 0.5f).SetEase(Ease::OutQuart));
}

void EggPut::OnCreate() {
  // The last handler calls a copy, since the callback may start the next step and so replace
  // _onAnimationFinished while it runs.
  _animatorHandler->Init({{"BreakShell", {}},
                          {"ShowEggInsides", {this, [this] { _yolk->SetTrigger("t_show"); }}},
                          {"EndAnimation", {this, [this] { Action<>{_onAnimationFinished}(); }}}});
}

// Goes down through children, grandchildren and so on; the parent itself isn't recorded.
void EggPut::RememberPoses(const SceneObject& parent) {
  for (SceneObject* child : App::TransformExtensions::GetChildsList(parent)) {
    _wholeEgg.push_back(
        {child, child->LocalPosition(), child->LocalRotation(), child->LocalScale(), child->ActiveSelf()});
    RememberPoses(*child);
  }
}

void EggPut::Show(Ref<SceneObject> target, Action<> onComplete) {
  _onAnimationFinished = std::move(onComplete);
  // Only before the first egg: later the parts are broken, and their poses would be recorded as
  // whole.
  if (_wholeEgg.empty()) RememberPoses(*_egg->Owner());
  for (const Pose& pose : _wholeEgg) {
    pose.object->SetLocalPosition(pose.position);
    pose.object->SetLocalRotation(pose.rotation);
    pose.object->SetLocalScale(pose.scale);
    pose.object->SetActive(pose.active);
  }
  _egg->Owner()->SetPosition(target->Position());
  _egg->Owner()->SetActive(true);
  Owner()->SetActive(true);
  _egg->PlayEntrance();
}

void EggPut::Crack(Action<> onComplete) {
  _onAnimationFinished = std::move(onComplete);
  _impulseSource->Generate(0.025f);
  _egg->SetTrigger("t_showCrack");
}

void EggPut::Break(Action<> onComplete) {
  _onAnimationFinished = std::move(onComplete);
  _egg->SetTrigger("t_break");
}

void EggPut::Dispose() {
  _egg->Owner()->SetActive(false);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing
