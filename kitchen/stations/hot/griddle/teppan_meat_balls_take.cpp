/*
 * Lifts two patties with a spatula, one stacked on the other, and lays them on the bun. The calls
 * have to come in the order Init, InitTool, PutAndTakeCutlets, PutCutletsToBun, since each move
 * takes the next stop off one queue. Events in the animation clips do the rest: they change the
 * parents of the patties and report the end of a stage.
 */
#include "kitchen/stations/hot/griddle/teppan_meat_balls_take.h"

#include "app/helpers/animator_extensions.h"
#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/tween.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ref;
using engine::SceneObject;
using engine::Tween;

REFLECT(TeppanMeatBallsTake, Component, _spatulaRoot, _animator, _animatorHandler, _spatulaProductWp)

void TeppanMeatBallsTake::Init(Ref<SimpleGrilledProduct> lower, Ref<SimpleGrilledProduct> upper,
                               Ref<SceneObject> onBunWp) {
  _firstProduct = upper;
  _secondProduct = lower;
  // One stop for each move: under the upper patty, onto the lower one, under the lower one, and
  // onto the bun.
  _wps = {upper->GetWp(ProductTopWpName), lower->Root(), lower->GetWp(ProductTopWpName), onBunWp};
  _isFirstProduct = true;
  // The upper patty becomes a child of the lower one's root, so lifting the lower one then takes
  // both. The flag changes last, as it decides which patty is moved.
  const auto layDown = [this] {
    CurrentProductReparent(_currentWp);
    _isFirstProduct = false;
  };
  // FirstCutletOut has to come before MoveToSecondCutlet, which changes the current stop. The end
  // callback is copied before it runs, because it may start the next stage and so replace the
  // stored one.
  _animatorHandler->Init({{"FirstCutletOut", {this, layDown}},
                          {"MoveToSecondCutlet", {this, [this] { MoveToNextStop(0.15f); }}},
                          {"TakeBothCutlets", {this, [this] { CurrentProductReparent(_spatulaProductWp); }}},
                          {"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}}});
  Owner()->SetActive(true);
}

void TeppanMeatBallsTake::InitTool(Action<> onComplete) {
  _endAnimationCallback = std::move(onComplete);
  // The spatula jumps to the upper patty before it is shown.
  MoveToNextStop(0);
  _spatulaRoot->SetActive(true);
  CurrentProductReparent(_spatulaProductWp);
}

void TeppanMeatBallsTake::PutAndTakeCutlets(Action<> onComplete) {
  _endAnimationCallback = std::move(onComplete);
  MoveToNextStop(0.9f, {this, [this] { _animator->SetTrigger("t_nextStep"); }});
}

void TeppanMeatBallsTake::PutCutletsToBun(Action<> onComplete) {
  _endAnimationCallback = std::move(onComplete);
  MoveToNextStop(0);
  App::AnimatorExtensions::SetTriggerImmediately(*_animator, "t_put");
}

// Without a parent, the patty goes to the stop where the spatula is now.
void TeppanMeatBallsTake::CurrentProductReparent(Ref<SceneObject> parent) {
  (_isFirstProduct ? _firstProduct : _secondProduct)->Root()->SetParent(&*(parent ? parent : _currentWp));
}

void TeppanMeatBallsTake::MoveToNextStop(float seconds, Action<> onComplete) {
  if (_wps.empty()) return onComplete();
  _currentWp = _wps.front();
  _wps.pop_front();
  if (seconds > 0) {
    // The target is read once, so a stop that moves meanwhile isn't followed.
    Tween::Move(_spatulaRoot, _currentWp->Position(), seconds).OnComplete(std::move(onComplete));
  } else {
    _spatulaRoot->SetPosition(_currentWp->Position());
    onComplete();
  }
}

}  // namespace Kitchen::SceneParts::HotProcessing
