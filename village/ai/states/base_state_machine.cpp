/*
 * A creature's machine executes its current state on every update; the state runs its actions and
 * then its transitions, which may call back into the machine to switch. Switching runs the old
 * state's exit actions and the new state's enter actions. The machine is passed to each step,
 * because the assets are shared and the creature's own data is reached through it.
 */
#include "village/ai/states/base_state_machine.h"

#include "engine/data/codecs.h"

namespace Village::AI {
namespace {

template <class Step>
void ExecuteAll(const std::vector<engine::Ref<Step>>& steps, BaseStateMachine& machine) {
  for (const engine::Ref<Step>& step : steps) {
    // Empty entries in an asset's list are skipped.
    if (step) step->Execute(machine);
  }
}

}  // namespace

REFLECT(BaseAction, Asset)
REFLECT(Decision, Asset)
REFLECT(BaseState, Asset)
REFLECT(RemainInState, BaseState)
REFLECT(Transition, Asset, decision, stateOne, stateTwo)
REFLECT(State, BaseState, onEnterActions, onExitActions, actions, transitions)
REFLECT(BaseStateMachine, Component, _initialState)

void Transition::Execute(BaseStateMachine& machine) {
  if (!decision) return;
  for (BaseState* state : {stateOne.Get(), stateTwo.Get()}) {
    if (decision->Decide(machine) && state && !dynamic_cast<RemainInState*>(state)) {
      return machine.TransitionToState(*state);
    }
  }
}

void State::Execute(BaseStateMachine& machine) {
  ExecuteAll(actions, machine);
  // Transitions come last, so their decisions see what the actions did in this update. A state
  // switched to here is first executed on the next update.
  ExecuteAll(transitions, machine);
}

void State::OnExitState(BaseStateMachine& machine) {
  ExecuteAll(onExitActions, machine);
}

void State::OnEnterState(BaseStateMachine& machine) {
  ExecuteAll(onEnterActions, machine);
}

void BaseStateMachine::TransitionToState(BaseState& state) {
  engine::LogInfo(CurrentState ? CurrentState->AssetName() : "");
  if (CurrentState) CurrentState->OnExitState(*this);
  state.OnEnterState(*this);
  // CurrentState changes only after both sets of actions, so exit and enter actions alike still
  // see the old state in it.
  CurrentState = &state;
  engine::LogInfo(state.AssetName());
}

void BaseStateMachine::OnUpdate() {
  if (CurrentState) CurrentState->Execute(*this);
}

}  // namespace Village::AI
