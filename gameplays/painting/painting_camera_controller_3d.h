#pragma once

#include "gameplays/coloring/painting_camera_controller.h"

namespace Gameplays::Painting {

/// Paints on something that lies flat in the kitchen. The brush doesn't jump to the finger but glides after it, as a
/// spoon through sauce does.
class PaintingCameraController3D : public Coloring::PaintingCameraController {
  REFLECTED(PaintingCameraController3D)
 public:
  static constexpr float BrushSpeed = 0.01f;  // metres a step
  static constexpr float kHeight = 0.5f;      // metres of the camera above the sprite

  void PrepeareForNewColoring(engine::SpriteRenderer& sprite) override;

 protected:
  engine::vec3 GetBrushPos(const engine::Ray& ray) const override;

 private:
  bool _newInput = true;  // keeps the brush inside the sprite

  engine::Ref<engine::SpriteRenderer> _currentPaintingSprite;
};

}  // namespace Gameplays::Painting
