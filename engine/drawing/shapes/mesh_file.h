#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/lifetime.h"
#include "engine/data/reflected.h"
#include "engine/drawing/shapes/shapes.h"

namespace engine {

class Material;
class Mesh;

/// One piece of a mesh as a data file writes it: one of the five shapes by its name, then whatever it needs of the
/// rest. What is left out has the usual value of shapes.h.
struct PieceData {
  REFLECTED_RECORD(PieceData)

  std::vector<vec2> lathe;    // the profile from bottom to top: [distance from the axis, height]
  std::optional<vec3> box;    // size
  std::optional<vec3> ball;   // size
  std::vector<vec3> tube;     // points along it
  std::vector<vec2> extrude;  // the outline

  Color color;
  std::vector<Color> colors;  // lathe: one per profile point
  vec3 at{0};
  vec3 turn{0};  // degrees
  vec3 scale{1};
  int material = 0;      // which of the renderer's materials covers it
  vec3 copies{1, 1, 1};  // beside, over and behind each other
  vec3 step{0};          // from one to the next
  float stagger = 0;     // share of a step by which every other row is moved
  float shades = 0;      // how much lighter or darker single copies are
  int strewn = 0;        // so many copies, dropped on the pieces before it
  float spread = 0.1f;   // within this distance from `at`
  int ring = 1;          // so many copies, turned about the axis: petals, spokes, the seeds of a slice
  float arc = 360;       // degrees; less than a full turn has a copy at either end
  vec3 axis = kUp;       // of the ring
  std::string mirror;    // "x", "z", "xz": also mirrored along each of these axes: two eyes, four legs
  vec3 pivot{0};         // through which the ring's axis and the mirrors run

  std::optional<bool> smooth;  // lathe, extrude
  std::optional<float> round;  // box, extrude
  std::optional<int> around;   // lathe, ball, tube: faces around the axis
  std::optional<int> steps;    // faces between two points, or along a round edge
  float waveHeight = 0;        // lathe
  float waves = 7;
  float waveStart = 0;
  float squareness = 0;  // lathe
  float lumps = 0;       // lathe, box, ball
  float lumpSize = 0.02f;
  std::vector<float> radii;    // tube: one for all, or one per point
  bool closed = false;         // tube
  vec2 flatness{1, 1};         // tube
  std::optional<float> depth;  // extrude

  Ref<Material> inside;  // of the cut faces: said once for the whole mesh, beside its shape or its "pieces"

  /// None when no shape, or more than one, is named.
  std::optional<ShapePiece> ToPiece() const;
  /// The transforms that `ring` and `mirror` ask for, the piece's own place first.
  std::vector<mat4> Repeats() const;
};

/// A mesh that is cut out of another one: a slice, a half, a wedge.
///
///     {"cut": "kitchen/products/tomato/tomato_mesh", "x": [0.01, 0.02], "pivot": [0.02, 0, 0]}
struct CutData {
  REFLECTED_RECORD(CutData)
  Ref<Mesh> cut;
  std::vector<std::optional<float>> x, y, z;  // [from, to] in the whole mesh; null is an open end
  vec3 pivot{0};                              // the point of the whole mesh that becomes its origin
  Ref<Material> inside;                       // of its cut faces, where they changed since: fried, dried
};

}  // namespace engine
