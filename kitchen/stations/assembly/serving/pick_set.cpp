/*
 * Steps through a list of compositions by index: Init selects the entry at the current index, and
 * ToNextComposition advances and selects again. With an empty list nothing is ever selected.
 */
#include "kitchen/stations/assembly/serving/pick_set.h"

#include "engine/data/codecs.h"
#include "kitchen/stations/assembly/serving/serving_composition.h"

namespace Kitchen::SceneParts::Serving {

REFLECT(Tray, Component, _onTrayWp)
REFLECT(PickSet, Component, _servingCompositions, _tray)

void PickSet::Init() {
  if (_currentCompositionIndex >= _servingCompositions.size()) return;
  _currentServingComposition = _servingCompositions[_currentCompositionIndex];
}

void PickSet::ToNextComposition() {
  ++_currentCompositionIndex;
  Init();
}

}  // namespace Kitchen::SceneParts::Serving
