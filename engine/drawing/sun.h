#pragma once

#include "engine/drawing/drawing.h"
#include "engine/objects/component.h"

namespace engine {

/// The scene's light: a warm sun that shines along its object's forward direction, and soft light from sky and ground.
/// A scene without one has a kitchen's usual light.
class Sun final : public Component {
  REFLECTED(Sun)
 public:
  static Light CurrentLight();

 protected:
  void OnEnable() override { _current = this; }

 private:
  Color _color = Light().sun;
  float _strength = Light().sunStrength;
  Color _sky = Light().sky;
  Color _ground = Light().ground;
  float _skyStrength = Light().skyStrength;
  float _shadowStrength = Light().shadowStrength;
  float _shadowEdge = Light().shadowEdge;
  float _shadowDistance = Light().shadowDistance;

  inline static Ref<Sun> _current;
};

}  // namespace engine
