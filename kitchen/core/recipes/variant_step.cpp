/*
 * Chooses one child of a variant and hands out its leaves until it is completed, then chooses
 * again if asked for more. The side comes from the balancer, the child from those not yet used
 * under this variant's name.
 */
#include "kitchen/core/recipes/variant_step.h"

#include "app/helpers/list_extensions.h"
#include "engine/data/codecs.h"
#include "gameplays/camera/storyboard_transitions_cache_holder.h"
#include "kitchen/core/kitchen_state_machine.h"

namespace Kitchen::Configs {

REFLECT(VariantStep, AbstractStep, _storyboardTransitionsCacheHolder, _kitchenStateMachine)

void VariantStep::Init() {
  if (_cinemaSteps.empty() && _interactiveSteps.empty()) {
    engine::LogError("Not found any steps for VariantStep ", Name());
  }
  _currentStep = nullptr;
}

AbstractStep* VariantStep::GetNextStep(ParamDictionary& dictionary) {
  if (_cinemaSteps.empty() && _interactiveSteps.empty()) return nullptr;
  // A queue stays the current child over several calls; a single step always counts as completed,
  // so the next call picks anew.
  if (!_currentStep || _currentStep->Completed()) {
    _currentStep = PickFresh(PicksInteractive() ? _interactiveSteps : _cinemaSteps);
    _currentStep->Init();
  }
  return _currentStep->GetNextStep(dictionary);
}

Steps VariantStep::Children() const {
  Steps all = _cinemaSteps;
  all.insert(all.end(), _interactiveSteps.begin(), _interactiveSteps.end());
  return all;
}

bool VariantStep::PicksInteractive() const {
  // With one side empty the balancer isn't asked: no cinema steps gives true, no interactive ones
  // false.
  if (_cinemaSteps.empty() || _interactiveSteps.empty()) return _cinemaSteps.empty();
  return _kitchenStateMachine->AutoPlayBalancer().StartStoryboard();
}

engine::Ref<AbstractStep> VariantStep::PickFresh(const Steps& steps) const {
  Steps candidates;
  if (const auto used = _storyboardTransitionsCacheHolder->GetAllUsages(Name())) {
    std::ranges::copy_if(steps, std::back_inserter(candidates), [&](const engine::Ref<AbstractStep>& step) {
      return std::ranges::find(*used, step->Name()) == used->end();
    });
  }
  // Once all of this side are used, every one is a candidate again, the last one played included.
  if (candidates.empty()) {
    _storyboardTransitionsCacheHolder->Reset(Name());
    candidates = steps;
  }
  const engine::Ref<AbstractStep> picked = App::ListExtensions::GetRandomItem(candidates);
  _storyboardTransitionsCacheHolder->AddUsage(Name(), picked->Name());
  return picked;
}

}  // namespace Kitchen::Configs
