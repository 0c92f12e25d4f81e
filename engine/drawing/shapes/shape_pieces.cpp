/*
 * Puts a list of shapes together into one mesh with a submesh for each material number. A piece's
 * shape is built once and then added under many transforms: a grid of copies, or a scatter dropped
 * on the ground, each again under the piece's repeats. The ground gathers the unstrewn pieces in
 * list order, so a strewn piece lands only on those before it. The random numbers come from one
 * sequence, so the order of the calls decides the result.
 */
#define GLM_ENABLE_EXPERIMENTAL
#include <algorithm>
#include <cmath>
#include <glm/gtx/quaternion.hpp>
#include <optional>
#include <random>

#include "engine/drawing/shapes/polygon.h"
#include "engine/drawing/shapes/shapes.h"

namespace engine {
namespace {

/// A raycast from above: the highest point of the mesh there, and its normal.
std::optional<std::pair<vec3, vec3>> Land(const MeshData& mesh, const vec2& from) {
  std::optional<std::pair<vec3, vec3>> highest;
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const std::uint32_t ia = mesh.indices[i], ib = mesh.indices[i + 1], ic = mesh.indices[i + 2];
    const vec3 &a = mesh.positions[ia], &b = mesh.positions[ib], &c = mesh.positions[ic];
    const vec2 ab{b.x - a.x, b.z - a.z}, ac{c.x - a.x, c.z - a.z}, ap{from.x - a.x, from.y - a.z};
    // Twice the signed area seen from above. Dividing by it makes `u` and `v` right for either
    // winding, and a vertical triangle, which has none, is skipped.
    const float area = Cross(ab, ac);
    if (area == 0) continue;
    const float u = Cross(ap, ac) / area, v = Cross(ab, ap) / area;
    if (u < 0 || v < 0 || u + v > 1) continue;
    const vec3 at = a + (b - a) * u + (c - a) * v;
    if (highest && highest->first.y >= at.y) continue;
    const vec3 normal = mesh.normals[ia] * (1 - u - v) + mesh.normals[ib] * u + mesh.normals[ic] * v;
    highest = {at, glm::normalize(normal)};
  }
  return highest;
}

}  // namespace

MeshData Build(const std::vector<ShapePiece>& pieces) {
  MeshData ground;  // all pieces so far, for those that are strewn over them
  const bool anyStrewn = std::ranges::any_of(pieces, [](const ShapePiece& piece) { return piece.strewn > 0; });
  std::vector<MeshData> submeshes(1);
  // The fixed seed gives the same mesh for the same pieces each time.
  std::minstd_rand random(7);
  const auto pick = [&] { return float(random() % 10000) / 10000.0f; };
  for (const ShapePiece& piece : pieces) {
    const MeshData one = std::visit([](const auto& shape) { return Build(shape); }, piece.shape);
    const quat turn = FromEuler(piece.turn);
    const std::size_t submesh = std::size_t(std::max(piece.material, 0));
    if (submesh >= submeshes.size()) submeshes.resize(submesh + 1);
    const auto add = [&](const mat4& placed, const Color& color) {
      for (const mat4& repeat : piece.repeats) {
        submeshes[submesh].Add(one, repeat * placed, color);
        // Strewn copies stay out of the ground, so they don't pile up on each other.
        if (anyStrewn && piece.strewn <= 0) ground.Add(one, repeat * placed);
      }
    };
    if (piece.strewn <= 0) {
      const glm::ivec3 copies(glm::max(piece.copies, vec3(1)));
      for (int i = 0; i < copies.x * copies.y * copies.z; ++i) {
        // Counts along x first, then y, then z: with copies (3, 2, 1), number 4 stands at (1, 1,
        // 0), and a stagger of 0.5 moves it to 1.5 steps in x.
        const glm::ivec3 place(i % copies.x, i / copies.x % copies.y, i / copies.x / copies.y);
        const vec3 moved = (vec3(place) + vec3(place.y % 2 ? piece.stagger : 0, 0, 0)) * piece.step;
        const mat4 placed = Compose(piece.at + moved, turn, piece.scale);
        const float shade = piece.shades > 0 ? 1 - piece.shades * pick() : 1;
        const Color& color = piece.color;
        add(placed, {color.r * shade, color.g * shade, color.b * shade, color.a});
      }
      continue;
    }
    for (int i = 0; i < piece.strewn; ++i) {
      // The golden angle spreads them evenly; a little chance makes it look strewn.
      const float radius = piece.spread * std::sqrt((float(i) + 0.3f + 0.4f * pick()) / float(piece.strewn));
      // The angle is in radians.
      const float angle = float(i) * 2.39996f + 0.5f * pick();
      const vec2 at = vec2(piece.at.x, piece.at.z) + radius * vec2(std::cos(angle), std::sin(angle));
      const auto landed = Land(ground, at);
      if (!landed) continue;
      const quat upright = glm::rotation(kUp, landed->second);
      const quat spin = FromEuler({0, 360 * pick(), 0});
      // Over the ground, `at.y` is a height along the landed normal, not straight up.
      const vec3 place = landed->first + landed->second * piece.at.y;
      add(Compose(place, upright * spin * turn, piece.scale), piece.color);
    }
  }
  // A copy, which has none of the room that the lists took while they grew.
  if (submeshes.size() == 1) return submeshes.front();
  // An unused material number still starts its submesh, which keeps the later ones in step with
  // their numbers.
  MeshData mesh;
  for (const MeshData& submesh : submeshes) {
    mesh.StartSubmesh();
    mesh.Add(submesh);
  }
  return MeshData(mesh);
}

}  // namespace engine
