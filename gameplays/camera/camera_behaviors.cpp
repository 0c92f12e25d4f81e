/*
 * Runs the beats of a camera transition that call operations, pause, wait or group other beats.
 * Enter keeps the completion callback and hands over to the EnterInner of the class; that leads
 * sooner or later to Exit, which calls back and so lets the owner go on. All this may happen
 * inside the call to Enter, so state has to be in place before anything is called.
 */
#include "gameplays/camera/camera_behaviors.h"

#include "engine/tween/tween.h"
#include "gameplays/camera/virtual_camera_behaviors.h"

namespace Kitchen {

REFLECT(AbstractCameraBehavior, DataObject)
REFLECT(ActionCameraBehavior, AbstractCameraBehavior, _delay, _operations)
REFLECT(DelayCameraBehavior, AbstractCameraBehavior, _delay)
REFLECT(WaitForActionCameraBehavior, AbstractCameraBehavior, _operations)
REFLECT(GroupCameraBehavior, AbstractCameraBehavior, _comments, _behaviors)

void AbstractCameraBehavior::Enter(engine::Action<> enterInner, engine::Action<> complete) {
  _completeCallback = std::move(complete);
  EnterInner(std::move(enterInner));
}

void AbstractCameraBehavior::Exit() {
  ExitInner();
  _completeCallback();
}

void AbstractCameraBehavior::DelayedCall(float delay, const engine::Action<>& action) {
  if (delay <= 0) return action();
  engine::Tween::Call(delay, action);
}

void ActionCameraBehavior::EnterInner(engine::Action<> enterInner) {
  enterInner();
  // Exit below doesn't wait for this. With _delay 0 the operations run before it; with 2 they run
  // two seconds later, when a following beat may already be playing.
  DelayedCall(_delay, {this, [this] {
                         for (const engine::Operation& operation : _operations) operation();
                       }});
  Exit();
}

void DelayCameraBehavior::EnterInner(engine::Action<> enterInner) {
  enterInner();
  ExitAfter(_delay);
}

void WaitForActionCameraBehavior::EnterInner(engine::Action<> enterInner) {
  enterInner();
  // On the first entry _turn becomes 1 and the callback keeps 1. The first answer finds 1 == 1,
  // raises _turn to 2 and exits; a second answer compares 1 with 2 and is ignored. Raising it
  // before Exit matters, because Exit may lead to a new entry.
  const engine::Action<> goOn{this, [this, turn = ++_turn] {
                                if (turn != _turn) return;
                                ++_turn;
                                Exit();
                              }};
  const bool answered = std::ranges::any_of(_operations, &engine::Operation::TakesCompletion);
  for (const engine::Operation& operation : _operations) operation(operation.TakesCompletion() ? goOn : nullptr);
  if (answered) return;
  engine::LogWarning("A camera transition awaits operations of which none takes a callback; it goes on at once");
  goOn();
}

bool GroupCameraBehavior::ContainsCamera() const {
  return std::ranges::any_of(_behaviors, [](const auto& behavior) {
    return dynamic_cast<AbstractVirtualCameraBehavior*>(behavior.get()) != nullptr;
  });
}

void GroupCameraBehavior::ResolveDependencies(const ResolveDependenciesDelegate& resolve) {
  // The group itself comes first, then its members; a nested group does the same, so the whole
  // tree is reached.
  resolve(*this);
  for (const auto& behavior : _behaviors) behavior->ResolveDependencies(resolve);
}

void GroupCameraBehavior::EnterInner(engine::Action<> enterInner) {
  enterInner();
  if (_behaviors.empty()) {
    engine::LogWarning("A group of a camera transition has no members; it goes on at once");
    return Exit();
  }
  // Set in full before the first Enter, since a member may end inside it. Counting up in the loop
  // would fall back to 0 after an instant first member and end the group too early.
  _counter = static_cast<int>(_behaviors.size());
  for (const auto& behavior : _behaviors) behavior->Enter({}, {this, &GroupCameraBehavior::CountDown});
}

void GroupCameraBehavior::CountDown() {
  if (--_counter == 0) Exit();
}

}  // namespace Kitchen
