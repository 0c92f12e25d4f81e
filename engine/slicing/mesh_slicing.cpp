/*
 * Cuts a triangle mesh by a plane into halves with capped cuts, and cuts a box out of a mesh by
 * doing so up to six times. A Slicer serves one cut: its constructor finds the cross-section,
 * FindCaps turns the loops into faces with holes, and FitPicture places the inside's picture.
 * These two fill _caps, _layers and _picture, which BuildHalf reads, so they must run before it.
 * Skin and caps both take their rim points from RimPoint, which keeps them joined.
 */
#include "engine/slicing/mesh_slicing.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/drawing/material.h"
#include "engine/slicing/cross_section.h"

namespace engine {
namespace {

using Loop = CrossSection::Loop;

// As fractions of the uncut mesh's size.
constexpr float kWeldTolerance = 1e-5f;
constexpr float kCapLift = 2e-4f;  // of a cap over another one, against z-fighting

constexpr float kGarnish = 0.1f;  // of the largest cap's area: what is smaller keeps its own colour

/// One face that the cut opens.
struct Cap {
  const Loop* outline;
  std::vector<const Loop*> holes;
  bool showsInside;  // else its skin's colour
  std::size_t submesh;
  int layer = 0;  // how many caps it lies over
};

/// Gathers the triangles of one half, submesh by submesh.
class HalfBuilder {
 public:
  HalfBuilder(const MeshData& source, std::size_t submeshes)
      : _source(source), _kept(source.positions.size(), kNone), _triangles(submeshes) {}

  // A source vertex is copied at its first use and looked up in _kept after that, so triangles
  // that shared it still do. Between with fraction 0 fills in whatever the source lacks.
  std::uint32_t Keep(std::uint32_t vertex) {
    if (_kept[vertex] == kNone) _kept[vertex] = Between(vertex, vertex, 0, _source.positions[vertex]);
    return _kept[vertex];
  }
  /// A vertex of the skin on an edge of the source.
  std::uint32_t Between(std::uint32_t a, std::uint32_t b, float fraction, const vec3& position) {
    const auto mixed = [&](const auto& values, auto none) {
      return values.empty() ? none : glm::mix(values[a], values[b], fraction);
    };
    const vec3 normal = mixed(_source.normals, kUp);
    // Opposite normals can cancel to zero, which has no direction to normalize.
    return Add(position, normal == vec3(0) ? kUp : glm::normalize(normal), mixed(_source.uvs, vec2(0)),
               _source.colors.empty() ? Color() : Mix(_source.colors[a], _source.colors[b], fraction));
  }
  // Fills all four arrays together, so that one index is good for each of them.
  std::uint32_t Add(const vec3& position, const vec3& normal, const vec2& uv, const Color& color) {
    _data.positions.push_back(position);
    _data.normals.push_back(normal);
    _data.uvs.push_back(uv);
    _data.colors.push_back(color);
    return std::uint32_t(_data.positions.size() - 1);
  }
  void AddTriangle(std::size_t submesh, std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    const std::vector<vec3>& at = _data.positions;
    // A plane through a corner repeats points: positive corners a and b with a negative v on the
    // plane clip to a, b, v, v. The fan keeps a, b, v and drops a, v, v here.
    if (at[a] == at[b] || at[b] == at[c] || at[c] == at[a]) return;
    _triangles[submesh].insert(_triangles[submesh].end(), {a, b, c});
  }

  // A submesh without triangles gets its entry too, so the submeshes keep their numbers. The data
  // is moved out, so this is called once.
  MeshData Finish() {
    for (const std::vector<std::uint32_t>& triangles : _triangles) {
      _data.submeshes.push_back({std::uint32_t(_data.indices.size()), std::uint32_t(triangles.size())});
      _data.indices.insert(_data.indices.end(), triangles.begin(), triangles.end());
    }
    return std::move(_data);
  }

 private:
  static constexpr std::uint32_t kNone = ~0u;

