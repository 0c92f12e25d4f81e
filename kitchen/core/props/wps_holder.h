#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/scene_object.h"

namespace Kitchen {

/// Waypoints that are asked for by their objects' names.
class WpsHolder {
  REFLECTED_RECORD(WpsHolder)
  /// The first of exactly that name, or null.
  engine::SceneObject* GetWp(std::string_view wpId) const;

 private:
  std::vector<engine::Ref<engine::SceneObject>> _wps;
};

}  // namespace Kitchen
