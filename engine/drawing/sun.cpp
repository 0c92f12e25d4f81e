#include "engine/drawing/sun.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(Sun, Component, _color, _strength, _sky, _ground, _skyStrength, _shadowStrength, _shadowEdge, _shadowDistance)

Light Sun::CurrentLight() {
  const Sun* sun = _current.Get();
  if (!sun || !sun->IsRunning()) return {};
  return {sun->Owner()->Forward(), sun->_color,          sun->_strength,   sun->_sky,           sun->_ground,
          sun->_skyStrength,       sun->_shadowStrength, sun->_shadowEdge, sun->_shadowDistance};
}

}  // namespace engine
