#pragma once

#include "kitchen/core/storyboards/abstract_storyboard.h"

namespace Kitchen {

/// A storyboard that stays until somebody calls its Exit.
class BaseStoryBoard : public AbstractStoryBoard {
  REFLECTED(BaseStoryBoard)
 public:
  bool GetAllowAutoPlay() const override { return false; }
};

/// Something to watch: it is over when its camera transition has played.
class SimpleCinemaStoryBoard : public AbstractStoryBoard {
  REFLECTED(SimpleCinemaStoryBoard)
 public:
  bool GetAllowAutoPlay() const override { return false; }

 protected:
  void EnterComplete() override { Exit(); }
};

namespace Storyboards {

/// Readies the scene for a phase of the cooking, and exits at once.
class AbstractPrepareCookingPhaseStoryboard : public AbstractStoryBoard {
  REFLECTED(AbstractPrepareCookingPhaseStoryboard)
 public:
  bool GetAllowAutoPlay() const override { return false; }

 protected:
  virtual void Prepare() = 0;

  void EnterInner() override { Prepare(); }
  void EnterComplete() override { Exit(); }
};

}  // namespace Storyboards
}  // namespace Kitchen
