#pragma once

#include <functional>
#include <set>

#include "engine/core/lifetime.h"
#include "tests/rehearsal/run/rehearsal.h"

namespace engine {
class Type;
}
namespace Kitchen {
class KitchenStateMachine;
}

namespace Rehearsal {

/// Listens to the kitchen's state machine, and prints a line for each step: its number, name, seconds and what was
/// touched.
class StepLog : public engine::Tracked {
 public:
  StepLog(float fps, std::ostream& out) : _fps(fps), _out(out) {}

  /// Before each frame: a kitchen may just have opened.
  void FollowKitchen();
  /// An excused frame doesn't count as play.
  void CountFrame(bool touching, bool excused);
  void NoteTouch(const std::string& name);
  void EndStep();

  std::function<void()> onStoryBoard;  // whenever one is entered, before it does anything

  /// Null between the burgers.
  const StepRecord* Current() const { return _inStep ? &_records.back() : nullptr; }
  /// "step/shot" of the innermost storyboard.
  const std::string& StoryBoardName() const { return _storyBoardName; }
  int StoryBoardsEntered() const { return _storyBoardsEntered; }
  /// Since the last step began.
  float SecondsOfPlay() const { return static_cast<float>(_playFrames) / _fps; }

  const std::vector<StepRecord>& Records() const { return _records; }
  /// Between two burgers.
  void ForgetRecords() { _records = std::vector<StepRecord>(); }
  std::set<std::string> NeverEntered() const;

 private:
  void BeginStep(const std::string& name);
  void NoteStoryBoard(const std::string& name);

  float _fps;
  std::ostream& _out;
  engine::Ref<Kitchen::KitchenStateMachine> _machine;
  std::vector<StepRecord> _records;
  bool _inStep = false;
  long _playFrames = 0;
  std::vector<std::pair<std::string, int>> _touched;  // and how often in a row
  std::string _storyBoardName;
  int _storyBoardsEntered = 0;
  std::set<const engine::Type*> _classesInKitchen, _enteredClasses;
};

}  // namespace Rehearsal
