/*
 * Moves and turns villagers. MoveAbility leaves the way to the navigation agent and asks at
 * intervals whether it has arrived; RotationAbility and CinemaMoveAbility use tweens instead. Each
 * switches on the matching walk in the animator when it starts. Checks and tweens have their
 * ability as target, so that Reset ends them.
 */
#include "village/villagers/abilities/move_abilities.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/navigation/navigation_agent.h"
#include "engine/tween/tween.h"

namespace Village {

using engine::Action;
using engine::quat;
using engine::Tween;
using engine::vec3;

namespace {

const engine::AnimatorParameter BNormalWalk = "b_normalWalk";
const engine::AnimatorParameter BWalkOnSpot = "b_walkOnSpot";

constexpr float kArrivalCheckSeconds = 0.2f;
constexpr float kSmallestTurn = 5;       // degrees
constexpr float kPathLookAhead = 0.25f;  // of the path's length

}  // namespace

REFLECT(MoveAbility, AbstractAbility, _agent)
REFLECT(RotationAbility, AbstractAbility, _agent, GlobalCameraOrientation)
REFLECT(CinemaMoveAbility, AbstractAbility, _movingRoot)

void MoveAbility::SetZones(ZoneId zones) {
  _agent->SetAreas(NavMeshAreaComparer::GetAreaMask(zones));
}

void MoveAbility::WarpTo(const vec3& position) {
  // Placed first and enabled afterwards, so that the agent wakes up at the new place.
  _agent->Warp(position);
  _agent->SetEnabled(true);
}

void MoveAbility::MoveTo(const vec3& position, Action<> onReached) {
  if (!_agent->IsOnGround()) return;
  Animator().SetBool(BNormalWalk, true);
  _agent->SetGivesUp(false);
  _agent->SetDestination(position);
  CheckArrivalSoon(std::move(onReached));
}

void MoveAbility::StrollTo(const vec3& position, Action<> onReached) {
  MoveTo(position, std::move(onReached));
  // Must follow MoveTo, which sets this to false.
  _agent->SetGivesUp(true);
}

void MoveAbility::CheckArrivalSoon(Action<> onReached) {
  const auto check = [this, onReached] {
    // Each check that fails orders the next one, so the arrival is noticed up to 0.2 s late, and
    // never sooner than 0.2 s after the start.
    if (!HasArrived()) return CheckArrivalSoon(onReached);
    // Before the callback, because that may send the villager on at once, and its new walk would
    // be switched off again.
    Animator().SetBool(BNormalWalk, false);
    onReached();
  };
  // The real clock keeps the checks coming whatever the speed of the game's time.
  Tween::Call(kArrivalCheckSeconds, {this, check}).SetClock(engine::TweenClock::Real).SetTarget(this);
}

bool MoveAbility::HasArrived() const {
  // Being near is not enough: an agent within the stopping distance that still has a path and some
  // speed is on its way.
  return _agent->RemainingDistance() <= _agent->StoppingDistance() &&
         (!_agent->HasPath() || _agent->Velocity() == vec3(0));
}

void MoveAbility::Reset() {
  // Ends the pending check first, so that stopping the agent can't pass for an arrival and call
  // back for a villager who has left.
  AbstractAbility::Reset();
  _agent->Stop();
  // The next villager in this shell must not inherit the zones of the last.
  _agent->SetAreas(engine::Navigation::kAllAreas);
}

void RotationAbility::RotateImmediate(const quat& rotation) {
  _agent->Owner()->SetLocalRotation(rotation);
}

void RotationAbility::Rotate(const quat& rotation, float speedMultiplier) {
  engine::SceneObject* body = _agent->Owner();
  if (engine::ToEuler(body->Rotation() * glm::inverse(rotation)).y < kSmallestTurn) return;
  Animator().SetBool(BWalkOnSpot, true);
  // Based on speed, so a larger turn takes longer: 90 degrees at a multiplier of 1 last 0.225 s.
  Tween::RotateLocal(body, engine::ToEuler(rotation), RotationSpeed * speedMultiplier)
      .SetSpeedBased()
      .SetEase(engine::Ease::Linear)
      .SetTarget(this)
      .OnComplete({this, [this] { Animator().SetBool(BWalkOnSpot, false); }});
}

void RotationAbility::Rotate(const engine::SceneObject& point, float speedMultiplier) {
  // Drops the height: a way of (3, 2, 4) becomes (3, 0, 4). A point straight above or below leaves
  // no direction to face, and the villager stays as it is.
  const vec3 way = (point.Position() - _agent->Owner()->Position()) * vec3(1, 0, 1);
  if (way != vec3(0)) Rotate(engine::LookAlong(way), speedMultiplier);
}

void RotationAbility::RotateToCameraImmediate() {
  _agent->Owner()->SetLocalEulerAngles(GlobalCameraOrientation);
}

void RotationAbility::RotateToTheCamera(float speedMultiplier) {
  Rotate(engine::FromEuler(GlobalCameraOrientation), speedMultiplier);
}

void CinemaMoveAbility::MoveByPath(const std::vector<vec3>& points, float speed) {
  Animator().SetBool(BNormalWalk, true);
  // Based on speed as well: 6 m of path at a speed of 1.5 take 4 s, however many points there are.
  Tween::Follow(_movingRoot, {points}, {kPathLookAhead}, speed).SetSpeedBased().SetTarget(this);
}

}  // namespace Village
