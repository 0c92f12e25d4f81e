/*
 * Plays child steps one after another, staying with a child until it has no further step to give.
 * Init must come before the first GetNextStep, because it fills the queue from Children().
 */
#include "kitchen/core/recipes/queue_sequence.h"

#include "engine/data/codecs.h"

namespace Kitchen::Configs {

REFLECT(AbstractSequence, AbstractStep)
REFLECT(AbstractQueueSequence, AbstractSequence)
REFLECT(QueueSequence, AbstractQueueSequence)

void AbstractQueueSequence::Init() {
  const Steps children = Children();
  Queue.assign(children.begin(), children.end());
  _currentStep = nullptr;
}

AbstractStep* AbstractQueueSequence::GetNextStep(ParamDictionary& dictionary) {
  for (const Param& param : Params()) param->Update(dictionary);
  if (_currentStep && _currentStep->Completed()) _currentStep = nullptr;
  while (_currentStep || !Queue.empty()) {
    if (!_currentStep) {
      _currentStep = Queue.front();
      Queue.pop_front();
      // A child is initialised when its turn comes, not in the sequence's own Init, so a sequence
      // listed twice starts afresh the second time.
      _currentStep->Init();
    }
    ParamDictionary below = dictionary;  // a child that turns out empty must leave no parameters behind
    if (AbstractStep* step = _currentStep->GetNextStep(below)) {
      dictionary = std::move(below);
      return step;
    }
    _currentStep = nullptr;
  }
  return nullptr;
}

}  // namespace Kitchen::Configs
