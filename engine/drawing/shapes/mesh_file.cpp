/*
 * Builds a mesh from its description in a data file. ReadData either cuts a piece out of another
 * mesh, or reads one or several PieceData, limits their counts, turns them into ShapePieces and
 * hands them to Build together. Mistakes are mostly reported as warnings, and reading goes on with
 * what is usable.
 */
#include "engine/drawing/shapes/mesh_file.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/slicing/mesh_slicing.h"

namespace engine {

REFLECT(CutData, void, cut, x, y, z, pivot, inside)
REFLECT(PieceData, void, inside, lathe, box, ball, tube, extrude, color, colors, at, turn, scale, material, copies,
        step, stagger, shades, strewn, spread, smooth, round, around, steps, waveHeight, waves, waveStart, squareness,
        lumps, lumpSize, radii, closed, flatness, depth, ring, arc, axis, mirror, pivot)

namespace {

constexpr int kLargestRing = 360;

}  // namespace

std::vector<mat4> PieceData::Repeats() const {
  // Without an axis there is nothing to turn around, and normalizing it would divide by zero, so
  // only the piece itself remains.
  const int count = axis == vec3(0) ? 1 : std::clamp(ring, 1, kLargestRing);
  // An open arc has a copy at both ends, but in a full circle the last would fall on the first.
  // Four copies over 90 degrees stand at 0, 30, 60 and 90; over 360 degrees, at 0, 90, 180 and
  // 270.
  const float degrees = arc / float(std::abs(arc) < 360 ? std::max(count - 1, 1) : count);
  std::vector<mat4> repeats{mat4(1)};
  for (int i = 1; i < count; ++i) {
    const quat turned = glm::angleAxis(glm::radians(degrees * float(i)), glm::normalize(axis));
    // The offset keeps the pivot where it is, so the copy turns around it and not around the
    // origin.
    repeats.push_back(Compose(pivot - turned * pivot, turned, vec3(1)));
  }
  for (int along = 0; along < 3; ++along) {
    if (mirror.find("xyz"[along]) == std::string::npos) continue;
    vec3 flip(1);
    flip[along] = -1;
    // Mirrors at the plane through the pivot: with the pivot at x = 3 the offset is 6, and a point
    // at x = 1 lands at 5.
    const mat4 mirrored = Compose(pivot - flip * pivot, quat(1, 0, 0, 0), flip);
    // The count is taken before the loop, as the list grows inside it. Each axis doubles what is
    // there: a ring of 3 with "xy" gives 6, then 12.
    for (std::size_t i = 0, before = repeats.size(); i < before; ++i) repeats.push_back(mirrored * repeats[i]);
  }
  return repeats;
}

std::optional<ShapePiece> PieceData::ToPiece() const {
  // Adds up how many shapes are named; both none and several are refused.
  if (!lathe.empty() + box.has_value() + ball.has_value() + !tube.empty() + !extrude.empty() != 1) return std::nullopt;
  // Overwrites only what the data gives, so that each shape keeps its own default otherwise.
  const auto take = [](auto& into, const auto& from) {
    if (from) into = *from;
  };
  ShapePiece piece;
  piece.color = color;
  piece.at = at;
  piece.turn = turn;
  piece.scale = scale;
  piece.material = material;
  piece.copies = copies;
  piece.step = step;
  piece.stagger = stagger;
  piece.shades = shades;
  piece.strewn = strewn;
  piece.spread = spread;
  piece.repeats = Repeats();
  if (!lathe.empty()) {
    LatheShape shape;
    shape.profile = lathe;
    shape.colors = colors;
    take(shape.smooth, smooth), take(shape.around, around), take(shape.steps, steps);
    shape.waves = {waveHeight, waves, waveStart};
    shape.squareness = squareness;
    shape.lumps = lumps, shape.lumpSize = lumpSize;
    piece.shape = std::move(shape);
  } else if (box) {
    BoxShape shape;
    shape.size = *box;
    // The default rounding is a fifth of the shortest side, 0.1 for a box of 2 by 1 by 0.5; a
    // given `round` replaces it on the next line.
    shape.round = std::min({box->x, box->y, box->z}) * 0.2f;
    take(shape.round, round), take(shape.steps, steps);
    shape.lumps = lumps, shape.lumpSize = lumpSize;
    piece.shape = shape;
  } else if (ball) {
    BallShape shape;
    shape.size = *ball;
    take(shape.around, around);
    shape.lumps = lumps, shape.lumpSize = lumpSize;
    piece.shape = shape;
  } else if (!tube.empty()) {
    TubeShape shape;
    shape.points = tube;
    if (!radii.empty()) shape.radii = radii;
    shape.closed = closed;
    take(shape.around, around), take(shape.steps, steps);
    shape.flatness = flatness;
    piece.shape = std::move(shape);
  } else {
    ExtrudeShape shape;
    shape.outline = extrude;
    take(shape.depth, depth), take(shape.smooth, smooth), take(shape.steps, steps);
    // Has to stand between the two: it needs the final depth, and a given `round` must still win.
    shape.round = shape.depth * 0.2f;
    take(shape.round, round);
    piece.shape = std::move(shape);
  }
  return piece;
}

static void ReadCut(Mesh& mesh, const Value& data, Reading& reading) {
  CutData cut;
  Codec<CutData>::Read(cut, data, reading);
  if (!cut.cut) return;
  constexpr float kOpen = std::numeric_limits<float>::infinity();
  // Starts unbounded in all directions, so an axis that isn't mentioned isn't cut. A range of
  // [null, 2] sets only the upper end.
  Bounds box{vec3(-kOpen), vec3(kOpen)};
  for (int axis = 0; axis < 3; ++axis) {
    const auto& range = axis == 0 ? cut.x : axis == 1 ? cut.y : cut.z;
    if (range.size() == 2) {
      box.min[axis] = range[0].value_or(-kOpen), box.max[axis] = range[1].value_or(kOpen);
    } else if (!range.empty()) {
      reading.Warn(data, "should have [from, to] for each axis that it cuts, with null for an open end");
    }
  }
  CutOut(mesh, *cut.cut, box, cut.pivot);
  if (cut.inside) {
    // Changes a copy of what the mesh has, so that the submesh number stays beside the new
    // material.
    MeshInside inside = mesh.Inside();
    inside.material = cut.inside;
    mesh.SetInside(inside);
  }
  if (mesh.Data().indices.empty()) reading.Warn(data, "leaves nothing of the mesh");
}

/// A slip of the finger in one of these numbers would cost minutes and all memory.
static void LimitCounts(PieceData& piece, const Value& from, Reading& reading) {
  const auto limit = [&](auto& count, const char* name, int most) {
    if (count <= most) return;
    reading.Warn(from[name], Concat("\"", name, "\" is limited to ", most));
    count = most;
  };
  constexpr int kMostCopies = 1024;
  if (piece.around) limit(*piece.around, "around", 256);
  if (piece.steps) limit(*piece.steps, "steps", 64);
  limit(piece.material, "material", 31);
  limit(piece.strewn, "strewn", kMostCopies);
  int room = kMostCopies;  // for all three directions together
  for (int axis = 0; axis < 3; ++axis) {
    // Each direction may use only what the earlier ones left. Copies of 100, 50 and 2 become 100,
    // 10 and 1: 1024 / 100 leaves room for 10, and 10 / 10 for 1. The divisor is at least 1, so a
    // count of 0 can't divide by zero.
    limit(piece.copies[axis], "copies", room);
    room /= int(std::max(piece.copies[axis], 1.0f));
  }
}

void Mesh::ReadData(const Value& data, Reading& reading) {
  if (data["cut"]) return ReadCut(*this, data, reading);
  if (const Value inside = data["inside"]) Codec<Ref<Material>>::Read(_inside.material, inside, reading);
  std::vector<ShapePiece> pieces;
  const auto add = [&](const Value& from) {
    PieceData piece;
    Codec<PieceData>::Read(piece, from, reading);
    if (piece.inside && data["pieces"]) reading.Warn(from["inside"], "belongs beside \"pieces\", not into one of them");
    // Only a warning: Repeats clamps the ring and takes a missing axis as a single copy, so the
    // piece is still built.
    if (piece.ring < 1 || piece.ring > kLargestRing || piece.axis == vec3(0)) {
      reading.Warn(from, Concat("needs a \"ring\" of 1 to ", kLargestRing, " copies, and an \"axis\" with a length"));
    }
    if (piece.mirror.find_first_not_of("xyz") != std::string::npos) {
      reading.Warn(from["mirror"], "should name axes to mirror along: \"x\", \"y\", \"z\" or several");
    }
    // Must come before ToPiece, which copies the counts into the shape and works out the repeats.
    LimitCounts(piece, from, reading);
    // A piece without exactly one shape is left out, and the others are still built.
    if (std::optional<ShapePiece> made = piece.ToPiece()) {
      pieces.push_back(std::move(*made));
    } else {
      reading.Warn(from, "should name one shape: lathe, box, ball, tube or extrude");
    }
  };
  if (const Value list = data["pieces"]) {
    for (std::size_t i = 0; i < reading.ListSize(list); ++i) add(list[i]);
    // Beside "pieces", keys of a single piece would be dropped silently, so each one gets a
    // warning.
    data.Each([&](std::string_view key, const Value& value) {
      if (key == "pieces" || key == "type" || key == "inside") return;
      reading.Warn(value,
                   Concat("is for \"", key, "\", which does nothing beside \"pieces\": write it into each piece"));
    });
  } else {
    add(data);
  }
  SetData(Build(pieces));
}

}  // namespace engine
