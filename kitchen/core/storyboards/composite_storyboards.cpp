/*
 * Plays storyboards inside a storyboard: all at once, one after the other, or in repeated passes.
 * Control runs through exit callbacks: a member that exits calls back into its composite, which
 * starts the next one or exits itself. A member may exit while its Enter is still running, so
 * lists and queues are brought up to date before each Enter.
 */
#include "kitchen/core/storyboards/composite_storyboards.h"

#include "app/helpers/list_extensions.h"
#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/tween/tween.h"

namespace Kitchen {

using engine::Ref;

REFLECT(AbstractCompositeStoryBoard, AbstractStoryBoard)
REFLECT(ParallelStoryBoard, AbstractCompositeStoryBoard, _group)
REFLECT(SequenceStoryBoard, AbstractCompositeStoryBoard, _sequence)

StoryBoards AbstractCompositeStoryBoard::Members() const {
  StoryBoards members = Listed();
  if (members.empty()) {
    for (const engine::SceneObject* child : Owner()->Children()) members.push_back(child->Get<AbstractStoryBoard>());
  }
  // Drops children without a storyboard and empty entries of the list. A list of nothing but empty
  // entries still counts as listed, so the children aren't used in its place.
  std::erase(members, nullptr);
  return members;
}

bool AbstractCompositeStoryBoard::GetAllowAutoPlay() const {
  return std::ranges::any_of(Members(), [](const Ref<AbstractStoryBoard>& one) { return one->GetAllowAutoPlay(); });
}

void ParallelStoryBoard::EnterComplete() {
  const StoryBoards members = Members();
  if (members.empty()) return Exit();
  // Complete before the first Enter, or a member that exits at once would empty the list and end
  // the group early. The loop runs over the local copy, because exits shrink this one.
  _completingCheckList = members;
  for (const Ref<AbstractStoryBoard>& member : members) {
    member->Enter({this, [this, member] { OnMemberExited(member); }});
  }
}

void ParallelStoryBoard::OnMemberExited(const Ref<AbstractStoryBoard>& member) {
  // Takes out one entry for each exit: with the same member listed twice, the first exit leaves
  // one entry and the second ends the group. An exit that finds no entry changes nothing.
  const bool wasRunning = App::ListExtensions::RemoveFirst(
      _completingCheckList, [&](const Ref<AbstractStoryBoard>& running) { return running == member; });
  if (wasRunning && _completingCheckList.empty()) Exit();
}

void ParallelStoryBoard::SkipInner() {
  // Over a copy, since a skipped member may exit at once and remove itself from the list.
  for (const Ref<AbstractStoryBoard>& member : StoryBoards(_completingCheckList)) member->Skip();
}

void SequenceStoryBoard::EnterComplete() {
  const StoryBoards members = Members();
  _queue.assign(members.begin(), members.end());
  StartNext();
}

void SequenceStoryBoard::StartNext() {
  _currentStoryBoard = nullptr;
  if (_queue.empty()) return Exit();
  _currentStoryBoard = _queue.front();
  // Taken off before Enter: a member that exits at once calls StartNext from inside it, and would
  // otherwise be started again.
  _queue.pop_front();
  _currentStoryBoard->Enter({this, &SequenceStoryBoard::StartNext});
}

void SequenceStoryBoard::SkipInner() {
  if (_currentStoryBoard) _currentStoryBoard->Skip();
}

namespace Storyboards {

REFLECT(AbstractDynamicQueueStoryBoard, AbstractCompositeStoryBoard, _actions)

void AbstractDynamicQueueStoryBoard::EnterComplete() {
  StartPass();
}

void AbstractDynamicQueueStoryBoard::StartPass() {
  if (IsCompleted()) return Exit();
  const StoryBoards members = Members();
  if (members.empty()) {
    engine::LogWarning(Id(), " has work left, but no members to do it");
    return Exit();
  }
  _queue.assign(members.begin(), members.end());
  _passFrame = engine::Time::Frame();
  StartNext();
}

void AbstractDynamicQueueStoryBoard::StartNext() {
  // While the next pass is waiting for its tween there is no current member, and a skip does
  // nothing.
  _currentStoryBoard = nullptr;
  if (!_queue.empty()) {
    _currentStoryBoard = _queue.front();
    _queue.pop_front();
    _currentStoryBoard->Enter({this, &AbstractDynamicQueueStoryBoard::StartNext});
  } else if (IsIncomplete()) {
    Exit();  // without a member, more passes may bring the work no further
  } else if (engine::Time::Frame() != _passFrame) {
    // A pass begun in frame 100 whose last member exits in frame 130 is followed at once by the
    // next, where StartPass asks IsCompleted. If it ends in frame 100 itself, the branches below
    // decide.
    StartPass();
  } else if (IsCompleted()) {
    Exit();
  } else {  // passes that take no time would follow each other without end inside this frame
    engine::Tween::Call(0, {this, &AbstractDynamicQueueStoryBoard::StartPass});
  }
}

void AbstractDynamicQueueStoryBoard::SkipInner() {
  if (_currentStoryBoard) _currentStoryBoard->Skip();
}

}  // namespace Storyboards
}  // namespace Kitchen
