#include "engine/drawing/sun.h"

#include <algorithm>
#include <cmath>

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"

namespace engine {

REFLECT(Sun, Component, _color, _strength, _sky, _ground, _skyStrength, _shadowStrength, _shadowEdge, _shadowDistance)

void Sun::OnEnable() {
  if (!Owner()->GetInParents<Camera>()) _current = this;
}

Light Sun::LightOf(const Camera& camera) {
  const Sun* sun = camera.Owner()->GetInChildren<Sun>();
  if (!sun) sun = _current.Get();
  Light light;
  if (sun && sun->IsRunning())
    light = {sun->Owner()->Forward(), sun->_color,          sun->_strength,   sun->_sky,           sun->_ground,
             sun->_skyStrength,       sun->_shadowStrength, sun->_shadowEdge, sun->_shadowDistance};
  if (const std::optional<float> distance = camera.SubjectDistance()) {
    // Measured in the picture's height at the subject: 35 cm give an edge of 5 mm, under which a slice casts a shadow.
    const float height = 2 * *distance * std::tan(glm::radians(camera.FieldOfView()) / 2);
    light.shadowEdge = std::min(light.shadowEdge, height * 0.014f);
    light.shadowDistance = std::min(light.shadowDistance, *distance + height * 4);
  }
  return light;
}

}  // namespace engine
