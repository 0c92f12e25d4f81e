/*
 * Splits a piece of food through its middle and lets the halves drift apart. CutInHalf() first has
 * Refresh() lay a plane from the mesh's vertices in world space, then slices along it and gives
 * each half an impulse away from the cut. Settle() is separate from cutting: called from time to
 * time, it puts a body to sleep once it hardly moves.
 */
#include "kitchen/stations/cold/chopping/half_cutting_product.h"

#include <numeric>

#include "engine/data/codecs.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"

namespace Kitchen::SceneParts::ColdProcessing {

using engine::vec3;

REFLECT(HalfCuttingProduct, Sliceable, _rigidbody, _meshFilter, _partingSpeed, IsCutted)

void HalfCuttingProduct::CutInHalf() {
  // The plane is in world space, so one from before the piece moved or turned would miss its
  // middle.
  Refresh();
  const engine::SliceResult halves = Slice(_splitPlane);
  if (!halves.sliced) return;
  for (const auto& [half, side] : {std::pair{halves.negative, -1.f}, {halves.positive, 1.f}}) {
    ClearMeshColliders(*half);
    engine::RigidBody& body = *half->Get<HalfCuttingProduct>()->_rigidbody;
    // The impulse grows with the mass, so light and heavy halves gain the same speed. At a parting
    // speed of 0.2, a half of 0.01 kg gets 0.002, and the negative half goes against the normal.
    body.AddImpulse(_splitPlane.normal * (side * _partingSpeed * body.Mass()));
  }
}

void HalfCuttingProduct::Refresh() {
  const std::vector<vec3> vertices = GetWorldVertices(*_meshFilter);
  const vec3 centroid = CalculateCentroid(vertices);
  _splitPlane = engine::Plane::Through(centroid, ComputePrincipalAxis(vertices, centroid));
}

void HalfCuttingProduct::Sleep() {
  _rigidbody->SetVelocity(vec3(0));
  _rigidbody->Sleep();
}

void HalfCuttingProduct::Settle() {
  constexpr float kSlow = 0.05f, kSlowSpin = 5;  // metres and radians a second
  if (_rigidbody->IsSleeping()) return;
  // Both limits must hold: a piece that spins on the spot at 6 radians a second stays awake.
  if (glm::length(_rigidbody->Velocity()) < kSlow && glm::length(_rigidbody->AngularVelocity()) < kSlowSpin) Sleep();
}

void HalfCuttingProduct::ClearMeshColliders(engine::SceneObject& object) {
  const std::vector<engine::MeshCollider*> colliders = object.GetAll<engine::MeshCollider>();
  for (engine::MeshCollider* collider : colliders) {
    // The last collider is looked up inside the loop, so an object without mesh colliders passes
    // through untouched.
    if (collider != colliders.back()) engine::World::Destroy(collider);
  }
}

std::vector<vec3> HalfCuttingProduct::GetWorldVertices(const engine::MeshRenderer& meshFilter) {
  std::vector<vec3> vertices = meshFilter.GetMesh()->Data().positions;
  for (vec3& vertex : vertices) vertex = meshFilter.Owner()->ToWorld(vertex);
  return vertices;
}

// Sums in double precision, so that rounding does not build up over many vertices. There must be
// at least one point.
vec3 HalfCuttingProduct::CalculateCentroid(const std::vector<vec3>& points) {
  return vec3(std::accumulate(points.begin(), points.end(), glm::dvec3(0),
                              [](const glm::dvec3& sum, const vec3& point) { return sum + glm::dvec3(point); }) /
              static_cast<double>(points.size()));
}

// Adds up the squared distances along each world axis. The points (2, 1, 0) and (-2, -1, 0) about
// the origin give (8, 2, 0), so the normal is kRight and the cut goes across the long side. If x
// and y tie above z, kUp wins.
vec3 HalfCuttingProduct::ComputePrincipalAxis(const std::vector<vec3>& points, const vec3& centroid) {
  vec3 spread(0);
  for (const vec3& point : points) spread += (point - centroid) * (point - centroid);
  if (spread.x > spread.y && spread.x > spread.z) return engine::kRight;
  return spread.y > spread.z ? engine::kUp : engine::kForward;
}

}  // namespace Kitchen::SceneParts::ColdProcessing
