/*
 * Shows an egg over a plate, cracks it on one Break call and opens it on the next. IsAnimated
 * picks at each step between triggers on the animators and tweens on the plain egg. Either way the
 * step's callback waits in _onComplete until EndAnimation runs it, called by an animation event or
 * by the end of a tween. There is room for one callback, so a step has to end before the next
 * begins. Init wires the events and has to precede the animated steps.
 */
#include "kitchen/stations/hot/breading/props/egg_break.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"

namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::Break {
namespace {

const engine::AnimatorParameter TShowCrack = "t_showCrack", TBreak = "t_break", TShow = "t_show";
constexpr engine::vec3 kDemoEggAway{1, 0, 0};
constexpr float kDemoSlideSeconds = 0.5f;

}  // namespace

using engine::Action;
using engine::SceneObject;
using engine::Tween;
using engine::vec3;

REFLECT(BreadingEggBreakAnimationObject, Component, _eggAnimationObject, _eggAnimatorHandler, _shellAnimationObject,
        _shellAnimatorHandler, _insidesAnimator, _inputItem, _demoEgg)

void BreadingEggBreakAnimationObject::Init() {
  // The plain egg needs no wiring: its tweens call EndAnimation themselves.
  if (!IsAnimated()) return;
  _shellAnimatorHandler->Init({{"EndAnimation", {this, &Self::EndAnimation}}});
  // The egg's own animation cues the shell and the insides through these events, which keeps the
  // three animators in step.
  _eggAnimatorHandler->Init({{"BreakShell", {this, [this] { _shellAnimationObject->SetTrigger(TBreak); }}},
                             {"ShowEggInsides", {this, [this] { _insidesAnimator->SetTrigger(TShow); }}},
                             {"EndAnimation", {this, &Self::EndAnimation}}});
}

void BreadingEggBreakAnimationObject::SetUp(engine::Ref<SceneObject> wp) {
  const auto place = [&](SceneObject& object) {
    object.SetParent(&*wp);
    object.SetLocalPosition(vec3(0));
    object.SetLocalEulerAngles(vec3(0));
  };
  if (!IsAnimated()) return place(*Owner());
  place(*_eggAnimationObject->Owner());
  place(*_insidesAnimator->Owner());
  _insidesAnimator->Owner()->SetActive(true);
}

void BreadingEggBreakAnimationObject::Show(Action<> onComplete) {
  _onComplete = std::move(onComplete);
  _opened = false;
  if (IsAnimated()) return _eggAnimationObject->Owner()->SetActive(true);
  _demoEgg->SetLocalPosition(kDemoEggAway);
  _demoEgg->SetActive(true);
  Tween::MoveLocal(_demoEgg, vec3(0), kDemoSlideSeconds).OnComplete({this, &Self::EndAnimation});
}

void BreadingEggBreakAnimationObject::Break(Action<> onComplete) {
  _onComplete = std::move(onComplete);
  // The first call finds _crackOnly true, so it cracks and turns the flag to false; the second
  // opens and turns it back, ready for the next egg. _opened has to be set before the animation
  // starts, since EndAnimation reads it.
  _opened = !_crackOnly;
  _crackOnly = !_crackOnly;
  _opened ? Open() : Crack();
}

void BreadingEggBreakAnimationObject::Crack() {
  if (IsAnimated()) return _shellAnimationObject->SetTrigger(TShowCrack);
  Tween::MoveLocalY(_demoEgg, 0.1f, 0.1f).SetYoyoLoops(4).OnComplete({this, &Self::EndAnimation});
}

void BreadingEggBreakAnimationObject::Open() {
  if (IsAnimated()) return _eggAnimationObject->SetTrigger(TBreak);
  Tween::MoveLocal(_demoEgg, kDemoEggAway, kDemoSlideSeconds).OnComplete({this, &Self::EndAnimation});
}

void BreadingEggBreakAnimationObject::EndAnimation() {
  // After Show or a crack the egg has to stay in sight for the next step.
  if (_opened) (IsAnimated() ? *_eggAnimationObject->Owner() : *_demoEgg).SetActive(false);
  // Taken out first, because the callback may start the next step, which stores its own.
  std::exchange(_onComplete, {})();
}

}  // namespace Kitchen::Burgers::SceneParts::HotProcessing::Breading::Egg::Break
