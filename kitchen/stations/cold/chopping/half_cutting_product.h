#pragma once

#include <vector>

#include "engine/slicing/sliceable.h"
#include "kitchen/core/products/i_interaction_element.h"

namespace engine {
class MeshRenderer;
class RigidBody;
}  // namespace engine

namespace Kitchen::SceneParts::ColdProcessing {

/// A piece under the chopping knife. It chooses where it is cut, so that the pieces come out even.
class HalfCuttingProduct : public engine::Sliceable, public IInteractionElement {
  REFLECTED(HalfCuttingProduct)
 public:
  bool IsCutted = false;  // by the chop that is going on; both halves keep it

  void CutInHalf();
  /// Lays the cutting plane through the mean of its vertices, across the world axis along which they spread most.
  void Refresh();
  const engine::Plane& SplitPlane() const { return _splitPlane; }
  void Sleep();
  /// Sleeps if it has all but stopped.
  void Settle();

  /// Leaves it only its last mesh collider.
  static void ClearMeshColliders(engine::SceneObject& object);

 private:
  static std::vector<engine::vec3> GetWorldVertices(const engine::MeshRenderer& meshFilter);
  static engine::vec3 CalculateCentroid(const std::vector<engine::vec3>& points);
  static engine::vec3 ComputePrincipalAxis(const std::vector<engine::vec3>& points, const engine::vec3& centroid);

  engine::Ref<engine::RigidBody> _rigidbody;
  engine::Ref<engine::MeshRenderer> _meshFilter;
  /// Metres a second at which the blade wedges the halves apart. They share an origin, so no explosion parts them.
  float _partingSpeed = 0;

  engine::Plane _splitPlane;
};

}  // namespace Kitchen::SceneParts::ColdProcessing
