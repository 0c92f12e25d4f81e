#pragma once

#include <deque>

#include "kitchen/core/recipes/steps.h"

namespace Kitchen::Configs {

/// A step that is made of several.
class AbstractSequence : public AbstractStep {
  REFLECTED(AbstractSequence)
};

/// Plays its children in their order and gives them its parameters. Children with nothing to play are passed over.
class AbstractQueueSequence : public AbstractSequence {
  REFLECTED(AbstractQueueSequence)
 public:
  std::deque<engine::Ref<AbstractStep>> Queue;  // the children that have not started

  bool Completed() const override { return Queue.empty() && (!_currentStep || _currentStep->Completed()); }
  void Init() override;
  AbstractStep* GetNextStep(ParamDictionary& dictionary) override;
  virtual ParamList Params() const = 0;

 private:
  engine::Ref<AbstractStep> _currentStep;
};

class QueueSequence : public AbstractQueueSequence {
  REFLECTED(QueueSequence)
 public:
  explicit QueueSequence(Steps steps, ParamList params = {}) : _steps(std::move(steps)), _params(std::move(params)) {}

  Steps Children() const override { return _steps; }
  ParamList Params() const override { return _params; }

 private:
  Steps _steps;
  ParamList _params;
};

}  // namespace Kitchen::Configs
