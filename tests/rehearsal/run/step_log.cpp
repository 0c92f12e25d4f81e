/*
 * Turns the events of the kitchen's state machine into records of steps. Entering a step opens a
 * record, CountFrame adds frames and touches to it, and the exit prints its line and closes it.
 * Along the way the classes of storyboards that were present or entered are gathered, and
 * NeverEntered compares them with all that exist.
 */
#include "tests/rehearsal/run/step_log.h"

#include <iomanip>

#include "engine/objects/scenes.h"
#include "kitchen/core/kitchen_state_machine.h"
#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Rehearsal {

void StepLog::FollowKitchen() {
  if (_machine) return;
  _machine = engine::Scenes::Current().Services().TryResolve<Kitchen::KitchenStateMachine>();
  if (!_machine) return;
  _playFrames = 0;
  for (const auto* one : engine::World::Current().FindAll<Kitchen::AbstractStoryBoard>(true)) {
    _classesInKitchen.insert(&one->GetType());
  }
  // The early return above keeps this to once for a machine; a second subscription would record
  // each step twice.
  _machine->OnEnterStoryBoard += engine::Action{this, &StepLog::BeginStep};
  _machine->OnChangeStoryBoard += engine::Action{this, &StepLog::NoteStoryBoard};
  _machine->OnExitStoryBoard += {this, [this](const std::string&) { EndStep(); }};
}

void StepLog::BeginStep(const std::string& name) {
  _records.push_back({.number = static_cast<int>(_records.size()) + 1, .name = name});
  _inStep = true;
  _playFrames = 0;
  _storyBoardName = name;
}

void StepLog::NoteStoryBoard(const std::string& name) {
  _storyBoardName = name;
  ++_storyBoardsEntered;
  // "A/B" looks up "A". Without a slash rfind gives npos, and the whole name is kept.
  if (const auto* storyBoard = _machine->FindStoryBoard(name.substr(0, name.rfind('/')))) {
    _enteredClasses.insert(&storyBoard->GetType());
  }
  if (onStoryBoard) onStoryBoard();
}

void StepLog::CountFrame(bool touching, bool excused) {
  if (!excused) ++_playFrames;
  if (!_inStep) return;
  StepRecord& step = _records.back();
  // Pushed before the count goes up, so the indices start at 0 and ascend, as the binary search in
  // ChooseMoments needs.
  if (touching) step.touchFrames.push_back(step.frames);
  ++step.frames;
}

void StepLog::NoteTouch(const std::string& name) {
  // Only touches in a row are merged: a, a, b, a prints as "a x2, b, a".
  if (_touched.empty() || _touched.back().first != name) _touched.emplace_back(name, 0);
  ++_touched.back().second;
}

void StepLog::EndStep() {
  // A second call, or one between steps, prints nothing.
  if (!std::exchange(_inStep, false)) return;
  const StepRecord& step = _records.back();
  _out << std::setw(3) << step.number << "  " << std::left << std::setw(48) << step.name << std::right << std::fixed
       << std::setprecision(1) << std::setw(6) << static_cast<float>(step.frames) / _fps << " s";
  const char* gap = "  ";
  for (const auto& [name, times] : std::exchange(_touched, {})) {
    _out << std::exchange(gap, ", ") << name;
    if (times > 1) _out << " x" << times;
  }
  _out << std::endl;
}

std::set<std::string> StepLog::NeverEntered() const {
  std::set<std::string> names;
  const auto& all = engine::Type::All();
  for (const engine::Type* type : all) {
    if (!type->CanCreate() || !type->Is(engine::TypeOf<Kitchen::AbstractStoryBoard>())) continue;
    const std::string_view name = std::string_view(type->Name()).substr(type->Name().rfind('.') + 1);
    const bool isBase =
        name.starts_with("Base") || name.starts_with("Abstract") ||
        std::ranges::any_of(all, [&](const engine::Type* one) { return one != type && one->Is(*type); });
    // A base class can count as missed only if an object of exactly that class stood in a kitchen.
    const bool isOnlyABase = isBase && !_classesInKitchen.contains(type);
    if (!isOnlyABase && !_enteredClasses.contains(type)) names.insert(type->Name());
  }
  return names;
}

}  // namespace Rehearsal
