/*
 * Places the painting camera above the sprite to be painted, and limits how far the brush moves
 * towards the point that a ray hits. A ray that misses the tagged figure leaves the brush where it
 * is.
 */
#include "gameplays/painting/painting_camera_controller_3d.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/physics.h"

namespace Gameplays::Painting {

REFLECT(PaintingCameraController3D, Coloring::PaintingCameraController, _newInput)

void PaintingCameraController3D::PrepeareForNewColoring(engine::SpriteRenderer& sprite) {
  PaintingCameraController::PrepeareForNewColoring(sprite);
  _currentPaintingSprite = &sprite;
  _paintingCamera->Owner()->SetPosition(sprite.Owner()->Position() + engine::kUp * kHeight);
}

engine::vec3 PaintingCameraController3D::GetBrushPos(const engine::Ray& ray) const {
  const engine::vec3 brush = _brush->Position();
  const engine::Hit hit = engine::Physics::Raycast(ray);
  if (!hit || hit.collider->Owner()->Tag() != FigureTag) return brush;
  const float way = glm::distance(brush, hit.point);
  // With the hit 0.04 metres away the factor is 0.01 / 0.04 = 0.25, so the brush moves 0.01. The
  // near case also keeps a distance of zero out of the division.
  const engine::vec3 target = way < BrushSpeed ? hit.point : glm::mix(brush, hit.point, BrushSpeed / way);
  if (!_newInput) return target;
  const engine::Bounds sprite = _currentPaintingSprite->GetBounds();
  return glm::clamp(target, sprite.min, sprite.max);
}

}  // namespace Gameplays::Painting
