#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"

namespace engine {

/// The corners of a flat outline, which closes by itself.
using Polygon = std::vector<vec2>;

inline float Cross(const vec2& a, const vec2& b) {
  return a.x * b.y - a.y * b.x;
}

/// Positive when it runs counterclockwise.
float SignedArea(const Polygon& polygon);
bool Contains(const Polygon& polygon, const vec2& point);

/// Triangulates a counterclockwise outline with clockwise holes by ear clipping. Indices count through the outline and
/// on through the holes. Every corner is used, also one on a straight edge, so that there are no T-junctions.
std::vector<std::uint32_t> Triangulate(const Polygon& outline, const std::vector<Polygon>& holes = {});

}  // namespace engine
