#pragma once

#include <vector>

#include "engine/behavior/behavior_tree.h"
#include "engine/data/operation.h"

namespace engine::Behavior {

/// Runs its children in turn, and remembers the one that is running. Those that end at once share a frame.
class Composite : public Task {
  REFLECTED(Composite)
 protected:
  void OnAwake() override;
  void OnStart() override { _current = 0; }
  void OnHold() override;
  /// Goes on while the children give this result; any other is its own.
  TaskStatus RunWhile(TaskStatus result);

 private:
  std::vector<std::unique_ptr<Task>> children;
  std::size_t _current = 0;
};

/// Fails with the first child that fails.
class Sequence : public Composite {
  REFLECTED(Sequence)
 protected:
  TaskStatus OnUpdate() override { return RunWhile(TaskStatus::Success); }
};

/// Succeeds with the first child that succeeds.
class Selector : public Composite {
  REFLECTED(Selector)
 protected:
  TaskStatus OnUpdate() override { return RunWhile(TaskStatus::Failure); }
};

/// A sequence that starts over in the next frame, however it ended.
class Repeat : public Composite {
  REFLECTED(Repeat)
 protected:
  TaskStatus OnUpdate() override;
};

/// A condition: succeeds when its value is true.
class If : public Task {
  REFLECTED(If)
 protected:
  TaskStatus OnUpdate() override { return ValueOf(value) ? TaskStatus::Success : TaskStatus::Failure; }

 private:
  Shared<bool> value;
};

/// Calls methods of the scene's objects, then lets some of the tree's time pass.
class Act : public Task {
  REFLECTED(Act)
 protected:
  void OnStart() override;
  TaskStatus OnUpdate() override;

 private:
  std::vector<Operation> calls;
  Shared<float> seconds;

  float _left = 0;
};

/// Walks the owner's agent up to an object and turns it that way. Fails when there is no way to go.
class WalkTo : public Task {
  REFLECTED(WalkTo)
 protected:
  void OnStart() override { _underWay = false; }
  TaskStatus OnUpdate() override;
  void OnHold() override;

 private:
  /// A frame's turn; true once it faces the point.
  bool TurnTowards(const vec3& point) const;

  SharedObject target;
  Shared<float> distance;  // metres before the target at which it stops; at 0 it looks the way the target does

  bool _underWay = false;
};

}  // namespace engine::Behavior
