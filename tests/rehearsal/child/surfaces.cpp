/*
 * Takes a snapshot of the solid triangles that the main camera draws and casts rays against it.
 * The constructor asks the renderers for their draw items and keeps the opaque ones, with the
 * matrix from the world into their mesh. Raycast rules out pieces by their boxes before it tries
 * their triangles, and At turns a screen point into such a ray. What moves after the construction
 * is still hit at its old place.
 */
#include "tests/rehearsal/child/surfaces.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/material.h"
#include "engine/objects/world.h"
#include "engine/splines/spline_mesh.h"
#include "tests/rehearsal/child/sight.h"

namespace Rehearsal {

using engine::vec3;
using engine::vec4;

namespace {

/// The slab test: whether the ray comes through the box before it has gone that far.
bool Meets(const engine::Bounds& box, const vec3& origin, const vec3& step) {
  const vec3 one = (box.min - origin) / step, other = (box.max - origin) / step;
  const vec3 in = glm::min(one, other), out = glm::max(one, other);
  // The step is the whole way to go, so shares run from 0 to 1. With a step of 10 along x, a box
  // from 2 to 3 is entered at 0.2 and left at 0.3.
  return std::max({in.x, in.y, in.z, 0.0f}) <= std::min({out.x, out.y, out.z, 1.0f});
}

/// Where the step from the origin goes through the triangle, as a share of the step (Moeller and Trumbore).
std::optional<float> Crossing(const vec3& a, const vec3& b, const vec3& c, const vec3& origin, const vec3& step) {
  const vec3 ab = b - a, ac = c - a, p = glm::cross(step, ac);
  const float determinant = glm::dot(ab, p);
  // Zero means a step parallel to the triangle, or a triangle without area. Both signs go on, so a
  // triangle is met from its back too.
  if (determinant == 0) return std::nullopt;
  const vec3 from = origin - a, q = glm::cross(from, ab);
  const float u = glm::dot(from, p) / determinant, v = glm::dot(step, q) / determinant;
  const float share = glm::dot(ac, q) / determinant;
  return u >= 0 && v >= 0 && u + v <= 1 && share >= 0 ? std::optional(share) : std::nullopt;
}

}  // namespace

Surfaces::Surfaces() {
  const engine::View view = MainCamera().GetView();
  std::vector<engine::DrawItem> items;
  for (engine::Renderer* renderer : engine::World::Current().FindAll<engine::Renderer>()) {
    const bool isSolid = dynamic_cast<engine::MeshRenderer*>(renderer) || dynamic_cast<engine::SplineMesh*>(renderer);
    if (!isSolid || !renderer->IsRunning() || !MainCamera().SeenLayers().Has(renderer->DrawLayer())) continue;
    items.clear();
    renderer->Draw(items, view);
    for (const engine::DrawItem& item : items) {
      if (item.material->GetShader().stage != engine::DrawStage::Opaque) continue;
      const engine::MeshData& mesh = item.mesh->Data();
      const engine::Submesh whole{0, static_cast<std::uint32_t>(mesh.indices.size())};
      const engine::Submesh part = mesh.submeshes.empty() ? whole : mesh.submeshes.at(std::size_t(item.submesh));
      _pieces.push_back({renderer->Owner(), item.mesh, part, glm::inverse(item.world)});
    }
  }
}

Surfaces::Spot Surfaces::Raycast(const engine::Ray& ray, float distance, const engine::SceneObject* ignored) const {
  Spot nearest;
  float reach = distance;
  for (const Piece& piece : _pieces) {
    if (ignored && piece.object->IsInside(ignored)) continue;
    // The fourth coordinate 0 keeps the translation out of the step. A share of the step is the
    // same in the mesh as in the world, so it needs no turning back.
    const vec3 origin(piece.local * vec4(ray.origin, 1)), step(piece.local * vec4(ray.direction * reach, 0));
    if (!Meets(piece.mesh->GetBounds(), origin, step)) continue;
    const engine::MeshData& mesh = piece.mesh->Data();
    float share = 1;
    for (std::size_t i = piece.part.first; i + 2 < piece.part.first + piece.part.count; i += 3) {
      const auto corner = [&](std::size_t k) { return mesh.positions[mesh.indices[i + k]]; };
      share = std::min(share, Crossing(corner(0), corner(1), corner(2), origin, step).value_or(1));
    }
    // Crossing also gives shares above 1, which the minimum has held at 1: nothing met within
    // reach.
    if (share >= 1) continue;
    // Later pieces get the shortened step, so whatever they meet is nearer. From 100, a hit at 0.4
    // leaves 40, and then one at 0.5 leaves 20.
    reach *= share;
    nearest = {piece.object, ray.At(reach)};
  }
  return nearest;
}

Surfaces::Spot Surfaces::At(const engine::vec2& point, const engine::SceneObject* ignored) const {
  return Raycast(MainCamera().ScreenRay(point), MainCamera().FarPlane(), ignored);
}

}  // namespace Rehearsal