  const MeshData& _source;
  MeshData _data;
  std::vector<std::uint32_t> _kept;  // by vertex of the source
  std::vector<std::vector<std::uint32_t>> _triangles;
};

class Slicer {
 public:
  // The initializers build on each other: _size comes from the uncut mesh in _inside, and the
  // tolerance of _section from _size. The members must stay declared in that order.
  Slicer(Mesh& mesh, const Plane& plane)
      : _mesh(mesh),
        _data(mesh.Data()),
        _plane(plane),
        _inside(InsideOfPieces(mesh)),
        _size(glm::length(_inside.whole->GetBounds().Size())),
        _section(_data.positions, _data.indices, plane, _size * kWeldTolerance) {}

  /// Makes only the halves on the sides that are wanted.
  MeshHalves Slice(bool wantsPositive, bool wantsNegative) {
    const auto positive = [&](std::uint32_t vertex) { return _section.IsPositive(vertex); };
    // A mesh without indices ends here too, as Negative.
    if (std::ranges::none_of(_data.indices, positive)) return {MeshHalves::Side::Negative};
    if (std::ranges::all_of(_data.indices, positive)) return {MeshHalves::Side::Positive};
    FindCaps();
    FitPicture();
    return {MeshHalves::Side::Both, wantsPositive ? BuildHalf(true) : nullptr,
            wantsNegative ? BuildHalf(false) : nullptr};
  }

 private:
  // A mesh that was never cut is its own whole, at pivot 0. An inside material without a submesh
  // gets the number just past the present ones, and BuildHalf makes room for it.
  static MeshInside InsideOfPieces(Mesh& mesh) {
    MeshInside inside = mesh.Inside();
    if (!inside.whole) inside.whole = &mesh, inside.pivot = vec3(0);
    if (inside.material && inside.submesh < 0) inside.submesh = mesh.SubmeshCount();
    return inside;
  }

  // The last submesh that begins at or before the index holds it. With beginnings at 0, 6 and 6,
  // index 6 is in the third, and the empty second is stepped over.
  std::size_t SubmeshOf(std::uint32_t index) const {
    std::size_t submesh = 0;
    while (submesh + 1 < _data.submeshes.size() && index >= _data.submeshes[submesh + 1].first) ++submesh;
    return submesh;
  }

  // Relies on the loops coming largest first: bigger caps are there before smaller ones are
  // compared with them, and the search from the back meets the smallest outline around a hole
  // first.
  void FindCaps() {
    for (const Loop& loop : _section.Loops()) {
      if (loop.area < 0) {  // a hole in the smallest outline around it
        const auto around = std::find_if(_caps.rbegin(), _caps.rend(), [&](const Cap& cap) {
          return Contains(cap.outline->polygon, loop.polygon.front());
        });
        if (around != _caps.rend()) around->holes.push_back(&loop);
        continue;
      }
      // A loop through a face of an earlier cut borders on the inside already, so it is no garnish
      // however small it is.
      const bool cutBefore = std::ranges::any_of(
          loop.crossings, [&](const auto& crossing) { return int(SubmeshOf(crossing.triangle)) == _inside.submesh; });
      // Beside a largest cap of area 50, a loop of 4 is below the limit of 5 and one of 6 is not.
      const bool garnish = !cutBefore && !_caps.empty() && loop.area < kGarnish * _caps.front().outline->area;
      Cap cap{&loop, {}, _inside.material && !garnish};
      cap.submesh = cap.showsInside ? std::size_t(_inside.submesh) : SubmeshOf(loop.crossings.front().triangle);
      for (const Cap& bigger : _caps) {
        const Bounds &a = loop.bounds, &b = bigger.outline->bounds;
        const bool overlap = glm::all(glm::lessThanEqual(glm::max(a.min, b.min), glm::min(a.max, b.max)));
        // One above the highest cap it may touch: over layers 0 and 1 it gets 2. Bounds are
        // compared, not outlines, so a near miss is lifted as well.
        if (overlap && !cap.showsInside) cap.layer = std::max(cap.layer, bigger.layer + 1);
      }
      _caps.push_back(cap);
    }
    for (const Cap& cap : _caps) {
      if (cap.layer == 0) continue;
      for (const CrossSection::Crossing& crossing : CrossingsOf(cap)) _layers[KeyOf(crossing)] = cap.layer;
    }
  }

