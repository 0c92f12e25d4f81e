/*
 * Spaces the listed objects along x in equal steps, mirrored around zero, while their y and z stay
 * as they are.
 */
#include "ui/formatting/transform_horizontal_centering.h"

#include <cmath>

#include "engine/data/codecs.h"

namespace UI {

REFLECT(TransformHorizontalCentering, Component, _objects, _extremeValue, _offset, RebuildWithExtremeValue,
        RebuildWithOffset, FillObjectList)

void TransformHorizontalCentering::FillObjectList() {
  _objects.assign(Owner()->Children().begin(), Owner()->Children().end());
}

void TransformHorizontalCentering::RebuildWithExtremeValue() {
  if (_objects.empty()) FillObjectList();
  if (_objects.size() < 2) return;
  const float end = std::abs(_extremeValue);
  // Five objects with -8 get step 4: -8, -4, 0, 4, 8. A single one would divide by zero, hence the
  // return above.
  Spread(-end, end * 2 / static_cast<float>(_objects.size() - 1));
}

void TransformHorizontalCentering::RebuildWithOffset() {
  if (_objects.empty()) FillObjectList();
  // Four objects at offset 1 run from -1.5 to 1.5.
  if (!_objects.empty()) Spread(-_offset * static_cast<float>(_objects.size() - 1) / 2, _offset);
}

void TransformHorizontalCentering::Spread(float from, float step) {
  for (std::size_t i = 0; i < _objects.size(); ++i) {
    const engine::vec3 place = _objects[i]->Position();
    _objects[i]->SetPosition({from + step * static_cast<float>(i), place.y, place.z});
  }
}

}  // namespace UI
