/*
 * Moves a hand that fetches a sauce bottle, carries it to the bun, squeezes it and leaves with it.
 * Pick stores the bottle in _currentProduct, which the later calls use until Hide empties it.
 * Tweens time the travelling, while named animation events time the grips, the bottle's own
 * triggers, the stream and the stored callbacks. PrepareSpline must precede the squeeze for a
 * stream to appear.
 */
#include "kitchen/stations/assembly/sauce/add_sauce.h"

#include "engine/splines/spline_mesh.h"
#include "engine/tween/sequence.h"
#include "gameplays/animation/universal_animator_handler.h"
#include "gameplays/input/base_input_item.h"
#include "kitchen/core/hands/hand_view.h"
#include "kitchen/stations/assembly/sauce/sauce_animations.h"
#include "kitchen/stations/assembly/set/product.h"

namespace Kitchen::Burgers::SFXPlayers::Implementations::BuildingBurger {
REFLECT(AddSauceSFXPlayer, Sound::AbstractSFXPlayer)
}

namespace Kitchen::SceneParts::BuildingBurger {

using engine::Action;
using engine::Tween;
using engine::vec3;

REFLECT(AddSauce, Component, _animator, _animatorHandler, _root, _sauceMoveParent, _sauceParent, _handView, _sfxHandler,
        _sfxPlayer)

namespace {

constexpr float kDrawingTime = 0.45f;  // seconds in which a squeeze lays its stretch of the line

}  // namespace

void AddSauce::OnCreate() {
  if (!_animatorHandler) return;
  const auto grip = [this](float value) { return Action<>{this, [this, value] { SetGrip(value, 0.2f); }}; };
  const auto tellBottle = [this](engine::AnimatorParameter trigger) {
    // The bottle is looked up when the event fires, since these bindings are made once, before one
    // is picked. Such an event needs a bottle in the hand.
    return Action<>{this, [this, trigger] { _currentProduct->Animator()->SetTrigger(trigger); }};
  };
  const auto squirt = [this] {
    // The stream holds for as long as Draw takes to lay its stretch; with 0.2 seconds to run down
    // and 0.2 to run out, it lasts 0.85 in all.
    if (_sauceAnimations) _sauceAnimations->Squeeze(kDrawingTime);
  };
  // The numbers in the event names are not the grips that are set: "HandGrip_2.0" closes the hand
  // to 0.85. Stored callbacks run through a copy, so they may replace the member they came from.
  _animatorHandler->Init({{"EndAnimation", {this, [this] { Action<>{_endAnimationCallback}(); }}},
                          {"SqueezeDone", {this, [this] { Action<>{_squeezeDoneCallback}(); }}},
                          {"HandGrip_0.5", grip(0.15f)},
                          {"HandGrip_1.5", grip(0.6f)},
                          {"HandGrip_2.0", grip(0.85f)},
                          {"SauceGrip", tellBottle(SauceAnimations::AnimationTriggerCompressed)},
                          {"SauceUnGrip", tellBottle(SauceAnimations::AnimationTriggerUncompressed)},
                          {"OpenSauce", tellBottle(SauceAnimations::AnimationTriggerOpen)},
                          {"SqueezeSpline", {this, squirt}}});
}

engine::SceneObject* AddSauce::GetFollowForPosition(const vec3& position) {
  // One object is made on first use and then reused, so a later call also moves what earlier
  // callers follow.
  if (!_follow) {
    _follow = engine::SceneObject::Create("addSauceFollow", Owner());
    _follow->SetActive(false);
  }
  _follow->SetPosition(position);
  return _follow.Get();
}

void AddSauce::Pick(engine::Ref<Product> product, Action<> endAnimationCallback) {
  _sfxPlayer->Init();
  _sfxHandler->PlaySFX(_sfxPlayer->Pick);
  _currentProduct = product;
  // The sequence below doesn't call this; the "EndAnimation" event does.
  _endAnimationCallback = std::move(endAnimationCallback);
  engine::SceneObject* bottle = product->Root();
  // The bottle hops and straightens for 0.5 seconds, then the hand appears, and at 0.7 the bottle
  // is attached to it.
  engine::Sequence::Create()
      .Append(Tween::Jump(bottle, bottle->Position() + vec3(0, 0.1f, 0.25f), -0.05f, 1, 0.5f))
      .Join(Tween::RotateLocal(bottle, vec3(0), 0.5f))
      .AppendCallback({this, &AddSauce::ShowHand})
      .AppendInterval(0.2f)
      .AppendCallback({this, &AddSauce::TakeBottle});
}

void AddSauce::ShowHand() {
  _root->SetPosition(_currentProduct->HandWp()->Position());
  _root->SetRotation(_currentProduct->HandWp()->Rotation());
  Owner()->SetActive(true);
  SetGrip(0.5f, 0);
}

void AddSauce::TakeBottle() {
  const vec3 foot = _currentProduct->Root()->Position();
  // With the bottle at (1, 0, 2) and its hand waypoint at height 0.3, this gives (1, 0.3, 2).
  _sauceMoveParent->SetPosition({foot.x, _currentProduct->HandWp()->Position().y, foot.z});
  _currentProduct->Root()->SetParent(_sauceParent.Get());
}

void AddSauce::SetGrip(float grip, float time) {
  if (_handView) _handView->SetGrip(grip, time);
}

void AddSauce::MoveToBun(const vec3& bunPosition, Action<> endAnimationCallback) {
  Tween::Jump(_root, bunPosition, 0.1f, 1, 0.8f).OnComplete(std::move(endAnimationCallback));
}

InputManager::InputItems AddSauce::GetCurrentProductInputItems() const {
  // The tap step skips itself when this list is empty.
  if (!_currentProduct) return {};
  return {_currentProduct->InputItem()};
}

void AddSauce::PrepareSpline(SauceAnimations* sauceAnimations, const SplineNodes& nodes) {
  // Null is stored as well, so that the stream of an earlier bottle isn't used for this one.
  _sauceAnimations = sauceAnimations;
  if (sauceAnimations) sauceAnimations->Prepare(nodes);
}

void AddSauce::SqueezeOut(Action<> squeezeDone, Action<> endAnimationCallback) {
  // squeezeDone is not called here, so the pattern on the bun doesn't advance.
  if (!_currentProduct) return endAnimationCallback();
  _squeezeDoneCallback = std::move(squeezeDone);
  _endAnimationCallback = std::move(endAnimationCallback);
  _animator->SetTrigger(TTap);
}

void AddSauce::Draw(engine::Ref<engine::SplineMesh> line, float upTo, engine::Ref<engine::SceneObject> pen) {
  const auto draw = [this, line, pen](float to) {
    line->SetClipTo(to);
    const vec3 at = line->GetSpline()->Line().At(to);
    // The hand shifts by as much as the pen is about to: with the pen at x 0.10 and the line's end
    // at 0.13, a root at 0.50 goes to 0.53. The pen must move last, as its old position is needed
    // here.
    _root->SetPosition(_root->Position() + at - pen->Position());
    pen->SetPosition(at);
  };
  // It starts from the line's present end, so a line already drawn to 0.25 goes on from there.
  Tween::Value(
      line.Get(), [line] { return line->ClipTo(); }, draw, upTo, kDrawingTime)
      .SetEase(engine::Ease::Linear);
}

void AddSauce::Hide(Action<> endAnimationCallback) {
  const auto gone = [this, endAnimationCallback] {
    Owner()->SetActive(false);
    // The member is emptied before the callback runs, so the next step finds no bottle in the
    // hand.
    if (const auto bottle = std::exchange(_currentProduct, nullptr)) bottle->Dispose();
    endAnimationCallback();
  };
  Tween::Jump(_root, _root->Position() + vec3(0.5f, 0, 0.5f), 0.2f, 1, 0.6f).OnComplete({this, gone});
}

}  // namespace Kitchen::SceneParts::BuildingBurger
