/*
 * Drives a tree of tasks from its component: OnStart wakes the tasks, which gives them their tree,
 * and OnUpdate then ticks the root until it ends.
 */
#include "engine/behavior/behavior_tree.h"

#include <utility>

#include "engine/data/codecs.h"

namespace engine::Behavior {

REFLECT(Blackboard, void, bools, numbers, texts, objects)
REFLECT(Task, DataObject)
REFLECT(BehaviorTree, Component, _variables, _root)

void Task::Wake(BehaviorTree& tree) {
  _tree = &tree;
  OnAwake();
}

TaskStatus Task::Tick() {
  if (!std::exchange(_running, true)) OnStart();
  const TaskStatus status = OnUpdate();
  _running = status == TaskStatus::Running;
  return status;
}

void Task::Hold() {
  // _running stays set, so the next tick goes on with the run without another OnStart.
  if (_running) OnHold();
}

SceneObject* Task::Owner() const {
  return _tree->Owner();
}

void BehaviorTree::OnStart() {
  if (_root) _root->Wake(*this);
}

void BehaviorTree::OnUpdate() {
  if (_status != TaskStatus::Running) return;
  _status = TaskStatus::Failure;  // so a task that throws ends the tree, and is logged only once
  if (_root) _status = _root->Tick();
}

void BehaviorTree::OnDisable() {
  if (_root) _root->Hold();
}

}  // namespace engine::Behavior