  /// The rectangle of the plane that the inside's picture covers: around the uncut mesh's cross-section, so that a cube
  /// shows its own share of the rings.
  void FitPicture() {
    if (!_inside.material) return;
    const MeshData& whole = _inside.whole->Data();
    // The same plane in the uncut mesh's coordinates: with a pivot at x = 2, the piece's plane x =
    // 1 (distance -1) becomes x = 3 (distance -3).
    const Plane plane{_plane.normal, _plane.distance - glm::dot(_plane.normal, _inside.pivot)};
    std::vector<std::uint32_t> cut;  // only these triangles need welding
    for (std::size_t i = 0; i + 2 < whole.indices.size(); i += 3) {
      const auto distance = [&](std::size_t corner) {
        return plane.SignedDistance(whole.positions[whole.indices[i + corner]]);
      };
      const auto [least, most] = std::minmax({distance(0), distance(1), distance(2)});
      const float near = _size * kCapLift;
      if (least < near && most > -near) cut.insert(cut.end(), &whole.indices[i], &whole.indices[i] + 3);
    }
    const CrossSection section(whole.positions, cut, plane, _size * kWeldTolerance);
    for (const Loop& loop : section.Loops()) {
      // This passes over the holes too, since their area is negative.
      if (loop.area >= kGarnish * section.Loops().front().area) _picture.Include(loop.bounds);
    }
    if (_picture.Empty()) return;
    // Back to the piece's coordinates. Flattening is linear, so the pivot can be taken off
    // afterwards, provided that both sections have the same axes.
    const vec3 shift(section.Flatten(_inside.pivot), 0);
    _picture = {_picture.min - shift, _picture.max - shift};
  }

  static std::vector<CrossSection::Crossing> CrossingsOf(const Cap& cap) {
    // Outline first, then the holes in order: AddCap gives Triangulate the polygons in the same
    // order and looks up the returned indices in this list.
    std::vector<CrossSection::Crossing> all = cap.outline->crossings;
    for (const Loop* hole : cap.holes) all.insert(all.end(), hole->crossings.begin(), hole->crossings.end());
    return all;
  }

  /// Crossings at one vertex that lies on the plane are one point of the rim.
  CrossSection::EdgeKey KeyOf(const CrossSection::Crossing& crossing) const {
    // At fraction 1 the point is the negative vertex itself, whichever edge leads there, so the
    // key names that vertex twice.
    const bool atVertex = _section.Fraction(crossing.positive, crossing.negative) == 1;
    return _section.Edge(atVertex ? crossing.negative : crossing.positive, crossing.negative);
  }

  /// A lifted cap takes the rim of its skin along, so that the shell stays closed for the next cut.
  vec3 RimPoint(const CrossSection::Crossing& crossing, const vec3& outwards) const {
    const auto layer = _layers.find(KeyOf(crossing));
    // Layer 2 on a mesh of size 10 rises by 2 * 0.0002 * 10 = 0.004.
    const float lift = layer == _layers.end() ? 0 : float(layer->second) * kCapLift * _size;
    return _section.Point(crossing.positive, crossing.negative) + outwards * lift;
  }

  std::unique_ptr<Mesh> BuildHalf(bool positive) const {
    HalfBuilder half(_data, std::size_t(std::max(_mesh.SubmeshCount(), _inside.submesh + 1)));
    const vec3 outwards = positive ? -_plane.normal : _plane.normal;
    AddSkin(half, positive, outwards);
    for (const Cap& cap : _caps) AddCap(half, cap, positive, outwards);
    auto mesh = std::make_unique<Mesh>(half.Finish());
    mesh->SetInside(_inside);
    return mesh;
  }

  /// Clips each triangle against the plane (Sutherland-Hodgman).
  void AddSkin(HalfBuilder& half, bool positive, const vec3& outwards) const {
    for (std::uint32_t first = 0; first + 2 < _data.indices.size(); first += 3) {
      std::uint32_t corners[4];
      // A triangle on the other side leaves no corners, and a cut one leaves three or four. They
      // stay in their old order, so the fan below keeps the winding.
      int count = 0;
      for (std::uint32_t i = 0; i < 3; ++i) {
        std::uint32_t a = _data.indices[first + i], b = _data.indices[first + (i + 1) % 3];
        if (_section.IsPositive(a) == positive) corners[count++] = half.Keep(a);
        if (_section.IsPositive(a) == _section.IsPositive(b)) continue;
        // Always from the positive end: two triangles run along a shared edge in opposite
        // directions and must still get the same point.
        if (_section.IsPositive(b)) std::swap(a, b);
        // RimPoint goes by the two vertices and does not read the edge, so 0 will do.
        corners[count++] = half.Between(a, b, _section.Fraction(a, b), RimPoint({0, a, b}, outwards));
      }
      for (int i = 2; i < count; ++i) half.AddTriangle(SubmeshOf(first), corners[0], corners[i - 1], corners[i]);
    }
  }

