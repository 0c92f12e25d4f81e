/*
 * Building blocks for a creature that patrols, chases and acts. Decisions measure the distance to
 * a target through CheckTargetInRange, while actions steer the navigation agent or set animator
 * parameters through the animation handler. All of them fetch components from the machine on each
 * call; what must last between updates, such as the patrol index, lives in those components.
 */
#include "village/ai/states/creature_actions.h"

#include "engine/animation/animator.h"
#include "engine/data/codecs.h"
#include "engine/navigation/navigation_agent.h"
#include "village/ai/animation/animation_handlers.h"

namespace Village::AI {

using engine::NavigationAgent;
using engine::vec3;

REFLECT(TargetMarker, Component)
REFLECT(CheckTargetInRange, Component, _target, _chaseRange, _actionRange)
REFLECT(PatrolPoints, Component, _areaPatrolPoints, _patrolPoints)
REFLECT(InActionDistanceDecision, Decision)
REFLECT(InChaseDistanceDecision, Decision)
REFLECT(ActionAnimation, BaseAction, _state)
REFLECT(ChaseAction, BaseAction)
REFLECT(IdleAction, BaseAction)
REFLECT(PatrolAction, BaseAction)

bool CheckTargetInRange::IsTargetWithin(float range) const {
  // The limit is inclusive: with a range of 5, a target exactly 5 away is within it. Without a
  // target no range holds.
  return _target && glm::distance(Owner()->Position(), _target->Owner()->Position()) <= range;
}

void PatrolPoints::InitPatrolPoints() {
  // Without an area, the points listed by hand stay in use.
  if (!_areaPatrolPoints) return;
  _patrolPoints.clear();
  AddPointsBelow(*_areaPatrolPoints);
  // A rebuilt list may be shorter than the index, so the round then starts over.
  if (_currentPoint >= _patrolPoints.size()) _currentPoint = 0;
}

void PatrolPoints::AddPointsBelow(const engine::SceneObject& parent) {
  for (engine::SceneObject* child : parent.Children()) {
    // An inactive object hides everything below it too, even children that are active themselves.
    if (!child->ActiveSelf()) continue;
    _patrolPoints.push_back(child);
    AddPointsBelow(*child);
  }
}

vec3 PatrolPoints::GetCurrentPoint() const {
  const engine::SceneObject* point = HasPoints() ? _patrolPoints[_currentPoint].Get() : nullptr;
  return (point ? point : Owner())->Position();
}

vec3 PatrolPoints::GetNextPoint() {
  const vec3 point = GetCurrentPoint();
  // The index wraps: of three points, 2 is followed by 0. A single point follows itself.
  if (HasPoints()) _currentPoint = (_currentPoint + 1) % _patrolPoints.size();
  return point;
}

bool InActionDistanceDecision::Decide(BaseStateMachine& machine) {
  const auto* check = machine.GetComponent<CheckTargetInRange>();
  return check && check->IsTargetInActionRange();
}

bool InChaseDistanceDecision::Decide(BaseStateMachine& machine) {
  const auto* check = machine.GetComponent<CheckTargetInRange>();
  return check && check->IsTargetInChaseRange();
}

void ActionAnimation::Execute(BaseStateMachine& machine) {
  static const engine::AnimatorParameter kAction = "action";
  if (auto* handler = machine.GetComponent<BaseAnimationHandler>()) {
    handler->SetAnimatorParameter(AnimatorParameterType::Bool, kAction.id, _state);
  }
}

void ChaseAction::Execute(BaseStateMachine& machine) {
  auto* agent = machine.GetComponent<NavigationAgent>();
  const auto* check = machine.GetComponent<CheckTargetInRange>();
  // The target's position is read anew on each call, so the agent follows a target that moves.
  if (agent && check && check->TargetMarker()) agent->SetDestination(check->TargetMarker()->Owner()->Position());
}

void IdleAction::Execute(BaseStateMachine& machine) {
  if (auto* handler = machine.GetComponent<BaseAnimationHandler>()) handler->ClearParameters();
}

void PatrolAction::Execute(BaseStateMachine& machine) {
  constexpr float kThreshold = 0.1f;
  auto* agent = machine.GetComponent<NavigationAgent>();
  auto* points = machine.GetComponent<PatrolPoints>();
  if (!agent || !points || !points->HasPoints()) return;
  const vec3 point = points->GetCurrentPoint();
  // On arrival GetNextPoint still returns the point just reached and only advances the index. With
  // points A and B, this update sends the agent to A once more, and the next one, finding B
  // current, sends it to B.
  agent->SetDestination(HasReachedDestination(point, *agent, kThreshold) ? points->GetNextPoint() : point);
}

bool PatrolAction::HasReachedDestination(const vec3& point, const NavigationAgent& agent, float threshold) {
  constexpr float kAlmostStill = 0.1f;  // the square of a speed
  // With a stopping distance of 0.5 and a threshold of 0.1, the agent may be up to 0.6 away.
  if (agent.RemainingDistance() > agent.StoppingDistance() + threshold) return false;
  // An agent still on a path must also have slowed to about 0.32 per second, the root of 0.1.
  if (agent.HasPath() && glm::dot(agent.Velocity(), agent.Velocity()) > kAlmostStill) return false;
  // The agent's destination must be this very point. Otherwise, having come to rest at some other
  // goal, such as a chased target, it would count as arrived here. The point's height is dropped:
  // (3, 2, 4) is compared as (3, 0, 4).
  return glm::distance(vec3(point.x, 0, point.z), agent.Destination()) < threshold;
}

}  // namespace Village::AI
