/*
 * Keeps a list of the places an object has passed, newest first, and draws a ribbon through them
 * that faces the view. Each late update ages the points, adds or moves the newest one and draws in
 * the old end. Drawing then builds the mesh anew for each view from those points, with width and
 * color read by the share of the ribbon's length that has passed.
 */
#include "engine/effects/trail.h"

#include <cmath>
#include <glm/gtc/constants.hpp>

#include "engine/core/time.h"
#include "engine/data/codecs.h"
#include "engine/effects/flat_picture.h"

namespace engine {

REFLECT(Trail, Renderer, _time, _width, _widthMultiplier, _widthOverLength, _colors, _picture, Clear)

Trail::Trail() : _widthOverLength({{0, 1}, {1, 0.1f}}) {}

// Without this, switching the object on again elsewhere would draw a ribbon between the two
// places.
void Trail::OnDisable() {
  Renderer::OnDisable();
  Clear();
}

void Trail::OnLateUpdate() {
  for (Point& point : _points) point.age += Time::Delta();
  const vec3 here = Owner()->Position();
  // The newest point runs along with the object until it has come far enough from the one before.
  const float step = 0.2f * _width * _widthMultiplier;
  // At a width of 0.03 m a new point is set after 0.006 m, so an object that stands still doesn't
  // fill the list.
  if (_points.size() > 1 && glm::distance(_points[0].place, _points[1].place) < step) {
    _points.front() = {here, 0};
  } else {
    _points.push_front({here, 0});
  }
  // The last point has its place between two, so that the end draws in smoothly.
  while (_points.size() > 1 && _points[_points.size() - 2].age >= _time) _points.pop_back();
  // The loop has left just one point that is too old. With _time 0.4 and ages of 0.45 and 0.35 it
  // moves halfway to its neighbour and gets age 0.4. The neighbour is younger than _time, so the
  // divisor stays above 0.
  if (_points.size() > 1 && _points.back().age > _time) {
    Point& last = _points.back();
    const Point& before = _points[_points.size() - 2];
    last.place = glm::mix(last.place, before.place, (last.age - _time) / (last.age - before.age));
    last.age = _time;
  }
}

Bounds Trail::GetBounds() const {
  Bounds bounds;
  for (const Point& point : _points) bounds.Include(point.place);
  return bounds;
}

void Trail::Draw(std::vector<DrawItem>& items, const View& view) {
  if (_points.size() < 2 || _widthMultiplier <= 0) return;
  _shape.Change([&](MeshData& data) { Build(data, view); });
  // Build leaves the mesh empty when all points lie in practically one place.
  if (_shape.Data().indices.empty()) return;
  items.push_back(AsFlatPicture(MakeItem(_shape), MaterialCount() > 0, _picture.Get()));
}

void Trail::Build(MeshData& data, const View& view) const {
  data.Clear();
  float length = 0;
  for (std::size_t i = 1; i < _points.size(); ++i) length += glm::distance(_points[i - 1].place, _points[i].place);
  if (length < 1e-5f) return;

  const auto add = [&](const vec3& place, const vec3& ahead, float half, float fraction) {
    const vec3 toEye = view.orthographic ? view.rotation * -kForward : view.position - place;
    // Square to both the flight and the line to the eye, so the ribbon shows its broad side. Where
    // it runs straight at the eye there is no such direction, and the section shrinks to a point.
    const vec3 across = glm::cross(ahead, toEye);
    const float size = glm::length(across);
    const vec3 side = size > 1e-7f ? across * (half / size) : vec3(0);
    const Color color = _colors(fraction);
    const auto first = static_cast<std::uint32_t>(data.positions.size());
    data.positions.insert(data.positions.end(), {place - side, place + side});
    data.uvs.insert(data.uvs.end(), {vec2(fraction, 0), vec2(fraction, 1)});
    data.colors.insert(data.colors.end(), {color, color});
    // The first pair of corners has nothing to join; each later pair makes two triangles with the
    // pair before.
    if (first == 0) return;
    data.AddTriangle(first - 2, first - 1, first + 1);
    data.AddTriangle(first - 2, first + 1, first);
  };

  const float widest = _width * _widthMultiplier * 0.5f;
  float passed = 0;
  for (std::size_t i = 0; i < _points.size(); ++i) {
    const vec3 place = _points[i].place;
    // The direction comes from both neighbours, which smooths bends; at either end the point
    // itself stands in for the missing one.
    const vec3 newer = _points[i > 0 ? i - 1 : 0].place, older = _points[std::min(i + 1, _points.size() - 1)].place;
    const vec3 way = newer - older;
    const float distance = glm::length(way);
    if (distance < 1e-6f) continue;
    const vec3 ahead = way / distance;
    if (data.positions.empty()) {  // a round tip
      const float half = widest * _widthOverLength(0);
      for (int step = 5; step > 0; --step) {
        const float angle = glm::half_pi<float>() * static_cast<float>(step) / 5;
        // Five sections run from a point half a width ahead of the object back to nearly full
        // width: at 90 degrees the width is 0, at 18 degrees 0.95 of the whole.
        add(place + ahead * half * std::sin(angle), ahead, half * std::cos(angle), 0);
      }
    }
    if (i > 0) passed += glm::distance(place, newer);
    add(place, ahead, widest * _widthOverLength(passed / length), passed / length);
  }
}

}  // namespace engine
