#pragma once

#include "engine/container/services.h"
#include "kitchen/core/recipes/steps.h"

namespace Kitchen {
class KitchenStateMachine;
class StoryboardTransitionsCacheHolder;
}  // namespace Kitchen

namespace Kitchen::Configs {

/// One of several ways to the same result: watched or played, as the balancer says. The ways of one kind take turns,
/// also from one visit of the kitchen to the next.
class VariantStep : public AbstractStep {
  REFLECTED(VariantStep)
 public:
  VariantStep(Steps cinemaSteps, Steps interactiveSteps)
      : _cinemaSteps(std::move(cinemaSteps)), _interactiveSteps(std::move(interactiveSteps)) {}

  bool Completed() const override { return _currentStep && _currentStep->Completed(); }
  void Init() override;
  AbstractStep* GetNextStep(ParamDictionary& dictionary) override;
  Steps Children() const override;

 private:
  bool PicksInteractive() const;
  engine::Ref<AbstractStep> PickFresh(const Steps& steps) const;

  engine::Injected<StoryboardTransitionsCacheHolder> _storyboardTransitionsCacheHolder;
  engine::Injected<KitchenStateMachine> _kitchenStateMachine;
  Steps _cinemaSteps;
  Steps _interactiveSteps;

  engine::Ref<AbstractStep> _currentStep;
};

}  // namespace Kitchen::Configs
