/*
 * Measures boxes and joins shapes into one set of vertex and index lists. Add appends another
 * shape under a matrix and a tint, and pads normals, uvs and colours so that each list stays
 * either empty or as long as the positions, provided both shapes came that way. Submeshes are
 * ranges of the indices, the last of which grows as triangles come in.
 */
#include "engine/drawing/mesh_data.h"

#include <algorithm>

namespace engine {

void Bounds::Include(const vec3& point) {
  min = glm::min(min, point);
  max = glm::max(max, point);
}

void Bounds::Include(const Bounds& other) {
  min = glm::min(min, other.min);
  max = glm::max(max, other.max);
}

Bounds Bounds::Transformed(const mat4& by) const {
  if (Empty()) return *this;
  const vec3 half = Size() * 0.5f;
  const vec3 center = vec3(by * vec4(Center(), 1));
  // Each axis adds its reach without its sign: a unit cube turned 45 degrees about y reaches 0.707
  // along x and z instead of 0.5.
  const vec3 reach = glm::abs(vec3(by[0])) * half.x + glm::abs(vec3(by[1])) * half.y + glm::abs(vec3(by[2])) * half.z;
  return {center - reach, center + reach};
}

void MeshData::Add(const MeshData& other, const mat4& placed, const Color& tint) {
  const bool first = positions.empty();
  const std::size_t before = positions.size();
  const std::size_t added = other.positions.size();

  for (const vec3& position : other.positions) positions.push_back(vec3(placed * vec4(position, 1)));

  // Normals are all or none: if the earlier vertices have none, those of the other shape are
  // dropped.
  if ((first || !normals.empty()) && !other.normals.empty()) {
    // The cofactor matrix: as the inverse transpose, but it also exists for what is pressed flat.
    const glm::mat3 m(placed);
    // A mirroring matrix has a negative determinant, which would turn the cofactor normals
    // inwards.
    const float side = glm::determinant(m) < 0 ? -1.0f : 1.0f;
    const glm::mat3 turn(glm::cross(m[1], m[2]) * side, glm::cross(m[2], m[0]) * side, glm::cross(m[0], m[1]) * side);
    for (const vec3& normal : other.normals) {
      const vec3 turned = turn * normal;
      const float length = glm::length(turned);
      normals.push_back(length > 0 ? turned / length : kUp);
    }
  } else if (!normals.empty()) {
    normals.resize(before + added, kUp);
  }

  if (!other.uvs.empty()) {
    uvs.resize(before);
    uvs.insert(uvs.end(), other.uvs.begin(), other.uvs.end());
  } else if (!uvs.empty()) {
    uvs.resize(before + added);
  }

  if (!colors.empty() || !other.colors.empty() || tint != Color{}) {
    colors.resize(before);
    colors.resize(before + added, tint);
    for (std::size_t i = 0; i < other.colors.size(); ++i) {
      const Color c = other.colors[i];
      colors[before + i] = Color{c.r * tint.r, c.g * tint.g, c.b * tint.b, c.a * tint.a};
    }
  }

  // Mirroring reverses the order of a triangle's corners; swapping two of them keeps its front in
  // front.
  const bool mirrored = glm::determinant(glm::mat3(placed)) < 0;
  for (std::size_t i = 0; i + 2 < other.indices.size(); i += 3) {
    indices.push_back(std::uint32_t(before) + other.indices[i]);
    indices.push_back(std::uint32_t(before) + other.indices[i + (mirrored ? 2 : 1)]);
    indices.push_back(std::uint32_t(before) + other.indices[i + (mirrored ? 1 : 2)]);
  }
  if (!submeshes.empty()) submeshes.back().count = std::uint32_t(indices.size()) - submeshes.back().first;
}

void MeshData::StartSubmesh() {
  // Indices added before the first submesh get one of their own: with 6 there, the list becomes
  // {0, 6}, {6, 0}.
  if (submeshes.empty() && !indices.empty()) submeshes.push_back({0, std::uint32_t(indices.size())});
  submeshes.push_back({std::uint32_t(indices.size()), 0});
}

void MeshData::AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
  indices.insert(indices.end(), {a, b, c});
  if (!submeshes.empty()) submeshes.back().count += 3;
}

Bounds MeshData::GetBounds() const {
  Bounds bounds;
  for (const vec3& position : positions) bounds.Include(position);
  return bounds;
}

void MeshData::Clear() {
  // Clearing keeps the capacity, so a shape refilled every frame need not allocate again until it
  // grows.
  positions.clear(), normals.clear(), uvs.clear(), colors.clear(), indices.clear(), submeshes.clear();
}

}  // namespace engine
