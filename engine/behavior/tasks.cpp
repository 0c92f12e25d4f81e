/*
 * The tasks that trees are built from. Composites keep the index of the child whose turn it is and
 * tick it again in the next frame while it runs; the others do the work or test a value.
 */
#include "engine/behavior/tasks.h"

#include <cmath>

#include "engine/core/time.h"
#include "engine/navigation/navigation_agent.h"

namespace engine::Behavior {

REFLECT(Composite, Task, children)
REFLECT(Sequence, Composite)
REFLECT(Selector, Composite)
REFLECT(Repeat, Composite)
REFLECT(If, Task, value)
REFLECT(Act, Task, calls, seconds)
REFLECT(WalkTo, Task, target, distance)

void Composite::OnAwake() {
  std::erase(children, nullptr);  // those that couldn't be read
  for (const std::unique_ptr<Task>& child : children) child->Wake(Tree());
}

void Composite::OnHold() {
  if (_current < children.size()) children[_current]->Hold();
}

TaskStatus Composite::RunWhile(TaskStatus result) {
  // _current stays at the child that stopped the loop. Without children the result comes at once:
  // a Sequence succeeds, a Selector fails.
  for (; _current < children.size(); ++_current) {
    const TaskStatus status = children[_current]->Tick();
    if (status != result) return status;
  }
  return result;
}

TaskStatus Repeat::OnUpdate() {
  // Tick sees only Running and never begins a new run, so the children are rewound here.
  if (RunWhile(TaskStatus::Success) != TaskStatus::Running) OnStart();
  return TaskStatus::Running;
}

void Act::OnStart() {
  _left = ValueOf(seconds);
  for (const Operation& call : calls) call();
}

TaskStatus Act::OnUpdate() {
  if (_left <= 0) return TaskStatus::Success;
  _left -= Time::Delta();
  return TaskStatus::Running;
}

TaskStatus WalkTo::OnUpdate() {
  NavigationAgent* agent = Owner()->Get<NavigationAgent>();
  const SceneObject* goal = ValueOf(target).Get();
  if (!agent || !goal) return TaskStatus::Failure;
  if (!_underWay) {
    agent->SetStoppingDistance(ValueOf(distance));
    if (!agent->SetDestination(goal->Position())) return TaskStatus::Failure;
    _underWay = true;
  }
  if (agent->HasPath()) return TaskStatus::Running;
  const vec3 sight = ValueOf(distance) > 0 ? goal->Position() : Owner()->Position() + goal->Forward();
  return TurnTowards(sight) ? TaskStatus::Success : TaskStatus::Running;
}

void WalkTo::OnHold() {
  // The agent loses its way here, and OnStart won't run again, so OnUpdate has to set the
  // destination anew.
  _underWay = false;
  if (NavigationAgent* agent = Owner()->Get<NavigationAgent>()) agent->Stop();
}

bool WalkTo::TurnTowards(const vec3& point) const {
  constexpr float kDegreesPerSecond = 360;
  const vec3 way = point - Owner()->Position();
  const float yaw = Owner()->EulerAngles().y;
  // Takes the shorter way round: from yaw 350 to 10, -340 becomes 20.
  const float left = std::remainder(glm::degrees(std::atan2(way.x, way.z)) - yaw, 360.0f);
  const float most = kDegreesPerSecond * Time::Delta();
  Owner()->SetEulerAngles({0, yaw + std::clamp(left, -most, most), 0});
  return std::abs(left) <= most;
}

}  // namespace engine::Behavior
