/*
 * Runs a swipe: the wanted direction is fixed at the start, a touch is accepted if it begins on
 * the collider, and its stroke is judged by its angle to that direction. Judging happens on the
 * way, once the finger is far enough, and again when it lifts.
 */
#include "gameplays/swipe/swipe_gameplay_controller.h"

#include "engine/container/container.h"
#include "engine/data/codecs.h"
#include "engine/platform/input.h"
#include "engine/platform/screen.h"
#include "engine/tween/tween.h"
#include "gameplays/overlay/lined_tips.h"
#include "gameplays/overlay/overlay_controller.h"

namespace Gameplays::Swipe {

using engine::vec2;

REFLECT(SwipeGameplayController, AbstractWaitForInputGameplay, _diContainer, _overlayController)

namespace {

constexpr float kSecondsToTip = 0.5f;

/// Degrees, counter-clockwise; 0 when either has no length.
float SignedAngle(const vec2& from, const vec2& to) {
  if (glm::length(from) * glm::length(to) < 1e-15f) return 0;
  // From up to right, (0, 1) to (1, 0), this is atan2(-1, 0), so -90.
  return glm::degrees(std::atan2(from.x * to.y - from.y * to.x, glm::dot(from, to)));
}

const engine::Touch& FirstTouch() {
  return engine::Input::Touches().front();
}

}  // namespace

void SwipeGameplayController::StartGameplay(engine::Action<> endGameplayCallback, SwipeGameplaySettings settings) {
  _settings = std::move(settings);
  AbstractGameplayController::StartGameplay(std::move(endGameplayCallback));
}

void SwipeGameplayController::StartGameplayInner() {
  SetColliderState(true);
  _acceptedTouch.reset();
  if (AbstractTargetVectorGetter* getter = _settings.TargetVectorGetter()) {
    // WpsTargetVectorGetter uses its overlay controller in GetVector, so the injection has to come
    // first.
    _diContainer->Inject(*getter);
    _targetVector = getter->GetVector();
  } else {
    engine::LogWarning(DebugName(), ": a swipe has no _targetVectorGetter, so any direction will do");
    _targetVector = vec2(0);
  }
  if (!_settings.WithTip()) return;
  _tutorShowDelay = true;
  engine::Tween::Call(kSecondsToTip, {this, &SwipeGameplayController::ShowTip}).SetClock(engine::TweenClock::Real);
}

void SwipeGameplayController::ShowTip() {
  // EndGameplayInner clears the flag, so a call still pending at that point shows nothing.
  if (!std::exchange(_tutorShowDelay, false) || !_overlayController->LinedTips()) return;
  _overlayController->LinedTips()->Show(Kitchen::Overlay::ILinedTips::TipType::Arrow,
                                        SignedAngle({0, 1}, _targetVector), _settings.TipWp());
}

void SwipeGameplayController::EndGameplayInner() {
  _tutorShowDelay = false;
  if (const auto tips = _overlayController->LinedTips()) tips->Hide();
}

void SwipeGameplayController::TouchStart(const vec2& position) {
  if (!CheckForCollider(position)) return;
  // A finger's number can come back with its next touch, so the start time is kept too and tells
  // the two apart.
  _acceptedTouch = {FirstTouch().finger, FirstTouch().beganAt};
  _startPosition = position;
  _isTap = _settings.AllowTap();
}

bool SwipeGameplayController::FollowsThisTouch() const {
  return _acceptedTouch == std::pair(FirstTouch().finger, FirstTouch().beganAt);
}

void SwipeGameplayController::TouchProgress(const vec2& position) {
  if (!FollowsThisTouch()) return;
  if (glm::distance(_startPosition, position) <= MinSwipeDistanceInches * engine::Screen::Dpi()) return;
  // Having gone this far, the touch can't count as a tap any more, even if the finger comes back.
  _isTap = false;
  JudgeStroke(position);
}

void SwipeGameplayController::TouchEnd(const vec2& position) {
  if (!FollowsThisTouch()) return;
  _acceptedTouch.reset();
  if (_isTap && FirstTouch().SecondsDown() < MaxTapDuration) return SuccessAction();
  JudgeStroke(position);
}

void SwipeGameplayController::JudgeStroke(const vec2& endPosition) {
  // With up as the target, a stroke of (1, 1) is off by 45 degrees and passes; one of (1, 0) is
  // off by 90 and is ignored.
  if (std::abs(SignedAngle(_targetVector, endPosition - _startPosition)) < SwipeAngleThreshold) SuccessAction();
}

}  // namespace Gameplays::Swipe
