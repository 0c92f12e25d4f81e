#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/operation.h"

namespace Kitchen {

class AbstractCameraBehavior;
using ResolveDependenciesDelegate = engine::Action<AbstractCameraBehavior&>;

/// One beat of a camera transition. Data writes each in a short form, or as {"type": "Kitchen.CLASS", ...}:
///
///     {"cut": "Close"}                         to a virtual camera; "effect": "WhiteScreen" hides the cut
///     {"move": "Close", "time": 0.8}           a blend; with "style": "Linear" or a "curve" of its own
///     {"path": "Crane", "time": 3}             a cut, then a ride on that camera's dolly; "curve" and "effect" too
///     {"do": "Fridge:Open"}                    calls one operation or a list, and goes on; with "delay", later
///     {"await": "Fridge:Take"}                 the same, but goes on when one of them calls back
///     {"delay": 0.5}
///     {"together": [...]}                      all at once, until the last has ended
class AbstractCameraBehavior : public engine::DataObject {
  REFLECTED(AbstractCameraBehavior)
 public:
  /// `enterInner` comes when its shot has arrived, `complete` when it has exited.
  void Enter(engine::Action<> enterInner, engine::Action<> complete);
  void Exit();
  /// At once when there is no delay.
  void DelayedCall(float delay, const engine::Action<>& action);
  virtual void ResolveDependencies(const ResolveDependenciesDelegate& resolve) { resolve(*this); }

 protected:
  virtual void EnterInner(engine::Action<> enterInner) = 0;
  virtual void ExitInner() {}
  void ExitAfter(float delay) { DelayedCall(delay, {this, &AbstractCameraBehavior::Exit}); }

 private:
  engine::Action<> _completeCallback;
};

using CameraBehaviors = std::vector<std::unique_ptr<AbstractCameraBehavior>>;

class ActionCameraBehavior : public AbstractCameraBehavior {
  REFLECTED(ActionCameraBehavior)
 public:
  const std::vector<engine::Operation>& Operations() const { return _operations; }

 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  float _delay = 0;  // seconds; the transition doesn't wait for it
  std::vector<engine::Operation> _operations;
};

class DelayCameraBehavior : public AbstractCameraBehavior {
  REFLECTED(DelayCameraBehavior)
 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  float _delay = 0;  // seconds
};

/// Holds the transition until one of its operations calls back. That works once for each entry.
class WaitForActionCameraBehavior : public AbstractCameraBehavior {
  REFLECTED(WaitForActionCameraBehavior)
 public:
  const std::vector<engine::Operation>& Operations() const { return _operations; }

 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  std::vector<engine::Operation> _operations;

  int _turn = 0;  // a callback only counts in the turn in which it was handed out
};

class GroupCameraBehavior : public AbstractCameraBehavior {
  REFLECTED(GroupCameraBehavior)
 public:
  const CameraBehaviors& Behaviors() const { return _behaviors; }
  /// Among its own members, not those of groups inside it.
  bool ContainsCamera() const;
  void ResolveDependencies(const ResolveDependenciesDelegate& resolve) override;

 protected:
  void EnterInner(engine::Action<> enterInner) override;

 private:
  void CountDown();

  std::string _comments;
  CameraBehaviors _behaviors;

  int _counter = 0;
};

}  // namespace Kitchen

template <>
struct engine::Codec<Kitchen::CameraBehaviors> {
  static void Read(Kitchen::CameraBehaviors& into, const Value& from, Reading& reading);
};
