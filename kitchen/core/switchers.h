#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/action.h"

namespace Kitchen {
class KitchenStateMachine;
class MainCameraController;
}  // namespace Kitchen

namespace Kitchen::Storyboards {

/// A change of the scene that the child must not see: it waits for a step, and then for that step's first shot.
///
///     AddSwitcher({BaseSwitcher::At("C_Collecting_End"), {this, [this] { _fridge->Dispose(); }}});
class BaseSwitcher {
 public:
  using Checker = std::function<bool(const std::string& stepId)>;

  /// Accepts the step of that identifier; the next step, whichever it is; none, so that only SwitchAll runs it.
  static Checker At(std::string stepId);
  static Checker AtNextStep();
  static Checker Never();

  BaseSwitcher(Checker checker, engine::Action<> action) : _checker(std::move(checker)), _action(std::move(action)) {}

  bool Check(const std::string& stepId) const { return _checker && _checker(stepId); }
  void Action() const { _action(); }

 private:
  Checker _checker;
  engine::Action<> _action;
};

/// Keeps switchers pending until a top-level step that they accept is entered, and runs them when the next blend is
/// set: just before a new virtual camera goes live.
class BaseSwitchersHolder : public engine::Tracked {
 public:
  BaseSwitchersHolder(KitchenStateMachine& stateMachine, MainCameraController& mainCameraController);
  BaseSwitchersHolder(const BaseSwitchersHolder&) = delete;

  void AddSwitcher(BaseSwitcher switcher) { _switchers.push_back(std::move(switcher)); }
  /// All that are pending run at the next change of the camera.
  void SwitchAll();

 protected:
  virtual void EnterStoryInner([[maybe_unused]] const std::string& stepId) {}
  virtual void ExitStoryInner([[maybe_unused]] const std::string& stepId) {}

 private:
  void OnEnterStory(const std::string& stepId);
  void RunActivated();

  std::vector<BaseSwitcher> _switchers;
  std::vector<BaseSwitcher> _activatedSwitchers;
};

}  // namespace Kitchen::Storyboards

// The stations' holders: when the closing step of their phase exits, all that is still pending becomes due.

class BuildingBurgerSwitcher : public Kitchen::Storyboards::BaseSwitchersHolder {
 public:
  using BaseSwitchersHolder::BaseSwitchersHolder;

 protected:
  void ExitStoryInner(const std::string& stepId) override;
};

class ColdProcessingSwitcher : public Kitchen::Storyboards::BaseSwitchersHolder {
 public:
  using BaseSwitchersHolder::BaseSwitchersHolder;

 protected:
  void ExitStoryInner(const std::string& stepId) override;
};

class GrillSwitcher : public Kitchen::Storyboards::BaseSwitchersHolder {
 public:
  using BaseSwitchersHolder::BaseSwitchersHolder;

 protected:
  void ExitStoryInner(const std::string& stepId) override;
};

class SauceSwitcher : public Kitchen::Storyboards::BaseSwitchersHolder {
 public:
  using BaseSwitchersHolder::BaseSwitchersHolder;

 protected:
  void ExitStoryInner(const std::string& stepId) override;
};
