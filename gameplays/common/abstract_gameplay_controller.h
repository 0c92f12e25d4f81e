#pragma once

#include "engine/container/services.h"
#include "engine/core/action.h"
#include "engine/objects/component.h"

namespace Gameplays {

class TutorialController3D;

/// The base of every mini-game. Its object lies switched off until a step starts it; it then reads touches, and when
/// the child has done what was asked it switches itself off and calls the step back. One object serves all steps of
/// its kind, one run after another.
class AbstractGameplayController : public engine::Component {
  REFLECTED(AbstractGameplayController)
 public:
  /// Switches the hints on, too.
  void StartGameplay(engine::Action<> endGameplayCallback);
  /// Keeps the callback of the run before.
  void StartGameplay();
  /// Does nothing unless a run is in progress. The callback comes last and may start the next run: write nothing after
  /// this call.
  void EndGameplay();
  /// Ends a run without its callback, even one that got no further than its settings.
  void Abandon();

  virtual void PrepareGameplay() {}
  /// Takes away what the run put into the scene; each mini-game says what `isHard` means to it.
  virtual void Dispose([[maybe_unused]] bool isHard) {}
  /// Ends the run as if the child had done it.
  virtual void Skip() { EndGameplay(); }

  bool InProgress() const { return _inProgress; }
  /// Whether its steps may run without the child.
  bool AllowAutoPlay() const { return _allowAutoPlay; }

 protected:
  virtual void StartGameplayInner() {}
  virtual void EndGameplayInner() {}

  engine::Injected<TutorialController3D> _tutorialController;

 private:
  bool _allowAutoPlay = false;

  engine::Action<> _endGameplayCallback;
  bool _inProgress = false;
};

}  // namespace Gameplays
