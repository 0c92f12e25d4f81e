#pragma once

#include <memory>
#include <vector>

#include "engine/core/lifetime.h"
#include "engine/data/enumeration.h"

namespace Kitchen::Mascot {

class MascotAnimator;
class MascotStateMachine;

ENUM(StateId, Idle = 0, Greeting = 1, RightReaction = 2, ShowOnLeftItem = 3, ShowOnRightItem = 4, Show = 5, Hide = 6)

/// One thing that the mascot does.
class AbstractState : public engine::Tracked {
 public:
  AbstractState(MascotAnimator& animator, MascotStateMachine& stateMachine)
      : Animator(animator), StateMachine(stateMachine) {}

  virtual Kitchen::Mascot::StateId StateId() const = 0;
  void Enter() { EnterInner(); }
  void Exit() { EnterExit(); }
  virtual void Update([[maybe_unused]] float deltaTime) {}

 protected:
  virtual void EnterInner() = 0;
  virtual void EnterExit() {}

  MascotAnimator& Animator;
  MascotStateMachine& StateMachine;
};

/// Keeps the mascot in one of its states. It starts in Idle.
class MascotStateMachine {
 public:
  explicit MascotStateMachine(MascotAnimator& animator);

  StateId Current() const { return _currentState->StateId(); }
  /// Nothing happens when it is in that state already.
  void SwitchState(StateId id);
  /// Null when there is none.
  AbstractState* FindState(StateId id) const;
  /// Idle at once, without leaving or entering anything.
  void Reset() { _currentState = FindState(StateId::Idle); }
  void Update(float deltaTime) { _currentState->Update(deltaTime); }

 private:
  std::vector<std::unique_ptr<AbstractState>> _states;
  AbstractState* _currentState = nullptr;
};

}  // namespace Kitchen::Mascot
