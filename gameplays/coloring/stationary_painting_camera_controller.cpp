/*
 * Lays an orthographic camera over one sprite and lets it draw into a mask kept for that sprite.
 * Init must come before PrepeareForNewColoring, because the size and scale it stores decide how
 * large a new mask becomes. After a picture for which a read was requested, OnRendered has the
 * shape count its pixels at once and raises OnEndInput later, on the main thread.
 */
#include "gameplays/coloring/stationary_painting_camera_controller.h"

#include <glm/gtc/matrix_transform.hpp>

#include "app/scenes/scene_cameras.h"
#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/platform/main_thread.h"
#include "gameplays/coloring/painting_shape_controller.h"

namespace Gameplays::Coloring {

REFLECT(StationaryPaintingCameraController, Component, SceneCameras, _paintingCamera, _brush, _backgroundColor)

engine::ivec2 ScaledSize(engine::ivec2 size, float factor) {
  // The lower bound of 1 keeps a tiny size from giving a texture without pixels. For example, 5 by
  // 7 at 0.5 is 2.5 by 3.5 and becomes 2 by 4.
  return glm::max(engine::ivec2(glm::roundEven(engine::vec2(size) * factor)), 1);
}

void StationaryPaintingCameraController::Init(PaintingShapeController* shape, engine::ivec2 size, float scaleCoef) {
  _paintingShapeController = shape;
  _size = size;
  _scaleCoef = scaleCoef;
  // What the last shape's finger left behind is no news about this one.
  _dragingState = _dragingActive = _isDraggingJustStopped = _readTexture = false;
}

void StationaryPaintingCameraController::PrepeareForNewColoring(engine::SpriteRenderer& sprite) {
  const engine::SceneObject& shape = *sprite.Owner();
  // Negative along an axis in which the sprite is mirrored: the mask is then mirrored with it.
  const engine::vec2 half = sprite.Size() * engine::vec2(shape.WorldScale()) / 2.0f;
  engine::Camera& camera = *_paintingCamera;
  camera.SetOrthographic(true);
  camera.SetProjection(glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, camera.NearPlane(), camera.FarPlane()));
  camera.Owner()->SetPosition({engine::vec2(shape.Position()), camera.Owner()->Position().z});
  camera.Owner()->SetRotation(shape.Rotation());
  camera.SetTarget(&MaskOf(sprite));
  camera.SetClear(engine::View::Clear::Nothing);
  SetState(true);
}

engine::RenderTexture& StationaryPaintingCameraController::MaskOf(engine::SpriteRenderer& sprite) {
  std::erase_if(_renderTexturesPool, [](const SpriteMask& mask) { return !mask.sprite; });
  for (const SpriteMask& mask : _renderTexturesPool) {
    // A known sprite gets its old mask at its old size, even when Init has since set another.
    if (mask.sprite == &sprite) return *mask.texture;
  }
  _renderTexturesPool.push_back({&sprite, std::make_unique<engine::RenderTexture>(ScaledSize(_size, _scaleCoef))});
  engine::RenderTexture& texture = *_renderTexturesPool.back().texture;
  texture.MarkReadBack();
  // The one time a mask is cleared here: the camera itself clears nothing, so the background must
  // be laid before the first stroke.
  texture.Clear(_backgroundColor);
  return texture;
}

void StationaryPaintingCameraController::SetBrushState(bool shown) {
  if (_brush) _brush->SetActive(shown);
}

void StationaryPaintingCameraController::SetBrushPos(const engine::vec2& position) {
  if (_brush) _brush->SetPosition({position, _brush->Position().z});
}

void StationaryPaintingCameraController::OnRendered(engine::Camera*) {
  if (!_readTexture || !_paintingShapeController) return;
  // Lowered first, so that a request made while PostRender runs survives until the next picture.
  _readTexture = false;
  _paintingShapeController->PostRender();
  // Not from inside the drawing: the listeners switch cameras off.
  engine::PostToMainThread([report = engine::Action<>{this, [this] {
                                                        // The flag is taken when the posted call runs and
                                                        // lowered before the listeners hear of it, so one
                                                        // stroke's end is not reported twice.
                                                        OnEndInput(std::exchange(_isDraggingJustStopped, false));
                                                      }}] { report(); });
}

}  // namespace Gameplays::Coloring
