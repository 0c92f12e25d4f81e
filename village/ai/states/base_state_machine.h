#pragma once

#include <map>
#include <typeindex>
#include <vector>

#include "engine/objects/component.h"

// A finite-state machine for creatures. States, transitions, decisions and actions are assets that all creatures share,
// so they keep nothing of any one of them.
namespace Village::AI {

class BaseStateMachine;

class BaseAction : public engine::Asset {
  REFLECTED(BaseAction)
 public:
  virtual void Execute(BaseStateMachine& machine) = 0;
};

class Decision : public engine::Asset {
  REFLECTED(Decision)
 public:
  virtual bool Decide(BaseStateMachine& machine) = 0;
};

class BaseState : public engine::Asset {
  REFLECTED(BaseState)
 public:
  virtual void Execute(BaseStateMachine&) {}
  virtual void OnExitState(BaseStateMachine&) {}
  virtual void OnEnterState(BaseStateMachine&) {}
};

/// A transition that leads here leaves the state as it is.
class RemainInState : public BaseState {
  REFLECTED(RemainInState)
};

/// When its decision holds, it leads to the first of its two states that is no RemainInState.
class Transition : public engine::Asset {
  REFLECTED(Transition)
 public:
  void Execute(BaseStateMachine& machine);

 private:
  engine::Ref<Decision> decision;
  engine::Ref<BaseState> stateOne, stateTwo;
};

class State : public BaseState {
  REFLECTED(State)
 public:
  /// All actions, then all transitions: of several that switch, the last one wins.
  void Execute(BaseStateMachine& machine) override;
  void OnExitState(BaseStateMachine& machine) override;
  void OnEnterState(BaseStateMachine& machine) override;

 private:
  std::vector<engine::Ref<BaseAction>> onEnterActions, onExitActions, actions;
  std::vector<engine::Ref<Transition>> transitions;
};

/// Runs a creature's current state once a frame. It starts in its first state without entering it.
class BaseStateMachine : public engine::Component {
  REFLECTED(BaseStateMachine)
 public:
  void TransitionToState(BaseState& state);
  /// The creature's component, or null.
  template <class T>
  T* GetComponent() {
    engine::Ref<Component>& cached = _cachedComponents[typeid(T)];
    if (!cached) cached = Get<T>();
    return static_cast<T*>(cached.Get());
  }

  engine::Ref<BaseState> CurrentState;

 protected:
  void OnCreate() override { CurrentState = _initialState; }
  void OnUpdate() override;

 private:
  engine::Ref<BaseState> _initialState;
  std::map<std::type_index, engine::Ref<Component>> _cachedComponents;
};

}  // namespace Village::AI
