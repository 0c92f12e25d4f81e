/*
 * Turns the points, free or hung on objects, into world places and rebuilds the curve when a place
 * differs from last time. This happens on asking, so there is no update step to call.
 */
#include "engine/splines/spline.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(SplinePoint, void, at, node)
REFLECT(Spline, Component, _points)

void Spline::Bind(int point, SceneObject* node) {
  _points.at(static_cast<std::size_t>(point)).node = node;
}

void Spline::Unbind(int index) {
  SplinePoint& point = _points.at(static_cast<std::size_t>(index));
  // Saved in the owner's space, because Line() reads it back through ToWorld().
  if (point.node) point.at = Owner()->ToLocal(point.node->Position());
  point.node = nullptr;
}

const SplineLine& Spline::Line() const {
  _newPlaces.clear();
  for (const SplinePoint& point : _points) {
    _newPlaces.push_back(point.node ? point.node->Position() : Owner()->ToWorld(point.at));
  }
  if (_newPlaces != _places) {
    std::swap(_places, _newPlaces);
    _line = SplineLine(_places);
    ++_version;
  }
  return _line;
}

}  // namespace engine
