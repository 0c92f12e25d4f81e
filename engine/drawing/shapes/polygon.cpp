#include "engine/drawing/shapes/polygon.h"

#include <algorithm>
#include <numeric>

namespace engine {
namespace {

using Ring = std::vector<std::uint32_t>;

/// Whether two segments cross anywhere but at their ends.
bool SegmentsCross(const vec2& a, const vec2& b, const vec2& c, const vec2& d) {
  return double(Cross(b - a, c - a)) * Cross(b - a, d - a) < 0 && double(Cross(d - c, a - c)) * Cross(d - c, b - c) < 0;
}

bool CrossesRing(const vec2& a, const vec2& b, const Ring& ring, const Polygon& points) {
  for (std::size_t i = 0; i < ring.size(); ++i) {
    if (SegmentsCross(a, b, points[ring[i]], points[ring[(i + 1) % ring.size()]])) return true;
  }
  return false;
}

/// Makes a hole a part of the outline, by a bridge there and back from its rightmost corner to the nearest one in
/// sight. Holes further right must have been joined before.
void JoinHole(Ring& outline, Ring hole, const Polygon& points) {
  std::ranges::rotate(hole, std::ranges::max_element(hole, {}, [&](std::uint32_t i) { return points[i].x; }));
  const vec2 from = points[hole.front()];
  std::size_t nearest = 0;
  float least = 1e30f;
  for (std::size_t i = 0; i < outline.size(); ++i) {
    const vec2 to = points[outline[i]];
    const float distance = glm::distance(from, to);
    if (to.x < from.x || distance >= least) continue;
    // The end of an earlier bridge stands in the outline twice: only one of the two faces the hole.
    const vec2 in = to - points[outline[(i + outline.size() - 1) % outline.size()]];
    const vec2 out = points[outline[(i + 1) % outline.size()]] - to;
    const bool leftOfIn = Cross(in, from - to) > 0, leftOfOut = Cross(out, from - to) > 0;
    const bool faces = Cross(in, out) >= 0 ? leftOfIn && leftOfOut : leftOfIn || leftOfOut;
    if (faces && !CrossesRing(from, to, outline, points)) nearest = i, least = distance;
  }
  hole.push_back(hole.front());
  hole.push_back(outline[nearest]);
  outline.insert(outline.begin() + std::ptrdiff_t(nearest) + 1, hole.begin(), hole.end());
}

}  // namespace

float SignedArea(const Polygon& polygon) {
  float twice = 0;
  for (std::size_t i = 2; i < polygon.size(); ++i) twice += Cross(polygon[i - 1] - polygon[0], polygon[i] - polygon[0]);
  return twice / 2;
}

bool Contains(const Polygon& polygon, const vec2& point) {
  bool inside = false;  // the even-odd rule
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    const vec2 &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
    if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x)) {
      inside = !inside;
    }
  }
  return inside;
}

std::vector<std::uint32_t> Triangulate(const Polygon& outline, const std::vector<Polygon>& holes) {
  if (outline.size() < 3) return {};
  Polygon points;
  const auto add = [&](const Polygon& polygon) {
    Ring ring(polygon.size());
    std::iota(ring.begin(), ring.end(), std::uint32_t(points.size()));
    points.insert(points.end(), polygon.begin(), polygon.end());
    return ring;
  };
  Ring left = add(outline);
  std::vector<std::pair<float, Ring>> inner;
  for (const Polygon& hole : holes) {
    if (!hole.empty()) inner.emplace_back(-std::ranges::max(hole, {}, [](const vec2& p) { return p.x; }).x, add(hole));
  }
  std::ranges::sort(inner);
  for (auto& [order, hole] : inner) JoinHole(left, std::move(hole), points);

  const auto corner = [&](std::size_t i) { return left[i % left.size()]; };
  // The ear at the corner after `i`. One that is flat but for rounding would lie along the edge, and waits.
  const auto isEar = [&](std::size_t i, bool strict) {
    const vec2 a = points[corner(i)], b = points[corner(i + 1)], c = points[corner(i + 2)];
    if (Cross(b - a, c - b) <= (strict ? 1e-3f * glm::distance(a, b) * glm::distance(b, c) : 0)) return false;
    const float onEdge = 1e-4f * glm::dot(a - c, a - c);
    return !strict || std::ranges::none_of(left, [&](std::uint32_t other) {
      const vec2 p = points[other];
      return Cross(a - c, p - c) >= -onEdge && Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && p != a &&
             p != b && p != c;
    });
  };
  std::vector<std::uint32_t> triangles;
  // Going on round the outline, instead of starting over, makes no fan of slivers.
  for (std::size_t at = 0; left.size() > 3; ++at) {
    const auto findEar = [&](bool strict) {
      std::size_t tried = 0;
      for (; tried < left.size() && !isEar(at, strict); ++tried) ++at;
      return tried < left.size();
    };
    if (!findEar(true)) findEar(false);  // an outline that crosses itself may have none: then any cut will do
    at %= left.size();
    triangles.insert(triangles.end(), {corner(at), corner(at + 1), corner(at + 2)});
    left.erase(left.begin() + std::ptrdiff_t((at + 1) % left.size()));
  }
  triangles.insert(triangles.end(), left.begin(), left.end());
  return triangles;
}

}  // namespace engine
