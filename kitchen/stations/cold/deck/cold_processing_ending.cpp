/*
 * Shows a burger's finished set under its own object, and hides both again.
 */
#include "kitchen/stations/cold/deck/cold_processing_ending.h"

#include "engine/data/codecs.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(ColdProcessingEnding, Component)

void ColdProcessingEnding::Show(const LoadSetDelegate& loadSet, App::BurgerId burger) {
  // With an empty delegate there is no set, and the object is shown without one.
  _set = loadSet ? loadSet(burger, Owner()) : nullptr;
  Owner()->SetActive(true);
}

void ColdProcessingEnding::Hide() {
  if (_set) _set->SetActive(false);
  Owner()->SetActive(false);
}

}  // namespace Kitchen::SceneParts::ColdProcessing
