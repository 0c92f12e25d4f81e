#pragma once

#include <variant>
#include <vector>

#include "engine/drawing/mesh_data.h"

namespace engine {

// The toy-like shapes that food, tools, rooms and villagers are made of. Each stands on plain numbers that a person
// can read in a data file; lengths are metres, y is up.

/// Waves along the rim of a leaf or a towel.
struct Waves {
  float height = 0;  // how far the rim swings up and down
  float count = 7;   // around the whole rim
  float start = 0;   // share of the radius that stays calm
};

/// A surface of revolution about the upright axis: buns, plates, bottles, tomatoes, leaves.
struct LatheShape {
  std::vector<vec2> profile;  // (distance from the axis, height), from the bottom to the top, along the outside
  std::vector<Color> colors;  // one per profile point, blended between them; empty: white
  bool smooth = true;         // a curve through the points; a point given twice makes a sharp edge
  int around = 48;
  int steps = 6;  // between two profile points
  Waves waves;
  float lumps = 0;  // how far the skin swells and sinks, for patties and dough
  float lumpSize = 0.02f;
  float squareness = 0;  // 0 round, 1 a square with round corners: cheese, boxes, toast
};

/// A box with round edges.
struct BoxShape {
  vec3 size{1};
  float round = 0.1f;
  int steps = 4;  // faces along a round edge
  float lumps = 0;
  float lumpSize = 0.02f;
};

/// A ball, or an egg when its sizes differ.
struct BallShape {
  vec3 size{1};  // from side to side
  int around = 32;
  float lumps = 0;
  float lumpSize = 0.02f;
};

/// A tube along a smooth line through some points, with round ends: handles, fingers, sausages, cables.
struct TubeShape {
  std::vector<vec3> points;
  std::vector<float> radii{0.1f};  // one for all, or one per point
  bool closed = false;             // a ring
  int around = 16;
  int steps = 8;        // between two points
  vec2 flatness{1, 1};  // width and height of the cut, for ribbons and noodles
};

/// A flat outline given a thickness and a round rim: cutters, signs, slices, letters.
struct ExtrudeShape {
  std::vector<vec2> outline;  // x right and y up, in either direction; it closes by itself
  float depth = 0.1f;         // along z, half to each side
  float round = 0.02f;
  bool smooth = false;  // a curve through the points
  int steps = 3;        // faces along the round rim, and between two points of a curve
};

MeshData Build(const LatheShape& shape);
MeshData Build(const BoxShape& shape);
MeshData Build(const BallShape& shape);
MeshData Build(const TubeShape& shape);
MeshData Build(const ExtrudeShape& shape);

/// One piece of a mesh put together from several.
struct ShapePiece {
  std::variant<LatheShape, BoxShape, BallShape, TubeShape, ExtrudeShape> shape;
  Color color;
  vec3 at{0};
  vec3 turn{0};  // degrees
  vec3 scale{1};
  int material = 0;                    // which of the renderer's materials covers it
  vec3 copies{1, 1, 1};                // so many beside, over and behind each other: tiles, planks, shelves
  vec3 step{0};                        // from one to the next
  float stagger = 0;                   // share of a step by which every other row is moved, as bricks are
  float shades = 0;                    // how much lighter or darker single copies are
  int strewn = 0;                      // so many copies, dropped on the pieces before it: seeds on a bun
  float spread = 0.1f;                 // within this distance from `at`
  std::vector<mat4> repeats{mat4(1)};  // all that, once for each of these: mirrored, or turned around an axis
};
MeshData Build(const std::vector<ShapePiece>& pieces);

/// Points along a centripetal Catmull-Rom spline through the given ones (`steps` from each to the next).
std::vector<vec3> SmoothLine(const std::vector<vec3>& points, int steps, bool closed = false);

}  // namespace engine
