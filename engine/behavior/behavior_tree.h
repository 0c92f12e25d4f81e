#pragma once

#include <memory>

#include "engine/behavior/blackboard.h"

namespace engine::Behavior {

class BehaviorTree;

enum class TaskStatus { Failure, Success, Running };

/// A node of a behaviour tree.
class Task : public DataObject {
  REFLECTED(Task)
 public:
  void Wake(BehaviorTree& tree);
  /// One update. The first one, and the one after a success or a failure, begins a new run.
  TaskStatus Tick();
  /// Its tree is switched off in the middle of its run.
  void Hold();

 protected:
  virtual void OnAwake() {}  // once, before the tree's first tick
  virtual void OnStart() {}  // at the beginning of each run
  virtual TaskStatus OnUpdate() = 0;
  virtual void OnHold() {}

  BehaviorTree& Tree() const { return *_tree; }
  /// The object that carries the tree.
  SceneObject* Owner() const;
  /// What a setting stands for, to read or to write.
  template <class T>
  T& ValueOf(Shared<T>& setting) const;

 private:
  BehaviorTree* _tree = nullptr;
  bool _running = false;
};

/// Ticks its tasks once a frame, until the root has succeeded or failed. Switched off, it keeps its place.
class BehaviorTree : public Component {
  REFLECTED(BehaviorTree)
 public:
  /// One that the data doesn't declare is warned of, and made.
  template <class T>
  T& Variable(const std::string& name) {
    const auto [entry, isNew] = _variables.Of<T>().try_emplace(name);
    if (isNew) LogWarning(DebugName(), " has no variable \"", name, "\" of this kind: declare it in _variables");
    return entry->second;
  }
  template <class T>
  void SetVariable(const std::string& name, T value) {
    _variables.Of<T>()[name] = std::move(value);
  }
  TaskStatus Status() const { return _status; }

 protected:
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  Blackboard _variables;
  std::unique_ptr<Task> _root;

  TaskStatus _status = TaskStatus::Running;
};

template <class T>
T& Task::ValueOf(Shared<T>& setting) const {
  return setting.IsVariable() ? _tree->Variable<T>(setting.variable) : setting.value;
}

}  // namespace engine::Behavior