  void AddCap(HalfBuilder& half, const Cap& cap, bool positive, const vec3& outwards) const {
    const std::vector<CrossSection::Crossing> rim = CrossingsOf(cap);
    Color color;
    vec2 uv(0);
    if (!cap.showsInside) {
      for (std::size_t i = 0; i < rim.size() && !_data.colors.empty(); ++i) {
        // The first weight is 1, which drops the starting colour. Values of 3, 6 and 9 give 3,
        // then 4.5, then 6.
        color = Mix(color, _data.colors[rim[i].positive], 1 / float(i + 1));  // a running mean
      }
      if (!_data.uvs.empty()) uv = _data.uvs[rim.front().positive];
    }
    const Bounds& picture = _picture.Empty() ? cap.outline->bounds : _picture;
    std::vector<std::uint32_t> vertices;
    for (const CrossSection::Crossing& crossing : rim) {
      const vec3 point = RimPoint(crossing, outwards);
      // In a picture that reaches from 2 to 6, a point at 3 gets 0.25.
      if (cap.showsInside) uv = (_section.Flatten(point) - vec2(picture.min)) / vec2(picture.Size());
      vertices.push_back(half.Add(point, outwards, uv, color));
    }
    std::vector<Polygon> holes;
    for (const Loop* hole : cap.holes) holes.push_back(hole->polygon);
    const std::vector<std::uint32_t> indices = Triangulate(cap.outline->polygon, holes);
    for (std::size_t i = 0; i < indices.size(); i += 3) {
      // The caps of the two halves face opposite ways, so the negative one swaps its second and
      // third corners.
      half.AddTriangle(cap.submesh, vertices[indices[i]], vertices[indices[i + (positive ? 1 : 2)]],
                       vertices[indices[i + (positive ? 2 : 1)]]);
    }
  }

  const Mesh& _mesh;
  const MeshData& _data;
  Plane _plane;
  MeshInside _inside;  // of the halves
  float _size;
  CrossSection _section;
  std::vector<Cap> _caps;                                  // the largest first
  std::unordered_map<CrossSection::EdgeKey, int> _layers;  // of the rim points of lifted caps
  Bounds _picture;
};

}  // namespace

MeshHalves SliceMesh(Mesh& mesh, const Plane& plane) {
  return Slicer(mesh, plane).Slice(true, true);
}

void CutOut(Mesh& piece, Mesh& whole, const Bounds& box, const vec3& pivot) {
  std::unique_ptr<Mesh> cut;
  Mesh* left = &whole;
  for (int side = 0; side < 6; ++side) {
    const vec3& corner = side < 3 ? box.min : box.max;
    if (!std::isfinite(corner[side % 3])) continue;
    // Always along the positive axis: then both faces of a cut show the same picture.
    Plane plane{vec3(0), -corner[side % 3]};
    // A lower side at 2 gives distance -2, so a point at 3 lies at +1, in the positive half that
    // is kept.
    plane.normal[side % 3] = 1;
    MeshHalves halves = Slicer(*left, plane).Slice(side < 3, side >= 3);
    if (halves.side == (side < 3 ? MeshHalves::Side::Negative : MeshHalves::Side::Positive)) return piece.SetData({});
    if (halves.side != MeshHalves::Side::Both) continue;
    // This frees the previous half. The new one can do without it, because its inside names the
    // uncut mesh and not the mesh it was cut from.
    cut = std::move(side < 3 ? halves.positive : halves.negative);
    left = cut.get();
  }
  MeshData data = left->Data();
  for (vec3& position : data.positions) position -= pivot;
  piece.SetData(std::move(data));
  MeshInside inside = left->Inside();
  if (!inside.whole) inside.whole = &whole;
  // Pivots add up when the whole was itself a piece: 2 before and 1 now make 3.
  inside.pivot += pivot;
  piece.SetInside(inside);
}

}  // namespace engine
