/*
 * Cuts an object and the meshes below it by a plane in the world. Slice first cuts the meshes
 * without changing any object, so a miss can still return with nothing done; then it clones the
 * object and gives each side its halves through Reshape. The renderers of the original and the
 * clone are paired by index, so both lists must have the same order. The new meshes belong to
 * _meshes, while renderers and colliders get plain pointers.
 */
#include "engine/slicing/sliceable.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigid_body.h"
#include "engine/slicing/mesh_slicing.h"

namespace engine {

REFLECT(Sliceable, Component)

void Sliceable::OnCloned(const Component& original) {
  // Until they are reshaped, the clone's renderers show the same meshes, so it shares their
  // ownership.
  _meshes = static_cast<const Sliceable&>(original)._meshes;
}

SliceResult Sliceable::Slice(const Plane& plane) {
  using Side = MeshHalves::Side;
  SceneObject& negative = *Owner();
  const std::vector<MeshRenderer*> renderers = negative.GetAllInChildren<MeshRenderer>(true);
  std::vector<MeshHalves> halves(renderers.size());
  bool anyPositive = false, anyNegative = false;
  for (std::size_t i = 0; i < renderers.size(); ++i) {
    // A plane goes into an object's coordinates by the transposed world matrix.
    const vec4 local = vec4(plane.normal, plane.distance) * renderers[i]->Owner()->WorldMatrix();
    // An object scaled by 2 turns the plane x = 4 into (2, 0, 0, -4), which divided by its length
    // 2 is x = 2. The negated test below also catches a length that is not a number.
    const float length = glm::length(vec3(local));
    if (!renderers[i]->GetMesh() || !(length > 0)) continue;
    halves[i] = SliceMesh(*renderers[i]->GetMesh(), {vec3(local) / length, local.w / length});
    anyPositive = anyPositive || halves[i].side != Side::Negative;
    anyNegative = anyNegative || halves[i].side != Side::Positive;
  }
  if (!anyPositive || !anyNegative) return {};

  SceneObject& positive = *negative.CloneAsleep(negative.Parent());
  // The clone is named first, while the original's name has no ending yet.
  positive.SetName(negative.Name() + "_pos");
  negative.SetName(negative.Name() + "_neg");
  const std::vector<MeshRenderer*> cloned = positive.GetAllInChildren<MeshRenderer>(true);
  Sliceable& twin = *positive.Get<Sliceable>();
  for (std::size_t i = 0; i < renderers.size(); ++i) {
    if (halves[i].side == Side::Both && !halves[i].positive) continue;  // it has nothing to cut
    // A mesh wholly on one side has null halves: it stays with that side's object, and Reshape
    // takes it from the other.
    if (halves[i].side != Side::Positive) twin.Reshape(*cloned[i], std::move(halves[i].positive));
    if (halves[i].side != Side::Negative) Reshape(*renderers[i], std::move(halves[i].negative));
  }
  if (const RigidBody* body = Get<RigidBody>()) {
    twin.Get<RigidBody>()->SetVelocity(body->Velocity());
    twin.Get<RigidBody>()->SetAngularVelocity(body->AngularVelocity());
  }
  positive.Wake();
  return {true, &positive, &negative};
}

void Sliceable::Reshape(MeshRenderer& renderer, std::unique_ptr<Mesh> mesh) {
  const Mesh* old = renderer.GetMesh().Get();
  renderer.SetMesh(mesh.get());

  SceneObject& object = *renderer.Owner();
  MeshCollider* fitted = mesh ? object.Get<MeshCollider>() : nullptr;
  for (Collider* collider : object.GetAll<Collider>()) {
    // The first collider is replaced by a mesh collider with the same base fields. An object
    // without colliders never gets here and gets none.
    if (mesh && !fitted) {
      fitted = object.Add<MeshCollider>();
      TypeOf<Collider>().CloneFields(static_cast<Object*>(fitted), static_cast<Object*>(collider), {});
      fitted->SetEnabled(collider->Enabled());
    }
    if (collider == fitted) continue;
    collider->SetEnabled(false);
    World::Destroy(collider);
  }
  if (fitted) {
    fitted->SetMesh(mesh.get());
    fitted->SetConvex(true);
  }

  // Only now may the old mesh go, since the renderer no longer points to it. A mesh that slicing
  // did not make is not in the list and stays untouched.
  std::erase_if(_meshes, [&](const std::shared_ptr<Mesh>& own) { return own.get() == old; });
  if (mesh) _meshes.push_back(std::move(mesh));
}

}  // namespace engine
