/*
 * Finds the outlines along which a plane cuts a triangle mesh, flattened into the plane and sorted
 * from the largest area down. Weld gives corners that lie together one number, FindSides decides
 * which side each counts to, and ChainLoops strings the cuts of single triangles into chains,
 * which AddLoop keeps or drops. Each step reads what the ones before it stored, so their order is
 * fixed.
 */
#include "engine/slicing/cross_section.h"

#include <algorithm>
#include <numeric>
#include <unordered_map>
#include <unordered_set>

namespace engine {

CrossSection::CrossSection(std::span<const vec3> positions, std::span<const std::uint32_t> indices, const Plane& plane,
                           float tolerance)
    : _positions(positions), _tolerance(tolerance) {
  // A cross product vanishes for parallel vectors, so a plane that faces nearly up or down takes
  // another helper direction.
  const vec3 up = std::abs(plane.normal.y) < 0.9f ? kUp : kForward;
  _right = glm::normalize(glm::cross(plane.normal, up));
  _up = glm::cross(_right, plane.normal);
  Weld(indices);
  FindSides(indices, plane);
  ChainLoops(indices);
  std::ranges::stable_sort(_loops, std::greater(), [](const Loop& loop) { return std::abs(loop.area); });
}

/// Sweep and prune, along a direction that no shape is lined up with.
void CrossSection::Weld(std::span<const std::uint32_t> indices) {
  _welded.resize(_positions.size());
  std::iota(_welded.begin(), _welded.end(), 0u);
  std::vector<bool> listed(_positions.size());
  std::vector<std::pair<float, std::uint32_t>> sorted;
  for (const std::uint32_t vertex : indices) {
    if (!listed[vertex]) sorted.emplace_back(glm::dot(_positions[vertex], vec3(0.4319f, 0.7523f, 0.4975f)), vertex);
    listed[vertex] = true;
  }
  std::sort(sorted.begin(), sorted.end());
  for (std::size_t i = 0; i < sorted.size(); ++i) {
    // The direction has a length of about 1, so points within the tolerance are as close along it
    // too, and the search back can end at the first wider gap.
    for (std::size_t j = i; j-- > 0 && sorted[i].first - sorted[j].first <= _tolerance;) {
      if (glm::distance(_positions[sorted[i].second], _positions[sorted[j].second]) > _tolerance) continue;
      // Takes the partner's number, so each entry leads straight to its group's first corner. At a
      // tolerance of 0.01, corners at 0, 0.008 and 0.016 along the direction all get the first
      // one's number.
      _welded[sorted[i].second] = _welded[sorted[j].second];
      break;
    }
  }
}

void CrossSection::FindSides(std::span<const std::uint32_t> indices, const Plane& plane) {
  // Union-find over the triangles gives the shells.
  std::vector<std::uint32_t> parents = _welded;
  const auto shellOf = [&](std::uint32_t vertex) {
    while (parents[vertex] != vertex) vertex = parents[vertex] = parents[parents[vertex]];
    return vertex;
  };
  for (std::size_t i = 0; i < indices.size(); ++i) {
    const std::uint32_t shell = shellOf(indices[i - i % 3]);
    parents[shellOf(indices[i])] = shell;
  }
  _distances.resize(_positions.size());
  std::vector<bool> reachesUp(_positions.size()), reachesDown(_positions.size());
  for (std::uint32_t vertex = 0; vertex < _positions.size(); ++vertex) {
    // What is this near is snapped onto the plane: else the cut would make edges that the next weld can't tell apart.
    const float distance = plane.SignedDistance(_positions[_welded[vertex]]);
    _distances[vertex] = std::abs(distance) > 4 * _tolerance ? distance : 0;
    if (_distances[vertex] != 0) (distance > 0 ? reachesUp : reachesDown)[shellOf(vertex)] = true;
  }
  _positive.resize(_positions.size());
  // A corner on the plane is positive only if its shell reaches up and nowhere down. So a box
  // standing on the plane is positive as a whole, one hanging below it not at all, and neither is
  // cut.
  for (std::uint32_t vertex = 0; vertex < _positions.size(); ++vertex) {
    _positive[vertex] = _distances[vertex] > 0 || (reachesUp[shellOf(vertex)] && !reachesDown[shellOf(vertex)]);
  }
}

CrossSection::EdgeKey CrossSection::Edge(std::uint32_t a, std::uint32_t b) const {
  // The smaller number goes into the upper half, so 5 to 3 and 3 to 5 give the same key and
  // neighbouring triangles meet on it.
  return EdgeKey(std::min(_welded[a], _welded[b])) << 32 | std::max(_welded[a], _welded[b]);
}

float CrossSection::Fraction(std::uint32_t positive, std::uint32_t negative) const {
  // Distances of 3 and -1 give 0.75 of the way from the positive corner. The divisor is above 0 on
  // a cut edge: a positive corner on the plane belongs to a shell that is positive throughout.
  return _distances[positive] / (_distances[positive] - _distances[negative]);
}

vec3 CrossSection::Point(std::uint32_t positive, std::uint32_t negative) const {
  return glm::mix(_positions[_welded[positive]], _positions[_welded[negative]], Fraction(positive, negative));
}

void CrossSection::ChainLoops(std::span<const std::uint32_t> indices) {
  // A cut triangle gives one segment: from the edge that enters the positive side to the one that leaves it.
  struct Segment {
    Crossing from, to;
  };
  std::vector<Segment> segments;
  // Neighbours that are wound alike run along their shared edge in opposite directions, so the
  // `to` of one is the `from` of the other.
  std::unordered_multimap<EdgeKey, std::size_t> unused;  // by the edge that they start on
  std::unordered_set<EdgeKey> ends;
  for (std::uint32_t first = 0; first + 2 < indices.size(); first += 3) {
    Segment segment{};
    for (std::uint32_t i = 0; i < 3; ++i) {
      const std::uint32_t a = indices[first + i], b = indices[first + (i + 1) % 3];
      if (IsPositive(a) && !IsPositive(b)) segment.to = {Edge(a, b), a, b, first};
      if (!IsPositive(a) && IsPositive(b)) segment.from = {Edge(a, b), b, a, first};
    }
    if (segment.from.edge == segment.to.edge) continue;  // not cut, or degenerate
    unused.emplace(segment.from.edge, segments.size());
    ends.insert(segment.to.edge);
    segments.push_back(segment);
  }
  // Open chains first, so that each is followed from its beginning.
  for (const bool open : {true, false}) {
    for (const Segment& start : segments) {
      if (open && ends.contains(start.from.edge)) continue;
      std::vector<Crossing> chain;
      Crossing end = start.from;
      for (auto next = unused.find(end.edge); next != unused.end(); next = unused.find(end.edge)) {
        chain.push_back(segments[next->second].from);
        end = segments[next->second].to;
        // Each segment is used once, which also ends a chain that never returns to its start.
        unused.erase(next);
        if (end.edge == start.from.edge) break;
      }
      if (!chain.empty()) AddLoop(chain, end);
    }
  }
}

void CrossSection::AddLoop(const std::vector<Crossing>& chain, const Crossing& end) {
  Loop loop;
  float length = 0;
  for (std::size_t i = 0; i <= chain.size(); ++i) {
    const Crossing& crossing = i < chain.size() ? chain[i] : end;
    const vec2 flat = Flatten(Point(crossing.positive, crossing.negative));
    // Crossings and polygon skip the same points, so an index means the same in both.
    if (i > 0 && glm::distance(flat, loop.polygon.back()) <= _tolerance) continue;
    if (i > 0) length += glm::distance(flat, loop.polygon.back());
    loop.crossings.push_back(crossing);
    loop.polygon.push_back(flat);
    loop.bounds.Include(vec3(flat, 0));
  }
  // A half circle of radius 1 is 3.14 long with a gap of 2, less than 0.75 * 3.14 = 2.36, so it
  // may be closed; a straight line's gap equals its length.
  const float gap = glm::distance(loop.polygon.front(), loop.polygon.back());
  // A closed chain ends where it began: four cuts give five points, and the last one goes.
  if (gap <= _tolerance) loop.crossings.pop_back(), loop.polygon.pop_back();
  loop.area = SignedArea(loop.polygon);
  // A dome without a bottom is closed by its chord; a leaf, which is only a surface, has nothing to cap.
  const bool closed = gap <= _tolerance || (gap < 0.75f * length && loop.area > 0);
  if (closed && loop.area != 0) _loops.push_back(std::move(loop));
}

}  // namespace engine
