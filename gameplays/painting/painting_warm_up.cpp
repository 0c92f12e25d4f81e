/*
 * Draws a brush and a coat once into throwaway textures as soon as the scene has loaded. The
 * drawing follows the order of real painting, brush into mask and then coat through mask, and the
 * camera's object is on only meanwhile. Without a window it does nothing.
 */
#include "gameplays/painting/painting_warm_up.h"

#include "engine/data/codecs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/quality.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scenes.h"
#include "engine/platform/window.h"
#include "gameplays/coloring/painting_shape_controller.h"

namespace Gameplays::Painting {

REFLECT(PaintingWarmUp, Component, _camera, _brush, _coat)

void PaintingWarmUp::OnCreate() {
  engine::Scenes::Current().OnLoaded += {this, [this](const std::string&) { Paint(); }};
}

void PaintingWarmUp::Paint() {
  if (!engine::Window::Current()) return;
  // A software driver compiles anew for each kind of texture and target, so these are like the real ones.
  engine::RenderTexture mask(_coat->GetSprite()->GetTexture()->Size());
  engine::RenderTexture screen(engine::ivec2(16), engine::Quality::Current().multisampling);
  mask.MarkReadBack();
  _coat->Values().SetTexture(Coloring::PaintingShapeController::MaskTexturePropertyID, &mask);
  const auto draw = [this](engine::SpriteRenderer& sprite, engine::RenderTexture& target) {
    sprite.Owner()->SetActive(true);
    _camera->SetTarget(&target);
    _camera->Render();
    sprite.Owner()->SetActive(false);
  };
  _camera->Owner()->SetActive(true);
  // The brush goes first, because the coat is then drawn with the mask that the brush has just
  // been drawn into.
  draw(*_brush, mask);
  draw(*_coat, screen);
  _camera->Owner()->SetActive(false);
}

}  // namespace Gameplays::Painting
