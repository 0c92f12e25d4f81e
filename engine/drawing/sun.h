#pragma once

#include "engine/drawing/drawing.h"
#include "engine/objects/component.h"

namespace engine {

class Camera;

/// The scene's light: a warm sun that shines along its object's forward direction, and soft light from sky and ground.
/// A scene without one has a kitchen's usual light. One below a camera's object lights that camera's pictures alone, so
/// that they look the same in every scene. The shadows' edge and distance are those of the widest shot; closer shots
/// get finer ones by themselves.
class Sun final : public Component {
  REFLECTED(Sun)
 public:
  static Light LightOf(const Camera& camera);

 protected:
  void OnEnable() override;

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
