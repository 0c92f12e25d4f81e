/*
 * Gives out a shrimp's shell parts in list order, and shrimps by index; both answer null when
 * there is nothing to give.
 */
#include "kitchen/stations/cold/shrimps/shrimp.h"

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace Kitchen::SceneParts::ColdProcessing {

REFLECT(Shrimp, Component, _swipeGameplayComponentsSettings, _shellParts)
REFLECT(ShrimpsHolder, Component, _shrimps)

engine::Ref<engine::SceneObject> Shrimp::GetShellPart() {
  if (_shellParts.empty()) return nullptr;
  const engine::Ref<engine::SceneObject> part = _shellParts.front();
  _shellParts.erase(_shellParts.begin());
  return part;
}

void Shrimp::SetXRayState(bool) {
  // "X-ray"
  engine::LogInfo("Рентген");
}

// The range check comes before the cast, so -1 gives null and never turns into a huge unsigned
// index.
engine::Ref<Shrimp> ShrimpsHolder::GetShrimp(int index) const {
  return HasNewShrimp(index) ? _shrimps[static_cast<std::size_t>(index)] : nullptr;
}

}  // namespace Kitchen::SceneParts::ColdProcessing
