#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/container/services.h"
#include "engine/objects/component.h"
#include "kitchen/core/recipes/steps.h"

namespace Kitchen {

namespace FilmEditing {
class FilmEditingRules;
}
class KitchenCameraTransition;
class KitchenStateMachine;

/// A directed piece of the cooking: it brings the camera to its shot, does its work and exits. A top-level one plays
/// the recipe's step of its name; others are members of composite storyboards. resources/kitchen/README.md shows how
/// one is written.
class AbstractStoryBoard : public engine::Component {
  REFLECTED(AbstractStoryBoard)
 public:
  void Enter(engine::Action<> exitCallback);
  /// Whatever follows starts inside this call, maybe this storyboard again: do nothing after it.
  void Exit();
  void Skip() { SkipInner(); }
  /// Whether it could play itself through.
  virtual bool GetAllowAutoPlay() const = 0;

  /// Its step's name; without a step, its place among the storyboards around it: "Slice/Cut".
  const std::string& Id() const;
  /// Null for a member of another storyboard.
  Configs::SingleStep* Step() const { return _step.Get(); }
  Overlay::CinematicBarsShowMode CinematicBarsShowMode() const;
  /// From the end of its camera transition to its exit.
  bool EnterCompleted() const { return _enterCompleted; }
  /// The ways to film it, of which the film-editing rules pick one at each entry.
  std::vector<engine::Ref<KitchenCameraTransition>> Transitions() const;

 protected:
  /// The camera has reached the first shot: set the scene up.
  virtual void EnterInner() {}
  /// The whole transition has played: start the work. When it throws here, or in CheckForAutoSkip, it is left out.
  virtual void EnterComplete() {}
  /// It is left out: end what it had begun.
  virtual void AbandonInner() {}
  /// True passes the step over.
  virtual bool CheckForAutoSkip() { return false; }
  virtual void ExitInner() {}
  virtual void SkipInner() {}

  /// Whether it, or one inside it, was left out since it was entered.
  bool IsIncomplete() const { return _isIncomplete; }

  engine::Injected<KitchenStateMachine> _kitchenStateMachine;

 private:
  void SetUp();
  void CompleteEnter();
  /// False when the call throws: then it is to be left out.
  bool Starts(const std::function<void()>& call) const;
  void LeaveOut();

  engine::Injected<FilmEditing::FilmEditingRules> _filmEditingRules;
  Configs::StepRef<Configs::SingleStep> _step;
  /// When none are listed: those on its own object, and on its children that are no storyboards.
  std::vector<engine::Ref<KitchenCameraTransition>> _enterCameraBehaviors;

  engine::Action<> _exitCallback;
  mutable std::string _dynamicId;
  bool _enterCompleted = false;
  bool _isIncomplete = false;
};

}  // namespace Kitchen
