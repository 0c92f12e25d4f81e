/*
 * Gives each StateId a small object of its own and lets one of them at a time drive the animator.
 * SwitchState leaves the old state and then enters the new one, while Update reaches the current
 * state alone and matters only to Idle. Gestures find their way back to Idle through the
 * animator's end callback; the other states stay until someone switches.
 */
#include "gameplays/mascot/mascot_state_machine.h"

#include "app/helpers/list_extensions.h"
#include "gameplays/mascot/mascot_animator.h"

namespace Kitchen::Mascot {
namespace {

using Param = MascotAnimatorParamId;

template <StateId id>
class StateOf : public AbstractState {
 public:
  using AbstractState::AbstractState;
  Kitchen::Mascot::StateId StateId() const override { return id; }
};

class ShowState : public StateOf<StateId::Show> {
  using StateOf::StateOf;
  void EnterInner() override { Animator.SetBool(Param::t_show, true); }
};

class HideState : public StateOf<StateId::Hide> {
  using StateOf::StateOf;
  void EnterInner() override { Animator.SetTrigger(Param::t_hide); }
};

/// Stands about, and now and then does something small.
class IdleState : public StateOf<StateId::Idle> {
  using StateOf::StateOf;
  static constexpr float IdleActionTime = 7;

  void EnterInner() override { _timer = 0; }
  void Update(float deltaTime) override {
    _timer += deltaTime;
    if (_timer < IdleActionTime) return;
    // Back to 0 instead of minus 7, so whatever a long frame ran over is dropped: a step of 20
    // seconds gives one action, not two.
    _timer = 0;
    Animator.SetTrigger(App::ListExtensions::GetRandomItem(_idleActions));
  }

  const std::vector<Param> _idleActions{Param::t_idleAction_1, Param::t_idleAction_2};
  float _timer = 0;
};

/// Plays one clip, then goes back to Idle.
template <StateId id, Param trigger>
class GestureState : public StateOf<id> {
  using StateOf<id>::StateOf;
  void EnterInner() override {
    // If another state is entered before the clip ends, its own call to the animator replaces this
    // callback. Idle makes no such call on entry, but then the late switch to Idle finds it
    // current and does nothing.
    this->Animator.SetTrigger(trigger, {this, [this] { this->StateMachine.SwitchState(StateId::Idle); }});
  }
};

/// Points to one side until it is told otherwise.
template <StateId id, int side>
class PointingState : public StateOf<id> {
  using StateOf<id>::StateOf;
  void EnterInner() override {
    // The side goes first, so that it is already right when the bool below starts the pointing.
    this->Animator.SetFloat(Param::f_showSide, side);
    this->Animator.SetBool(Param::b_showOnItem, true);
  }
  void EnterExit() override { this->Animator.SetBool(Param::b_showOnItem, false); }
};

}  // namespace

MascotStateMachine::MascotStateMachine(MascotAnimator& animator) {
  _states.push_back(std::make_unique<ShowState>(animator, *this));
  _states.push_back(std::make_unique<HideState>(animator, *this));
  _states.push_back(std::make_unique<IdleState>(animator, *this));
  _states.push_back(std::make_unique<GestureState<StateId::Greeting, Param::t_greeting>>(animator, *this));
  _states.push_back(std::make_unique<GestureState<StateId::RightReaction, Param::t_rightReaction>>(animator, *this));
  _states.push_back(std::make_unique<PointingState<StateId::ShowOnRightItem, 1>>(animator, *this));
  _states.push_back(std::make_unique<PointingState<StateId::ShowOnLeftItem, 0>>(animator, *this));
  // Has to follow the pushes, because it looks Idle up in the list; Current and Update use the
  // result without a check.
  Reset();
}

AbstractState* MascotStateMachine::FindState(StateId id) const {
  for (const std::unique_ptr<AbstractState>& state : _states) {
    if (state->StateId() == id) return state.get();
  }
  return nullptr;
}

void MascotStateMachine::SwitchState(StateId id) {
  AbstractState* next = FindState(id);
  // An id without a state changes nothing, and a gesture asked for again while it plays is not
  // restarted.
  if (!next || next == _currentState) return;
  _currentState->Exit();
  // Set before Enter, so that a switch made from within Enter would leave the new state and not
  // the old one.
  _currentState = next;
  _currentState->Enter();
}

}  // namespace Kitchen::Mascot
