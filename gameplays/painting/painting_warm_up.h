#pragma once

#include "engine/objects/component.h"

namespace engine {
class Camera;
class SpriteRenderer;
}  // namespace engine

namespace Gameplays::Painting {

/// Shader warm-up: paints once for nobody while the load screen is still up. A driver compiles a shader at its first
/// use, which would otherwise hold up the child's first stroke.
class PaintingWarmUp : public engine::Component {
  REFLECTED(PaintingWarmUp)
 protected:
  void OnCreate() override;

 private:
  void Paint();

  engine::Ref<engine::Camera> _camera;  // its object is switched off, and holds the brush and the coat
  engine::Ref<engine::SpriteRenderer> _brush, _coat;
};

}  // namespace Gameplays::Painting
