#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/physics/collider.h"

namespace Rehearsal {

/// The camera that shows the open scene.
const engine::Camera& MainCamera();
/// Where a point of the world is on the screen, in pixels.
engine::vec2 OnScreen(const engine::vec3& point);
bool IsOnScreen(const engine::vec2& point);
bool IsInPicture(const engine::vec3& point);
/// Whether a finger there is on the screen and on no button.
bool IsFree(const engine::vec2& point);

/// How a thing to touch looks from the child's seat, found by a grid of raycasts over it.
class Sight {
 public:
  /// Colliders on its own layer can cover it, but not those among `alike`: of a heap, the top one will do.
  explicit Sight(const engine::Collider& thing, const std::vector<engine::Ref<engine::Collider>>& alike = {});

  /// Why a small child would miss it; empty when nothing is wrong.
  const std::string& Flaw() const { return _flaw; }
  /// The points at which a finger reaches it, those nearest its middle first.
  const std::vector<engine::vec2>& Points() const { return _points; }

 private:
  std::string _flaw;
  std::vector<engine::vec2> _points;
};

}  // namespace Rehearsal
