#pragma once

#include <deque>

#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen {

using StoryBoards = std::vector<engine::Ref<AbstractStoryBoard>>;

/// A storyboard that plays others once its own transition is over.
class AbstractCompositeStoryBoard : public AbstractStoryBoard {
  REFLECTED(AbstractCompositeStoryBoard)
 public:
  /// Those that data lists, where one may stand several times; when it lists none, those on its children.
  StoryBoards Members() const;
  bool GetAllowAutoPlay() const override;

 private:
  virtual const StoryBoards& Listed() const = 0;
};

/// Enters all members at once, and exits with the last.
class ParallelStoryBoard : public AbstractCompositeStoryBoard {
  REFLECTED(ParallelStoryBoard)
 protected:
  void EnterComplete() override;
  void SkipInner() override;

 private:
  const StoryBoards& Listed() const override { return _group; }
  void OnMemberExited(const engine::Ref<AbstractStoryBoard>& member);

  StoryBoards _group;

  StoryBoards _completingCheckList;  // those that still run
};

/// Plays its members one after the other.
class SequenceStoryBoard : public AbstractCompositeStoryBoard {
  REFLECTED(SequenceStoryBoard)
 protected:
  void EnterComplete() override;
  void SkipInner() override;

 private:
  const StoryBoards& Listed() const override { return _sequence; }
  void StartNext();

  StoryBoards _sequence;

  std::deque<engine::Ref<AbstractStoryBoard>> _queue;
  engine::Ref<AbstractStoryBoard> _currentStoryBoard;
};

namespace Storyboards {

/// Plays its members in passes until the work is done: cut after cut, leaf after leaf.
class AbstractDynamicQueueStoryBoard : public AbstractCompositeStoryBoard {
  REFLECTED(AbstractDynamicQueueStoryBoard)
 protected:
  /// Asked before each pass, never in the middle of one.
  virtual bool IsCompleted() const = 0;

  void EnterComplete() override;
  void SkipInner() override;

 private:
  const StoryBoards& Listed() const override { return _actions; }
  void StartPass();
  void StartNext();

  StoryBoards _actions;

  std::deque<engine::Ref<AbstractStoryBoard>> _queue;
  engine::Ref<AbstractStoryBoard> _currentStoryBoard;
  long _passFrame = 0;  // in which this pass began
};

}  // namespace Storyboards
}  // namespace Kitchen
