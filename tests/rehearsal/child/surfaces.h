#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"

namespace Rehearsal {

/// All that the main camera draws as solid shapes, as it stands now: for raycasts against what is seen, where the
/// colliders only tell what can be touched.
class Surfaces {
 public:
  struct Spot {
    const engine::SceneObject* object = nullptr;  // whose renderer it is; null for nothing
    engine::vec3 point{0};
  };

  Surfaces();

  /// The nearest surface that the ray meets within this distance. Those in or below `ignored` let it through.
  Spot Raycast(const engine::Ray& ray, float distance = 100, const engine::SceneObject* ignored = nullptr) const;
  /// What the picture shows at this point of the screen.
  Spot At(const engine::vec2& point, const engine::SceneObject* ignored = nullptr) const;

 private:
  struct Piece {
    const engine::SceneObject* object;
    const engine::Mesh* mesh;
    engine::Submesh part;
    engine::mat4 local;  // from the world to the mesh
  };
  std::vector<Piece> _pieces;
};

}  // namespace Rehearsal
