/*
 * Builds the triangle meshes of a lathe, a box, a ball, a tube and an extruded outline. Each
 * builder lays vertices down in rows, with normals and picture coordinates, and joins neighbouring
 * rows into faces; only the flat sides of an extrusion are triangulated as polygons. Where a
 * normal has to break, the vertices are doubled rather than shared. Lumps, waves and squareness
 * are laid over the finished grid afterwards, by moving its points and working out the normals
 * again.
 */
#include "engine/drawing/shapes/shapes.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>
#include <glm/gtc/noise.hpp>

#include "engine/core/hermite.h"
#include "engine/drawing/shapes/polygon.h"

namespace engine {
namespace {

constexpr float kTurn = glm::two_pi<float>();

/// Moves every point by `to` and turns the normals along with the skin.
template <class F>
void Bend(MeshData& mesh, const F& to) {
  // The skin is probed a thousandth of the mesh's diagonal away from each point, so the result
  // doesn't depend on the scale of the mesh.
  const float step = std::max(glm::length(mesh.GetBounds().Size()) * 1e-3f, 1e-6f);
  for (std::size_t i = 0; i < mesh.positions.size(); ++i) {
    const vec3 at = mesh.positions[i];
    const vec3 normal = mesh.normals[i];
    // Any axis will do that isn't nearly parallel to the normal, since their cross product would
    // vanish.
    const vec3 side = glm::normalize(glm::cross(normal, std::abs(normal.y) < 0.9f ? kUp : kRight));
    const vec3 other = glm::cross(normal, side);
    const vec3 moved = to(at);
    // Two tangents of the moved skin, crossed. `side` x `other` is the old normal, so a `to` that
    // changes nothing leaves it as it was. As `to` sees only the position, doubled vertices at a
    // seam move together and no gap opens.
    const vec3 bent = glm::cross(to(at + side * step) - moved, to(at + other * step) - moved);
    mesh.positions[i] = moved;
    const float length = glm::length(bent);
    // Where the skin collapses to a line or a point, the old normal stays.
    if (length > 0) mesh.normals[i] = bent / length;
  }
}

void AddLumps(MeshData& mesh, float height, float size) {
  if (height == 0 || size <= 0) return;
  Bend(mesh, [&](const vec3& p) {
    // `size` stretches the noise and `height` scales it. The shifted samples give x and z, and y,
    // values that are not tied to each other.
    const vec3 q = p / size;
    return p + height * vec3(glm::simplex(q), glm::simplex(q + vec3(31.7f, 0, 0)), glm::simplex(q + vec3(0, 57.3f, 0)));
  });
}

/// Joins the rows of a grid of vertices that were added one row after the other.
void JoinRows(MeshData& mesh, int rows, int columns, std::uint32_t first = 0) {
  // The direction of the rows crossed with that of the columns must point out of the body, so
  // callers choose their column order for it. With 3 columns, the cell at row 0, column 1 has the
  // corners 1, 2, 4, 5 and becomes (1, 4, 2) and (2, 4, 5).
  for (int row = 0; row + 1 < rows; ++row) {
    for (int column = 0; column + 1 < columns; ++column) {
      const std::uint32_t a = first + std::uint32_t(row * columns + column), b = a + 1;
      const std::uint32_t c = a + std::uint32_t(columns), d = c + 1;
      mesh.AddTriangle(a, c, b);
      mesh.AddTriangle(b, c, d);
    }
  }
}

struct ProfilePoint {
  vec2 at;
  vec2 along;
  Color color;
  float fraction;  // from the bottom of the profile to its top, 0 to 1
};

/// How many faces a segment of the profile needs: bends get all, straight ones one, unless the skin is shaped later on.
int StepsFor(const LatheShape& shape, const Hermite<vec2>& segment) {
  if (!shape.smooth) return 1;
  // Waves and lumps need points to move even where the profile is straight.
  if (shape.waves.height != 0 || shape.lumps != 0) return std::max(shape.steps, 1);
  float bend = 0;
  vec2 last = glm::normalize(segment.At(0.01f) - segment.from);
  for (const float fraction : {0.25f, 0.5f, 0.75f, 1.0f}) {
    const vec2 way = glm::normalize(segment.At(fraction) - segment.At(fraction - 0.01f));
    // Rounding can take the dot product just past 1, where acos gives no number.
    bend += std::acos(glm::clamp(glm::dot(last, way), -1.0f, 1.0f));
    last = way;
  }
  // A bend of 60 degrees gets the full `steps`: with 4 of them, 25 degrees give 1.67, rounded up
  // to 2. A sharper bend gets no more than `steps`.
  return glm::clamp(int(std::ceil(bend / glm::radians(60.0f) * float(shape.steps))), 1, std::max(shape.steps, 1));
}

/// The profile cut at its sharp edges into smooth stretches of points.
std::vector<std::vector<ProfilePoint>> Stretches(const LatheShape& shape) {
  const std::vector<vec2>& p = shape.profile;
  const auto color = [&](std::size_t i) { return i < shape.colors.size() ? shape.colors[i] : Color{}; };
  std::vector<std::vector<ProfilePoint>> stretches;
  std::size_t from = 0;
  while (from + 1 < p.size()) {
    // A stretch runs up to a point that is written twice, which marks a sharp edge: A, B, B, C
    // gives A-B and B-C. Without `smooth`, each segment is a stretch of its own.
    std::size_t to = from + 1;
    if (shape.smooth) {
      while (to + 1 < p.size() && p[to] != p[to + 1]) ++to;
    }
    // The step between the two equal points has no length and no direction, so it is passed over.
    if (p[from] == p[from + 1]) {
      ++from;
      continue;
    }
    // Beyond the axis the profile goes on as in a mirror, so that tops and bottoms are round and not pointed.
    const auto before = [&] {
      // From (0, 0) to (0.5, 0.1) the point before is (-0.5, 0.1), which makes the curve leave the
      // axis level.
      if (p[from].x == 0 && shape.smooth) return vec2(-p[from + 1].x, p[from + 1].y);
      return p[from] * 2.0f - p[from + 1];
    }();
    const auto after = [&] {
      if (p[to].x == 0 && shape.smooth) return vec2(-p[to - 1].x, p[to - 1].y);
      return p[to] * 2.0f - p[to - 1];
    }();
    std::vector<ProfilePoint> stretch;
    for (std::size_t i = from; i < to; ++i) {
      // Neighbours are taken only from within the stretch, so the curve doesn't bend towards what
      // lies beyond a sharp edge.
      const vec2 a = i == from ? before : p[i - 1], d = i + 1 == to ? after : p[i + 2];
      const Hermite<vec2> segment = CatmullRom(a, p[i], p[i + 1], d);
      const int steps = StepsFor(shape, segment);
      for (int step = 0; step <= steps; ++step) {
        // The end of a segment is the start of the next; only the last one of a stretch adds it.
        if (step == steps && i + 1 < to) break;
        const float t = float(step) / float(steps);
        ProfilePoint point{segment.At(t), segment.At(t + 0.01f) - segment.At(t - 0.01f), Mix(color(i), color(i + 1), t),
                           0};
        // The curve can swing past the axis between two points, and a negative radius would turn
        // the skin inside out.
        point.at.x = std::max(point.at.x, 0.0f);
        // Counted in profile points, not in length: halfway through the second segment of three
        // points is 0.75.
        point.fraction = (float(i) + t) / float(p.size() - 1);
        stretch.push_back(point);
      }
    }
    stretches.push_back(std::move(stretch));
    from = to;
  }
  return stretches;
}

/// The middle lines of the faces along a round edge: denser than even steps would be where the edge bends.
std::vector<float> EdgeLines(float half, float round, int steps) {
  if (round <= 0) return {-half, half};
  std::vector<float> lines;
  for (int i = 0; i <= steps; ++i) {
    // The box pulls these lines onto an arc, and the tangent makes them land at even angles. With
    // half 1, round 0.2 and 2 steps they are -1, -0.883 and -0.8, for 45, 22.5 and 0 degrees; the
    // neighbouring face covers the other 45.
    lines.push_back(-half + round - round * std::tan(glm::quarter_pi<float>() * float(steps - i) / float(steps)));
  }
  const std::size_t count = lines.size();
  for (std::size_t i = count; i-- > 0;) lines.push_back(-lines[i]);
  return lines;
}

}  // namespace

// An open line ends with its last point; a closed one doesn't repeat its first. Four points with 3
// steps give 10 points open and 12 closed.
std::vector<vec3> SmoothLine(const std::vector<vec3>& points, int steps, bool closed) {
  const int count = int(points.size());
  if (count < 2) return points;
  const auto around = [&](int i) { return points[std::size_t((i + count) % count)]; };
  std::vector<vec3> line;
  for (int i = 0; i < (closed ? count : count - 1); ++i) {
    const Hermite<vec3> segment = closed ? CatmullRom(around(i - 1), around(i), around(i + 1), around(i + 2))
                                         : CatmullRom(points, std::size_t(i));
    for (int step = 0; step < steps; ++step) line.push_back(segment.At(float(step) / float(steps)));
  }
  if (!closed) line.push_back(points.back());
  return line;
}

MeshData Build(const LatheShape& shape) {
  MeshData mesh;
  const int around = std::max(shape.around, 3);
  float rim = 0;
  for (const std::vector<ProfilePoint>& stretch : Stretches(shape)) {
    // Each stretch has its own vertices, so a sharp edge has two normals at the same place.
    const std::uint32_t first = std::uint32_t(mesh.positions.size());
    for (const ProfilePoint& point : stretch) {
      rim = std::max(rim, point.at.x);
      // The profile's direction turned clockwise: going straight up, (0, 1), it gives (1, 0), away
      // from the axis. The tiny addition keeps a direction of zero from dividing by zero.
      const vec2 out = glm::normalize(vec2(point.along.y, -point.along.x) + vec2(1e-9f, 0));
      for (int i = 0; i <= around; ++i) {
        // The last column repeats the first one's angle exactly, but with u = 1, so the picture
        // closes without a gap.
        const float angle = kTurn * float(i % around) / float(around);
        const vec3 side(std::cos(angle), 0, std::sin(angle));
        mesh.positions.push_back(side * point.at.x + kUp * point.at.y);
        mesh.normals.push_back(side * out.x + kUp * out.y);
        mesh.uvs.push_back({float(i) / float(around), point.fraction});
        if (!shape.colors.empty()) mesh.colors.push_back(point.color);
      }
    }
    JoinRows(mesh, int(stretch.size()), around + 1, first);
  }
  if (shape.squareness > 0) {
    // The power goes from about 2, a circle, to about 9.95, nearly a square. At full squareness,
    // points on the x and z axes stay put and those on the diagonal move out by about 1.32.
    const float power = 2 / (1.001f - std::min(shape.squareness, 1.0f) * 0.8f);
    Bend(mesh, [&](const vec3& p) {
      const float radius = std::hypot(p.x, p.z);
      if (radius == 0) return p;
      const float x = std::abs(p.x) / radius, z = std::abs(p.z) / radius;
      const float grown = 1 / std::pow(std::pow(x, power) + std::pow(z, power), 1 / power);
      return vec3(p.x * grown, p.y, p.z * grown);
    });
  }
  // Squareness comes first, so the waves measure the radius of the squared shape. `rim` is still
  // that of the round one, which is why the share below may pass 1.
  if (shape.waves.height != 0 && rim > 0) {
    const Waves& waves = shape.waves;
    Bend(mesh, [&](const vec3& p) {
      const float radius = std::hypot(p.x, p.z) / rim;
      // 0 up to `start`, 1 at the rim: with a start of 0.4, a radius of 0.7 gives 0.5, and the
      // height, which takes the square, a quarter.
      const float share = glm::clamp((radius - waves.start) / std::max(1 - waves.start, 1e-3f), 0.0f, 1.5f);
      const float angle = std::atan2(p.z, p.x);
      // Two uneven waves over each other, as a leaf has: whole numbers of them, so that the rim closes.
      const float count = std::round(waves.count);
      const float wave = 0.75f * std::sin(count * angle + 0.8f * std::sin(2 * angle + 1)) +
                         0.3f * std::sin((2 * count - 1) * angle + 2.1f);
      // The rim also goes in and out a little, by 5 percent where the share is 1.
      const float pull = 1 + 0.05f * share * std::cos(count * angle + 0.6f);
      return vec3(p.x * pull, p.y + waves.height * share * share * wave, p.z * pull);
    });
  }
  AddLumps(mesh, shape.lumps, shape.lumpSize);
  return mesh;
}

MeshData Build(const BoxShape& shape) {
  MeshData mesh;
  const vec3 half = shape.size * 0.5f;
  // More than half of the shortest side would turn the inner box, which the corners are rounded
  // about, inside out.
  const float round = glm::clamp(shape.round, 0.0f, std::min({half.x, half.y, half.z}));
  const int steps = round > 0 ? std::max(shape.steps, 1) : 1;
  for (int face = 0; face < 6; ++face) {
    // Faces 0 and 1 look along x, 2 and 3 along y, 4 and 5 along z, the even ones in the positive
    // direction.
    const int out = face / 2, across = (out + 1) % 3, up = (out + 2) % 3;
    const float sign = face % 2 ? -1.0f : 1.0f;
    const std::vector<float> columns = EdgeLines(half[across], round, steps), rows = EdgeLines(half[up], round, steps);
    const std::uint32_t first = std::uint32_t(mesh.positions.size());
    for (const float row : rows) {
      for (const float column : columns) {
        vec3 at;
        at[out] = sign * half[out];
        // Turned with the sign, so that the triangles of both opposite faces look outwards.
        at[across] = -column * sign;
        at[up] = row;
        // The nearest point of the box shrunk by `round`; the skin lies `round` away from it. With
        // half 1 and round 0.2, (1, 0.883, 0) has its core at (0.8, 0.8, 0) and ends up at about
        // (0.985, 0.877, 0).
        const vec3 core = glm::clamp(at, -half + round, half - round);
        vec3 normal = at - core;
        // Without rounding the point is its own core, and the face's direction serves as normal.
        if (glm::length(normal) < 1e-9f) normal = vec3(0), normal[out] = sign;
        normal = glm::normalize(normal);
        mesh.positions.push_back(core + normal * round);
        mesh.normals.push_back(normal);
        // The picture stands upright on every side, and lies with its top away from the viewer on the lid.
        const vec3 place = at / glm::max(shape.size, vec3(1e-6f)) + 0.5f;
        // Opposite faces run through u in opposite directions, or one of them would show the
        // picture mirrored.
        const float mirrored = out == 2 ? -sign : sign;
        const float u = out == 0 ? place.z : place.x;
        mesh.uvs.push_back({mirrored > 0 ? u : 1 - u, out == 1 ? place.z : place.y});
      }
    }
    JoinRows(mesh, int(rows.size()), int(columns.size()), first);
  }
  AddLumps(mesh, shape.lumps, shape.lumpSize);
  return mesh;
}

MeshData Build(const BallShape& shape) {
  MeshData mesh;
  // Half as many rows as columns makes the angles equal both ways: 12 around and 6 rows are 30
  // degrees each.
  const int around = std::max(shape.around, 3), rows = std::max(around / 2, 2);
  const vec3 radius = shape.size * 0.5f;
  for (int row = 0; row <= rows; ++row) {
    const float up = glm::pi<float>() * (float(row) / float(rows) - 0.5f);
    // At the poles the cosine may come out just below zero.
    const float level = std::max(std::cos(up), 0.0f);
    for (int i = 0; i <= around; ++i) {
      const float angle = kTurn * float(i % around) / float(around);
      const vec3 out(level * std::cos(angle), std::sin(up), level * std::sin(angle));
      mesh.positions.push_back(out * radius);
      // A stretched ball's normal is divided by the radius, not multiplied: it leans towards the
      // short axis. The lower limit allows for a size of zero.
      mesh.normals.push_back(glm::normalize(out / glm::max(radius, vec3(1e-6f))));
      mesh.uvs.push_back({float(i) / float(around), float(row) / float(rows)});
    }
  }
  JoinRows(mesh, rows + 1, around + 1);
  AddLumps(mesh, shape.lumps, shape.lumpSize);
  return mesh;
}

MeshData Build(const TubeShape& shape) {
  MeshData mesh;
  if (shape.points.size() < 2 || shape.radii.empty()) return mesh;
  const int steps = std::max(shape.steps, 1), around = std::max(shape.around, 3);
  std::vector<vec3> line = SmoothLine(shape.points, steps, shape.closed);
  std::vector<float> radii;
  for (std::size_t i = 0; i < line.size(); ++i) {
    // The place counted in the points as given: with 4 steps, line point 6 is at 1.5, halfway
    // between radii 1 and 2. If there are fewer radii than points, an open tube keeps the last one
    // to its end.
    const float place = float(i) / float(steps);
    const std::size_t count = shape.radii.size();
    const std::size_t from = std::min(std::size_t(place), count - 1);
    const std::size_t to = shape.closed ? (from + 1) % count : std::min(from + 1, count - 1);
    radii.push_back(glm::mix(shape.radii[from], shape.radii[to], glm::smoothstep(0.0f, 1.0f, place - float(from))));
  }
  // The first ring is added again at the end, for a seam with its own picture coordinate.
  if (shape.closed) line.push_back(line.front()), radii.push_back(radii.front());

  const std::size_t count = line.size();
  std::vector<vec3> along(count);
  for (std::size_t i = 0; i < count; ++i) {
    // In a closed tube the last point equals the first, so the neighbours beyond the ends are the
    // second to last and the second.
    const vec3 before = i > 0 ? line[i - 1] : shape.closed ? line[count - 2] : line[i];
    const vec3 after = i + 1 < count ? line[i + 1] : shape.closed ? line[1] : line[i];
    along[i] = glm::normalize(after - before + vec3(0, 1e-12f, 0));
  }
  // Parallel transport carries the cross-section along; a ring takes back what twist is left over at its end.
  vec3 side = glm::normalize(glm::cross(std::abs(along[0].y) < 0.9f ? kUp : kForward, along[0]));
  std::vector<vec3> sides;
  for (std::size_t i = 0; i < count; ++i) {
    // Takes the part along the new direction out of the previous side, which turns the
    // cross-section no more than the line itself does.
    side = glm::normalize(side - along[i] * glm::dot(side, along[i]));
    sides.push_back(side);
  }
  const float twist = !shape.closed ? 0
                                    : std::atan2(glm::dot(glm::cross(sides.front(), sides.back()), along[0]),
                                                 glm::dot(sides.back(), sides.front()));

  int rows = 0;
  // `shift` moves the ring along the line, `share` scales its radius, and `slope` tilts the
  // normals forwards. Rings must be added from one end to the other, as each is joined to the one
  // before.
  const auto addRing = [&](std::size_t i, float shift, float share, float slope) {
    const vec3 up = glm::cross(sides[i], along[i]);
    for (int j = 0; j <= around; ++j) {
      // The leftover twist is spread evenly, so the last ring of a closed tube meets the first
      // corner to corner.
      const float angle = kTurn * float(j % around) / float(around) + twist * float(i) / float(count - 1);
      const vec2 out(std::cos(angle), std::sin(angle));
      const vec2 flat = out * shape.flatness;
      const vec3 spoke = sides[i] * flat.x + up * flat.y;
      mesh.positions.push_back(line[i] + along[i] * shift + spoke * radii[i] * share);
      const vec2 turned = glm::normalize(out / glm::max(shape.flatness, vec2(1e-3f)));
      mesh.normals.push_back(
          glm::normalize((sides[i] * turned.x + up * turned.y) * std::cos(slope) + along[i] * std::sin(slope)));
      mesh.uvs.push_back({float(j) / float(around), float(i) / float(count - 1)});
    }
    ++rows;
  };
  constexpr int kCap = 5;
  // The caps are as deep as the flatter half-width, so a ribbon doesn't get long noses.
  const float flat = std::min(shape.flatness.x, shape.flatness.y);
  if (!shape.closed) {
    for (int step = 0; step < kCap; ++step) {
      // From the tip at 90 degrees down to 18; the tube's own first ring stands for 0.
      const float angle = glm::half_pi<float>() * float(kCap - step) / float(kCap);
      addRing(0, -std::sin(angle) * radii[0] * flat, std::cos(angle), -angle);
    }
  }
  for (std::size_t i = 0; i < count; ++i) {
    const std::size_t before = i > 0 ? i - 1 : i, after = std::min(i + 1, count - 1);
    // Where the tube widens the normals lean back: a radius that grows by 0.1 over a distance of
    // 0.1 tilts them by 45 degrees.
    addRing(i, 0, 1, -std::atan2(radii[after] - radii[before], glm::distance(line[after], line[before]) + 1e-9f));
  }
  if (!shape.closed) {
    for (int step = 1; step <= kCap; ++step) {
      const float angle = glm::half_pi<float>() * float(step) / float(kCap);
      addRing(count - 1, std::sin(angle) * radii.back() * flat, std::cos(angle), angle);
    }
  }
  JoinRows(mesh, rows, around + 1);
  return mesh;
}

MeshData Build(const ExtrudeShape& shape) {
  MeshData mesh;
  std::vector<vec2> outline = shape.outline;
  const int steps = std::max(shape.steps, 1);
  if (shape.smooth) {
    std::vector<vec3> points;
    for (const vec2& p : outline) points.push_back(vec3(p, 0));
    outline.clear();
    for (const vec3& p : SmoothLine(points, steps + 2, true)) outline.push_back(vec2(p));
  }
  const std::size_t count = outline.size();
  if (count < 3) return mesh;
  const float area = SignedArea(outline);
  // `edgeOut`, `inset` and `Triangulate` all count on a counterclockwise outline.
  if (area < 0) std::reverse(outline.begin(), outline.end());

  const auto edgeOut = [&](std::size_t i) {
    const vec2 edge = outline[(i + 1) % count] - outline[i];
    return glm::normalize(vec2(edge.y, -edge.x) + vec2(1e-12f, 0));
  };
  const float half = shape.depth * 0.5f, round = glm::clamp(shape.round, 0.0f, half);
  const auto inset = [&](std::size_t i, float by) {
    const vec2 a = edgeOut((i + count - 1) % count), b = edgeOut(i);
    // Moves the corner so that both its edges go in by `by`: at a right angle that is `by` along
    // each axis. The lower limit keeps the corner of a thin spike from shooting far off.
    return outline[i] - (a + b) * (by / std::max(1 + glm::dot(a, b), 0.35f));
  };
  Bounds bounds;
  for (const vec2& p : outline) bounds.Include(vec3(p, 0));
  const vec2 size = glm::max(vec2(bounds.Size()), vec2(1e-6f));
  const auto add = [&](const vec2& at, float z, const vec3& normal) {
    mesh.positions.push_back(vec3(at, z));
    mesh.normals.push_back(normal);
    mesh.uvs.push_back((at - vec2(bounds.min)) / size);
  };

  // The rim, edge by edge: corners sharper than 40 degrees stay sharp, others are shaded as one curve.
  const int rings = round > 0 ? steps : 0;
  for (std::size_t i = 0; i < count; ++i) {
    const std::uint32_t first = std::uint32_t(mesh.positions.size());
    const std::size_t next = (i + 1) % count;
    const auto outAt = [&](const vec2& neighbour) {
      return glm::dot(neighbour, edgeOut(i)) > 0.766f ? glm::normalize(neighbour + edgeOut(i)) : edgeOut(i);
    };
    // The normals at the edge's two ends: the first at corner `i`, the second at the next.
    const vec2 outs[2] = {outAt(edgeOut((i + count - 1) % count)), outAt(edgeOut(next))};
    for (int side = 0; side < 2; ++side) {
      for (int ring = 0; ring <= rings; ++ring) {
        // The rows go from the back face to the front one: angles 90 to 0 on the back, then 0 to
        // 90. With 2 rings that makes 6 rows.
        const float turn = side == 0 ? float(rings - ring) : float(ring);
        const float angle = rings ? glm::half_pi<float>() * turn / float(rings) : 0;
        const float z = (half - round + round * std::sin(angle)) * (side == 0 ? -1.0f : 1.0f);
        // The far end comes first, which makes the faces look outwards.
        for (const int end : {1, 0}) {
          const vec3 normal(outs[end] * std::cos(angle), std::sin(angle) * (side == 0 ? -1.0f : 1.0f));
          add(inset(end ? next : i, round * (1 - std::cos(angle))), z, normal);
        }
      }
    }
    JoinRows(mesh, 2 * (rings + 1), 2, first);
  }
  std::vector<vec2> flat;
  // The same inset as the rim has at 90 degrees, so the flat faces meet it corner to corner.
  for (std::size_t i = 0; i < count; ++i) flat.push_back(inset(i, round));
  const std::vector<std::uint32_t> triangles = Triangulate(flat);
  for (const float side : {-1.0f, 1.0f}) {
    const std::uint32_t first = std::uint32_t(mesh.positions.size());
    for (const vec2& p : flat) add(p, half * side, vec3(0, 0, side));
    for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
      const std::uint32_t a = first + triangles[i], b = first + triangles[i + 1], c = first + triangles[i + 2];
      // The triangles run counterclockwise as seen from the front; the back needs them the other
      // way round.
      side > 0 ? mesh.AddTriangle(a, b, c) : mesh.AddTriangle(a, c, b);
    }
  }
  return mesh;
}

}  // namespace engine
