#include "engine/drawing/sun.h"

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
  if (!sun || !sun->IsRunning()) return {};
  return {sun->Owner()->Forward(), sun->_color,          sun->_strength,   sun->_sky,           sun->_ground,
          sun->_skyStrength,       sun->_shadowStrength, sun->_shadowEdge, sun->_shadowDistance};
}

}  // namespace engine
