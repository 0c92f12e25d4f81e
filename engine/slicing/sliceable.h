#pragma once

#include <memory>
#include <vector>

#include "engine/core/math.h"
#include "engine/objects/component.h"

namespace engine {

class Mesh;
class MeshRenderer;

struct SliceResult {
  bool sliced = false;        // false: the plane missed, and nothing has changed
  Ref<SceneObject> positive;  // on the side that the plane's normal points to
  Ref<SceneObject> negative;
};

/// Food that a knife can cut anywhere: the meshes on its object and below it. The object itself becomes the negative
/// half and gets "_neg" after its name; the positive half, "_pos", is a clone beside it with all components and their
/// reflected members. What was cut and had a collider has a convex mesh collider of its new shape instead.
class Sliceable : public Component {
  REFLECTED(Sliceable)
 public:
  /// By a plane in the world. Both halves are there when it returns, and can be sliced again.
  SliceResult Slice(const Plane& plane);

 protected:
  void OnCloned(const Component& original) override;

 private:
  /// Null takes the mesh and its colliders away.
  void Reshape(MeshRenderer& renderer, std::unique_ptr<Mesh> mesh);

  std::vector<std::shared_ptr<Mesh>> _meshes;  // that slicing made for it
};

}  // namespace engine
