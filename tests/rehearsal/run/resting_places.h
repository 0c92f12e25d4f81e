#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace engine {
class SceneObject;
}

namespace Rehearsal {

/// Its path without the hints' own objects, which hang one below a thing when they first show it: not for every child.
std::string PathWithoutHints(const engine::SceneObject& object);

/// Where food rests while one child cooks, measured against what carries it, to compare another child's with.
class RestingPlaces {
 public:
  /// In the frame before each of the two below: what hasn't moved since then is at rest.
  void Look();
  void Note(const std::string& moment);
  /// What rests more than 2 mm from where it did at the same moment. What physics or chance places can lie anywhere.
  std::vector<std::string> FlawsAt(const std::string& moment) const;

 private:
  using Places = std::map<std::string, std::vector<engine::vec3>>;  // by the path of the mesh; some are namesakes

  std::vector<const engine::SceneObject*> AtRest() const;

  std::map<const engine::SceneObject*, engine::mat4> _poses;
  std::map<std::string, Places> _noted;
};

}  // namespace Rehearsal
