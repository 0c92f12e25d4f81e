/*
 * Leads a storyboard from its entry to its exit: the check for a skip, the camera transition, the
 * set-up, the work, and at last the callback given to Enter. A derived class ends its work by
 * calling Exit. A throw at the start leaves the storyboard out, while one during set-up or exit is
 * logged and the flow goes on.
 */
#include "kitchen/core/storyboards/abstract_storyboard.h"

#include "app/logging/log_editor.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/camera_transition.h"
#include "gameplays/camera/film_editing_rules.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/recipes/step_catalog.h"

namespace Kitchen {

using engine::Ref;
using engine::SceneObject;

REFLECT(AbstractStoryBoard, Component, _filmEditingRules, _kitchenStateMachine, _step, _enterCameraBehaviors)

const std::string& AbstractStoryBoard::Id() const {
  if (_step) return _step->Name();
  if (!_dynamicId.empty()) return _dynamicId;
  _dynamicId = Owner()->Name();
  // Builds the path from the inside out and stops at the first ancestor without a storyboard:
  // "Cut", then "Slice/Cut", then "C_Grill_Salting/Slice/Cut" if the outermost has that step. It
  // is kept after the first call, so later renaming or moving doesn't show.
  for (const SceneObject* ancestor = Owner()->Parent(); ancestor; ancestor = ancestor->Parent()) {
    const AbstractStoryBoard* outer = ancestor->Get<AbstractStoryBoard>();
    if (!outer) break;
    _dynamicId = (outer->_step ? outer->_step->Name() : ancestor->Name()) + "/" + _dynamicId;
  }
  return _dynamicId;
}

Overlay::CinematicBarsShowMode AbstractStoryBoard::CinematicBarsShowMode() const {
  return _step ? _step->CinematicBarsShowMode() : Overlay::CinematicBarsShowMode::Inherited;
}

std::vector<Ref<KitchenCameraTransition>> AbstractStoryBoard::Transitions() const {
  if (!_enterCameraBehaviors.empty()) return _enterCameraBehaviors;
  std::vector<Ref<KitchenCameraTransition>> found;
  if (auto* own = Get<KitchenCameraTransition>()) found.push_back(own);
  for (const SceneObject* child : Owner()->Children()) {
    auto* transition = child->Get<KitchenCameraTransition>();
    if (transition && !child->Get<AbstractStoryBoard>()) found.push_back(transition);
  }
  return found;
}

void AbstractStoryBoard::Enter(engine::Action<> exitCallback) {
  App::LogEditor("Enter " + Id());
  _exitCallback = std::move(exitCallback);
  _isIncomplete = false;
  bool skips = false;
  // Starts only tells whether the call threw, so the answer of the check comes out through the
  // captured variable.
  if (!Starts([&] { skips = CheckForAutoSkip(); })) return LeaveOut();
  // ExitInner runs here without EnterInner before it, so it must not rely on the set-up.
  if (skips) return Exit();

  _enterCompleted = false;
  const Ref<KitchenCameraTransition> transition = _filmEditingRules->Pick(Id(), Transitions());
  _kitchenStateMachine->SetCurrentStoryBoardName(Id() + "/" + (transition ? transition->Owner()->Name() : "none"));
  if (transition) {
    return transition->Enter({this, &AbstractStoryBoard::SetUp}, {this, &AbstractStoryBoard::CompleteEnter});
  }
  // Without a transition EnterInner already finds EnterCompleted true; with one, the flag is set
  // only in CompleteEnter.
  _enterCompleted = true;
  SetUp();
  CompleteEnter();
}

// Here and at the exit a broken prop is a log line, and the cooking goes on.
void AbstractStoryBoard::SetUp() {
  engine::Guarded([this] { EnterInner(); }, [this] { return Id() + ", at its entry"; });
}

void AbstractStoryBoard::CompleteEnter() {
  _enterCompleted = true;
  if (!Starts([this] { EnterComplete(); }) && _enterCompleted) LeaveOut();  // it may have exited before it threw
}

bool AbstractStoryBoard::Starts(const std::function<void()>& call) const {
  return engine::Guarded(call, [this] { return Id() + ", at its start"; });
}

void AbstractStoryBoard::LeaveOut() {
  engine::Guarded([this] { AbandonInner(); }, [this] { return Id() + ", left out"; });
  // Marks the storyboards further out as well, past objects that have none, so that a queue of
  // passes around this one can see it and stop.
  for (const SceneObject* object = Owner(); object; object = object->Parent()) {
    if (auto* storyBoard = object->Get<AbstractStoryBoard>()) storyBoard->_isIncomplete = true;
  }
  const engine::Action<> goOn = std::exchange(_exitCallback, {});  // what is still on its way must not exit once more
  Exit();
  goOn();
}

void AbstractStoryBoard::Exit() {
  App::LogEditor("Exit " + Id());
  engine::Guarded([this] { ExitInner(); }, [this] { return Id() + ", at its exit"; });
  _enterCompleted = false;
  // A copy, since the callback may enter this storyboard again and replace the member while it is
  // still being called.
  const engine::Action<> exitCallback = _exitCallback;
  exitCallback();
}

}  // namespace Kitchen
