#pragma once

#include "village/ai/states/base_state_machine.h"

namespace engine {
class NavigationAgent;
}

// What a creature can do and notice. Where it lacks a component, actions do nothing and decisions don't hold.
namespace Village::AI {

/// Marks something that creatures run after.
class TargetMarker : public engine::Component {
  REFLECTED(TargetMarker)
};

class CheckTargetInRange : public engine::Component {
  REFLECTED(CheckTargetInRange)
 public:
  AI::TargetMarker* TargetMarker() const { return _target.Get(); }
  bool IsTargetInChaseRange() const { return IsTargetWithin(_chaseRange); }
  bool IsTargetInActionRange() const { return IsTargetWithin(_actionRange); }

 private:
  bool IsTargetWithin(float range) const;

  engine::Ref<AI::TargetMarker> _target;
  float _chaseRange = 0, _actionRange = 0;  // metres
};

/// A creature's round. The ground under it must lie within 10 cm of height 0, or the creature never counts as arrived.
class PatrolPoints : public engine::Component {
  REFLECTED(PatrolPoints)
 public:
  /// Takes all that is active below its area, depth first.
  void InitPatrolPoints();
  bool HasPoints() const { return !_patrolPoints.empty(); }
  /// Without points, where the creature stands.
  engine::vec3 GetCurrentPoint() const;
  /// Gives the current point, and makes the following one current.
  engine::vec3 GetNextPoint();

 protected:
  void OnCreate() override { InitPatrolPoints(); }

 private:
  void AddPointsBelow(const engine::SceneObject& parent);

  engine::Ref<engine::SceneObject> _areaPatrolPoints;
  std::vector<engine::Ref<engine::SceneObject>> _patrolPoints;
  std::size_t _currentPoint = 0;
};

class InActionDistanceDecision : public Decision {
  REFLECTED(InActionDistanceDecision)
 public:
  bool Decide(BaseStateMachine& machine) override;
};

class InChaseDistanceDecision : public Decision {
  REFLECTED(InChaseDistanceDecision)
 public:
  bool Decide(BaseStateMachine& machine) override;
};

/// Sets the animator's "action".
class ActionAnimation : public BaseAction {
  REFLECTED(ActionAnimation)
 public:
  void Execute(BaseStateMachine& machine) override;

 private:
  bool _state = false;
};

class ChaseAction : public BaseAction {
  REFLECTED(ChaseAction)
 public:
  void Execute(BaseStateMachine& machine) override;
};

/// Takes back what the other actions told the animator.
class IdleAction : public BaseAction {
  REFLECTED(IdleAction)
 public:
  void Execute(BaseStateMachine& machine) override;
};

class PatrolAction : public BaseAction {
  REFLECTED(PatrolAction)
 public:
  void Execute(BaseStateMachine& machine) override;
  static bool HasReachedDestination(const engine::vec3& point, const engine::NavigationAgent& agent, float threshold);
};

}  // namespace Village::AI
