#pragma once

#include <algorithm>
#include <optional>

#include "engine/core/log.h"
#include "kitchen/core/recipes/queue_sequence.h"

namespace Kitchen::Configs {

/// One branch of a hub: what the child picks, and what is then played.
template <class T>
struct StepData {
  T Id{};
  engine::Ref<AbstractStep> Step;
};

/// Hub, the branch chosen there, hub, the next one, until every branch has been played.
template <class T>
class AbstractHubSequence : public AbstractSequence {
 public:
  AbstractHubSequence(AbstractHubStep<T>* hub, std::vector<StepData<T>> branches)
      : Branches(branches), _hub(hub), _branches(std::move(branches)) {}

  std::vector<StepData<T>> Branches;  // those not yet played

  std::vector<T> GetActiveBranches() const {
    std::vector<T> ids;
    for (const StepData<T>& branch : Branches) ids.push_back(branch.Id);
    return ids;
  }
  /// Among those not yet played.
  std::optional<StepData<T>> FindBranch(T id) const {
    const auto found = std::ranges::find(Branches, id, &StepData<T>::Id);
    return found != Branches.end() ? std::optional(*found) : std::nullopt;
  }

  bool Completed() const override { return Branches.empty() && (!_currentStep || _currentStep->Completed()); }
  void Init() override {
    Branches = _branches;
    _currentStep = nullptr;
  }
  AbstractStep* GetNextStep(ParamDictionary& dictionary) override {
    if (_currentStep == _hub.Get()) {
      StartChosenBranch();
    } else if (_currentStep && _currentStep->Completed()) {
      _currentStep = nullptr;
    }
    if (_currentStep) {
      ParamDictionary below = dictionary;  // a branch that turns out empty must leave no parameters behind
      if (AbstractStep* step = _currentStep->GetNextStep(below)) {
        dictionary = std::move(below);
        return step;
      }
    }
    _currentStep = Branches.empty() ? nullptr : _hub.Get();
    return _currentStep.Get();
  }
  Steps Children() const override {
    Steps all{_hub};
    for (const StepData<T>& branch : _branches) all.push_back(branch.Step);
    return all;
  }

 private:
  void StartChosenBranch() {
    _currentStep = nullptr;
    if (Branches.empty()) return;  // the hub had nothing left to offer
    const std::optional<StepData<T>> chosen = FindBranch(_hub->Id());
    if (!chosen) {
      engine::LogWarning("the hub ", _hub->Name(), " has no branch left for ", engine::EnumName(_hub->Id()),
                         ": the others are left out");
      return Branches.clear();
    }
    Branches.erase(std::ranges::find(Branches, chosen->Id, &StepData<T>::Id));
    _currentStep = chosen->Step;
    _currentStep->Init();
  }

  engine::Ref<AbstractHubStep<T>> _hub;
  std::vector<StepData<T>> _branches;

  engine::Ref<AbstractStep> _currentStep;  // the hub step, or a branch
};

using ProductHubSequence = AbstractHubSequence<ProductId>;
using BreadingPlateHubSequence = AbstractHubSequence<BreadingPlate>;

}  // namespace Kitchen::Configs
