/*
 * Compares where food and tools rest in two runs that share one object. A look stores the poses,
 * and a call some frames later takes only meshes whose pose is unchanged, either to note their
 * places under a moment or to measure them against those noted before. Addresses match meshes
 * within a run, and paths match them between runs.
 */
#include "tests/rehearsal/run/resting_places.h"

#include <set>

#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/world.h"
#include "engine/physics/rigid_body.h"
#include "gameplays/tutorial/shake_tutorial_layer.h"
#include "gameplays/washing/washing_product.h"
#include "tests/rehearsal/child/sight.h"
#include "tests/rehearsal/run/checks.h"

namespace Rehearsal {
namespace {

using engine::SceneObject;
using engine::vec3;

bool IsShakeCarrier(const SceneObject& object) {
  return object.Name() == Gameplays::ShakeTutorialLayerSettings::ShakeObjectName;
}

// Measured from the carrier and along its axes, so a carrier that has moved or turned with its
// load changes nothing. The mesh must belong to a food or tool, as the result is used unchecked.
vec3 PlaceOnCarrier(const SceneObject& mesh) {
  const SceneObject* carrier = FoodOrToolOf(mesh)->Parent();
  while (carrier && IsShakeCarrier(*carrier)) carrier = carrier->Parent();
  return carrier ? glm::inverse(carrier->Rotation()) * (mesh.Position() - carrier->Position()) : mesh.Position();
}

/// Whether it lies as it fell, or turns for as long as it is washed.
bool IsLeftToChance(const SceneObject& object) {
  const auto* body = object.GetInParents<engine::RigidBody>();
  return (body && !body->IsKinematic()) || object.GetInParents<Gameplays::Washing::WashingProduct>();
}

}  // namespace

// A shake carrier adds no part of its own: a bun below one on a board gives "/Board/Bun", just as
// it does without the carrier.
std::string PathWithoutHints(const SceneObject& object) {
  const std::string above = object.Parent() ? PathWithoutHints(*object.Parent()) : "";
  return IsShakeCarrier(object) ? above : above + "/" + object.Name();
}

void RestingPlaces::Look() {
  const engine::LayerMask seenLayers = MainCamera().SeenLayers();
  _poses.clear();
  for (const auto* renderer : engine::World::Current().FindAll<engine::MeshRenderer>()) {
    const SceneObject& object = *renderer->Owner();
    if (renderer->IsRunning() && renderer->GetMesh() && seenLayers.Has(object.Layer()) && FoodOrToolOf(object) &&
        !IsLeftToChance(object)) {
      _poses[&object] = object.WorldMatrix();
    }
  }
}

std::vector<const SceneObject*> RestingPlaces::AtRest() const {
  std::vector<const SceneObject*> meshes;
  for (const auto* renderer : engine::World::Current().FindAll<engine::MeshRenderer>()) {
    const SceneObject& object = *renderer->Owner();
    const auto before = _poses.find(&object);
    // The matrices must be exactly equal, so even the slightest motion since the look leaves a
    // mesh out.
    if (renderer->IsRunning() && before != _poses.end() && before->second == object.WorldMatrix() &&
        FoodOrToolOf(object) && IsInPicture(object.Position())) {
      meshes.push_back(&object);
    }
  }
  return meshes;
}

void RestingPlaces::Note(const std::string& moment) {
  // Meshes can share a path, so each path keeps a list of places.
  for (const SceneObject* mesh : AtRest()) _noted[moment][PathWithoutHints(*mesh)].push_back(PlaceOnCarrier(*mesh));
}

std::vector<std::string> RestingPlaces::FlawsAt(const std::string& moment) const {
  constexpr float kAllowed = 0.002f;
  std::vector<std::string> flaws;
  std::set<const SceneObject*> told;  // one mesh tells for the whole
  const auto noted = _noted.find(moment);
  // A moment that was never noted has nothing to compare with, and is no flaw.
  if (noted == _noted.end()) return flaws;
  for (const SceneObject* mesh : AtRest()) {
    const auto known = noted->second.find(PathWithoutHints(*mesh));
    if (known == noted->second.end()) continue;
    const vec3 place = PlaceOnCarrier(*mesh);
    float distance = 1e9f;
    // The nearest namesake counts: with places noted at 0 and 0.1, a mesh at 0.101 is off by 0.001
    // and passes.
    for (const vec3& other : known->second) distance = std::min(distance, glm::distance(place, other));
    // The food is marked as told only once a mesh is too far off, so a mesh in place doesn't
    // silence the others.
    if (distance <= kAllowed || !told.insert(FoodOrToolOf(*mesh)).second) continue;
    flaws.push_back(engine::Concat(mesh->Path(), " rests ", std::lround(distance * 1000),
                                   " mm from where it does for the eager child"));
  }
  return flaws;
}

}  // namespace Rehearsal
