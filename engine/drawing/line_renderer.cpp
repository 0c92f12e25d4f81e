/*
 * Turns a row of points into a flat ribbon of triangles, built anew for each view. Draw brings the
 * points to world space, drops repeats, closes the ring and measures the length along it. Each
 * point then gets two vertices, one on either side, and two triangles join each pair to the one
 * before.
 */
#include "engine/drawing/line_renderer.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(LineRenderer, Renderer, _points, _closed, _worldSpace, _startWidth, _endWidth, _startColor, _endColor)

LineRenderer::LineRenderer() {
  static Material material("Sprite");
  SetMaterial(&material);
}

Bounds LineRenderer::GetBounds() const {
  Bounds bounds;
  for (const vec3& point : _points) bounds.Include(_worldSpace ? point : Owner()->ToWorld(point));
  const vec3 margin(std::max(_startWidth, _endWidth) * 0.5f);
  return bounds.Empty() ? bounds : Bounds{bounds.min - margin, bounds.max + margin};
}

void LineRenderer::Draw(std::vector<DrawItem>& items, const View& view) {
  if (_points.size() < 2 || (_startColor.a <= 0 && _endColor.a <= 0)) return;
  std::vector<vec3> points;
  for (const vec3& point : _points) {
    const vec3 place = _worldSpace ? point : Owner()->ToWorld(point);
    // A step of no length has no direction to normalize, so a point on top of the last kept one is
    // left out.
    if (points.empty() || glm::distance(points.back(), place) > 1e-6f) points.push_back(place);
  }
  if (_closed && points.size() > 2 && glm::distance(points.back(), points.front()) > 1e-6f) {
    points.push_back(points.front());
  }
  const std::size_t count = points.size();
  // Points all in one place end here, so the total length that is divided by below is above zero.
  if (count < 2) return;

  std::vector<float> along{0};
  for (std::size_t i = 1; i < count; ++i) along.push_back(along.back() + glm::distance(points[i - 1], points[i]));
  _mesh.Change([&](MeshData& mesh) {
    mesh.Clear();
    for (std::size_t i = 0; i < count; ++i) {
      const bool joined = _closed && (i == 0 || i + 1 == count);
      const vec3 in = i > 0    ? points[i] - points[i - 1]
                      : joined ? points[i] - points[count - 2]
                               : points[1] - points[0];
      const vec3 out = i + 1 < count ? points[i + 1] - points[i] : joined ? points[1] - points[0] : in;
      const vec3 toEye = view.orthographic ? view.rotation * -kForward : view.position - points[i];
      // The sum of two unit directions is 2 long on a straight line, about 1.41 at a right angle
      // and 0 where the line doubles back; there the incoming direction has to do.
      const vec3 way = glm::normalize(in) + glm::normalize(out);
      vec3 side = glm::cross(glm::length(way) > 1e-3f ? way : in, toEye);
      side = glm::length(side) > 1e-9f ? glm::normalize(side) : kUp;
      // A mitre joint: in a corner the line stays as wide as before it, up to a sharp one.
      const float corner = std::max(glm::length(way) * 0.5f, 0.5f);
      const float fraction = along[i] / along.back();
      // At a right angle the corner is 0.71, so a half width of 0.05 reaches out 0.071; the floor
      // of 0.5 stops it at twice the half width.
      side *= glm::mix(_startWidth, _endWidth, fraction) * 0.5f / corner;
      const Color color = Mix(_startColor, _endColor, fraction);
      for (const float edge : {-1.0f, 1.0f}) {
        mesh.positions.push_back(points[i] + side * edge);
        mesh.uvs.push_back({fraction, edge * 0.5f + 0.5f});
        mesh.colors.push_back(color);
      }
      if (i == 0) continue;
      const std::uint32_t d = std::uint32_t(2 * i + 1);
      mesh.AddTriangle(d - 3, d - 2, d - 1);
      mesh.AddTriangle(d - 1, d - 2, d);
    }
  });
  DrawItem item = MakeItem(_mesh);
  // The vertices are in world space already; the object's matrix would move them again.
  item.world = mat4(1);
  items.push_back(item);
}

}  // namespace engine
