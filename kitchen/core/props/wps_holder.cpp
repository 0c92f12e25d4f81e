/*
 * Finds a scene object by exact name with a linear search that skips empty references.
 */
#include "kitchen/core/props/wps_holder.h"

#include "engine/data/codecs.h"

namespace Kitchen {

REFLECT(WpsHolder, void, _wps)

engine::SceneObject* WpsHolder::GetWp(std::string_view wpId) const {
  for (const auto& wp : _wps) {
    if (wp && wp->Name() == wpId) return wp.Get();
  }
  return nullptr;
}

}  // namespace Kitchen
