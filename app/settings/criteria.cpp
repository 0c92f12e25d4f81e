/*
 * Conditions for choosing a settings configuration. Init must come before Check, since AgeCriteria
 * reads the age through an injected service.
 */
#include "app/settings/criteria.h"

#include "app/saves/saves_service.h"
#include "engine/data/codecs.h"

namespace App {

REFLECT(AbstractCriteria, DataObject)
REFLECT(AgeCriteria, AbstractCriteria, _ageRange, _savesService)
REFLECT(FallbackCriteria, AbstractCriteria)

void AbstractCriteria::Init(engine::Container& container) {
  container.Inject(*this);
}

bool AgeCriteria::Check() {
  const auto age = static_cast<float>(_savesService->UserInfo().Age());
  // For a range of 3 to 5, age 5 passes and 6 fails.
  return _ageRange.x <= age && age <= _ageRange.y;
}

}  // namespace App
