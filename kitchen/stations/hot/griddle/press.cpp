/*
 * Presses two meat balls into patties, one after the other. Press tweens the tool down onto a ball
 * and away again, FlattingPressController rolls the plate on the spot while the finger rubs, and
 * TeppanMeatBallsPress knows which ball is at work and swaps it for its flat patty. For each ball
 * the order is PressPrepare, PressAnimation with PressReaction, ChangeCurrentProductState,
 * FlattingPrepare, SetProductState as the rubbing goes on, and FlattingReaction. That last call
 * also turns the press to the second ball.
 */
#include "kitchen/stations/hot/griddle/press.h"

#include <algorithm>
#include <cmath>

#include "engine/cameras/impulse_source.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/objects/scene_object.h"
#include "engine/tween/sequence.h"
#include "kitchen/stations/hot/grill/simple_grilled_product.h"
#include "sound/players/griddle_players.h"
#include "sound/station/universal_sfx_handler.h"

namespace Kitchen::SceneParts::HotProcessing {

using engine::Action;
using engine::Ease;
using engine::quat;
using engine::Ref;
using engine::SceneObject;
using engine::Sequence;
using engine::Tween;
using engine::vec3;

REFLECT(FlattingPressController, Component, _fastSpeed, _slowSpeed, _tiltAngle, _offsetY, _tiltLerpSpeed)
REFLECT(Press, Component, _root, _toolRoot, _prepareOffsetY, _prepareDuration, _prepareEaseType, _pressOffsetY,
        _pressDuration, _pressEaseType, _swipeGameplayComponentsSettings, _moveToWpDuration, _toWpEaseType,
        _moveToOutWpDuration, _outEaseType, _pressParent, _flattingParent, _flattingController)
REFLECT(TeppanMeatBallsPress, Component, _garbageProductsRoot, _pressTool, _pressedCutletScale, _pressUpWp, _pressOutWp,
        _impulseSource, _flattedCutletScale, _sfxHandler)

void FlattingPressController::Activate(const SceneObject& productWp) {
  // Clears the angle left over from the ball before, so that the circle starts at 0 degrees, which
  // is the point set below.
  ResetState();
  _startPosition = productWp.Position() + engine::kUp * _offsetY;
  // The speed is still 0 here, so OnUpdate turns the object but does not walk it until
  // SetSpeedType gives a speed.
  _isActive = _initialized = true;
  // The position has to come before the rotation, because FacingTheMiddle reads it. At angle 0 the
  // sine is 0 and the cosine 1, hence the offset along z.
  Owner()->SetPosition(_startPosition + vec3(0, 0, Radius));
  Owner()->SetRotation(FacingTheMiddle());
}

// Stop leaves _initialized alone, so OnUpdate goes on easing the plate upright after the walk has
// ended.
void FlattingPressController::SetSpeedType(FlattingSpeedType speed) {
  _isActive = speed != FlattingSpeedType::Stop;
  _currentSpeed = !_isActive ? 0 : speed == FlattingSpeedType::Fast ? _fastSpeed : _slowSpeed;
  _targetTiltAngle = _isActive ? _tiltAngle : 0;
}

void FlattingPressController::ResetState() {
  _currentAngle = _currentSpeed = _currentTiltAngle = _targetTiltAngle = 0;
  _startPosition = vec3(0);
  _isActive = _initialized = false;
}

// The way to the middle is about Radius long, 0.0001, ten times the limit of 0.00001. A Radius
// under that limit would end in the identity rotation. The check also keeps a zero vector out of
// normalize, which would give NaN.
quat FlattingPressController::FacingTheMiddle() const {
  const vec3 way = _startPosition - Owner()->Position();
  return glm::length(way) > 1e-5f ? engine::LookAlong(glm::normalize(way)) : quat(1, 0, 0, 0);
}

void FlattingPressController::OnUpdate() {
  if (!_initialized) return;
  const float seconds = engine::Time::Delta();
  // The cap at 1 keeps a long frame from shooting past the target. At a lerp speed of 1, a frame
  // of 0.1 s takes the tilt from 0 to 1 degree on the way to 10, and the next one to 1.9.
  _currentTiltAngle = std::lerp(_currentTiltAngle, _targetTiltAngle, std::min(seconds * _tiltLerpSpeed, 1.0f));
  // Built anew from the facing in each frame, so the tilt does not add up. The axis is the
  // object's right side as the last frame left it.
  Owner()->SetRotation(glm::angleAxis(glm::radians(_currentTiltAngle), Owner()->Right()) * FacingTheMiddle());
  if (!_isActive || _currentSpeed <= 0) return;
  // At 120 degrees a second a round takes 3 s, at 40 it takes 9 s. The angle 90 lies on the x
  // axis, a quarter round from the start on z.
  _currentAngle += _currentSpeed * seconds;
  const float angle = glm::radians(_currentAngle);
  Owner()->SetPosition(_startPosition + Radius * vec3(std::sin(angle), 0, std::cos(angle)));
}

// Keeps the spot for PressAnimation, which measures its stroke from it and so must not run before
// this.
void Press::PressPrepare(Ref<SceneObject> productWp, Action<> onComplete) {
  _currentProductWp = productWp;
  const auto appear = [this, productWp] {
    // The press starts 0.5 over the spot and sinks to _prepareOffsetY, by default from 0.5 to
    // 0.07. It is switched on last, when it already stands in its new place.
    _root->SetPosition(productWp->Position() + _root->Up() * 0.5f);
    SetPressState(PressStates::Press);
    Owner()->SetActive(true);
  };
  Sequence::Create()
      .AppendCallback({this, appear})
      .Append(
          Tween::MoveY(_root, productWp->Position().y + _prepareOffsetY, _prepareDuration).SetEase(_prepareEaseType))
      .OnComplete(std::move(onComplete));
}

void Press::PressAnimation(Action<> onComplete) {
  // The end is an absolute height, not a step down from where the press waits. With the defaults
  // it goes from 0.07 to 0.005 over the spot.
  Tween::MoveY(_root, _currentProductWp->Position().y + _pressOffsetY, _pressDuration)
      .OnComplete(std::move(onComplete));
}

void Press::FlattingPrepare(Ref<SceneObject> productWp) {
  // Takes the root of the patty, while PressPrepare takes the spot on the griddle.
  _flattingController->Activate(*productWp);
  SetPressState(PressStates::Flatting);
}

void Press::SetPressState(PressStates state) {
  if (state == PressStates::Flatting) {
    _flattingParent->SetActive(true);
    _toolRoot->SetParent(&*_flattingParent);
    return;
  }
  // The plate has to leave _flattingParent before that is switched off below, or it would vanish
  // with it.
  _toolRoot->SetParent(&*_pressParent);
  // Takes out the lean that the rolling left but keeps the turn: angles of (10, 75, 0) end at (0,
  // 75, 0).
  Tween::Rotate(_toolRoot, vec3(0, _toolRoot->EulerAngles().y, 0), 0.5f);
  _flattingParent->SetActive(false);
}

// Leaving for good is a jump with a duration and ease of its own; the way to the next ball is a
// plain move.
void Press::MoveToWp(Ref<SceneObject> wp, Action<> onComplete, bool isOut) {
  const Tween move = isOut ? Tween::Jump(_root, wp->Position(), 0.2f, 1, _moveToOutWpDuration).SetEase(_outEaseType)
                           : Tween::Move(_root, wp->Position(), _moveToWpDuration).SetEase(_toWpEaseType);
  move.OnComplete(std::move(onComplete));
}

// Puts the plate and the whole press back to a zero local pose for the next use. A second call
// sets the same values again.
void Press::Dispose() {
  for (const Ref<SceneObject>& part : {_toolRoot, _root}) {
    part->SetLocalPosition(vec3(0));
    part->SetLocalEulerAngles(vec3(0));
  }
  Owner()->SetActive(false);
}

// Both patties are made up front and wait under the switched-off root. Without a loader they stay
// null, and ChangeCurrentProductState needs them.
void TeppanMeatBallsPress::Init(Product first, Product second, const LoadProduct& load) {
  _firstPressProduct = first;
  _secondPressProduct = second;
  _isFirstProduct = true;
  _firstFlattedProduct = load ? load(ProductId::MeatballFirst, &*_garbageProductsRoot) : nullptr;
  _secondFlattedProduct = load ? load(ProductId::MeatballSecond, &*_garbageProductsRoot) : nullptr;
  Owner()->SetActive(true);
}

void TeppanMeatBallsPress::SetProductState(float value) {
  // With no patty chosen yet, or after Dispose, the ball itself is scaled.
  if (!_currentProductRoot) _currentProductRoot = GetCurrentProduct()->Root();
  // 0 is the size of a squashed ball and 1 the full patty. From a start scale of 0.6, a value of
  // 0.5 gives 0.8, and 1.2 is held at 1.
  _currentProductRoot->SetLocalScale(glm::mix(_flattedCutletScale, vec3(1), std::clamp(value, 0.0f, 1.0f)));
}

void TeppanMeatBallsPress::ChangeCurrentProductState() {
  SceneObject* ball = GetCurrentProduct()->Root();
  _currentProductRoot = GetCurrentFlattedProduct()->Root();
  // The pose is copied while the ball still lies in its place; after that the ball goes to the
  // switched-off root.
  _currentProductRoot->SetPosition(ball->Position());
  _currentProductRoot->SetRotation(ball->Rotation());
  ball->SetParent(&*_garbageProductsRoot);
  // The same scale that SetProductState gives for 0, so the first progress does not make the patty
  // jump in size.
  _currentProductRoot->SetLocalScale(_flattedCutletScale);
}

// The caller passes the duration of the press stroke, so that ball and plate come down in the same
// time.
void TeppanMeatBallsPress::PressReaction(float duration, Ease ease) {
  _sfxHandler->PlaySFX(Sound::MeatBallsPressSFXPlayer::MeatBallsPress);
  Tween::Scale(GetCurrentProduct()->Root(), _pressedCutletScale, duration).SetEase(ease);
  _impulseSource->Generate(0.15f);
}

// Gives back where the press goes next and whether it is finished. The first call yields
// _pressUpWp and false, the second _pressOutWp and true. The flag is cleared last because both
// results depend on it.
void TeppanMeatBallsPress::FlattingReaction(Ref<SceneObject>& pressWp, bool& isComplete) {
  pressWp = _isFirstProduct ? _pressUpWp : _pressOutWp;
  isComplete = !_isFirstProduct;
  _isFirstProduct = false;
}

void TeppanMeatBallsPress::Dispose() {
  // Otherwise SetProductState would go on scaling the patty of the last round.
  _currentProductRoot = nullptr;
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::HotProcessing
