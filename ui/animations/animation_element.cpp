/*
 * Shows and hides parts of the interface, over time or at once. AnimationElement leaves the
 * movement to the switcher it holds. ScaleShowHideElement scales its root itself, turns the
 * button's collider on once full size is reached, and off before it shrinks. Both call back at
 * once when there is nothing to move.
 */
#include "ui/animations/animation_element.h"

#include "engine/data/codecs.h"
#include "engine/tween/tweens.h"
#include "ui/touch/abstract_touche_object.h"

namespace UI {

using engine::Action;
using engine::Ease;
using engine::Tween;
using engine::Tweens;
using engine::vec3;

REFLECT(AnimationElement, Component, _animation, (Show, engine::Action<>), (Hide, engine::Action<>))
REFLECT(ShowHideElement, Component)
REFLECT(ScaleShowHideElement, ShowHideElement, _abstractButton, _scaleRoot, _delay, _time)

void AnimationElement::Run(bool state, void (IPageSwitcher::*how)(bool, Action<>), Action<> callback) {
  // Set before the switch begins, so Showed() tells the goal while the animation still runs.
  _showed = state;
  if (!_animation) return callback();
  (_animation.get()->*how)(state, std::move(callback));
}

namespace {

bool HasScale(const engine::SceneObject& object, float scale) {
  const vec3 off = object.LocalScale() - vec3(scale);
  // Both sides are squared, so 1e-10 allows a distance of 1e-5.
  return glm::dot(off, off) < 1e-10f;
}

}  // namespace

void ScaleShowHideElement::Show(Action<> callback) {
  // Asked before Kill, after which there is no tween left to find.
  const bool wasMoving = Tweens::IsTweening(_scaleRoot.Get());
  Tweens::Kill(_scaleRoot.Get());
  if (HasScale(*_scaleRoot, 1)) {
    // A hide that still waited for its delay had taken the button from the fingers already.
    if (wasMoving && _abstractButton) _abstractButton->SetColliderState(true);
    return callback();
  }
  const auto shown = [this, callback] {
    if (_abstractButton) _abstractButton->SetColliderState(true);
    callback();
  };
  Tween::Scale(_scaleRoot, 1, _time).SetDelay(_delay).SetEase(Ease::OutBack).OnComplete({this, shown});
}

void ScaleShowHideElement::Hide(Action<> callback) {
  Tweens::Kill(_scaleRoot.Get());
  if (HasScale(*_scaleRoot, 0)) return callback();
  // Off at once, not after _delay, so that a button about to vanish takes no touch.
  if (_abstractButton) _abstractButton->SetColliderState(false);
  Tween::Scale(_scaleRoot, 0, _time).SetDelay(_delay).SetEase(Ease::InBack).OnComplete(std::move(callback));
}

Tween SingleTween::Start(const Tween& tween) {
  // Killed before it is overwritten, as the old handle would be lost.
  _tween.Kill();
  _tween = tween;
  return tween;  // the handle reads as ended by itself once the tween is over
}

}  // namespace UI
