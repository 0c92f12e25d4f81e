#pragma once

#include "engine/drawing/sprite_renderer.h"

namespace App {

/// The colours of a sprite made from a vector drawing. They reach the sprite at its start and through the fades; the
/// material that it shares with others stays as it is.
class VectorSpriteRendererColor : public engine::Component {
  REFLECTED(VectorSpriteRendererColor)
 public:
  engine::SpriteRenderer* SpriteRenderer() const { return Get<engine::SpriteRenderer>(); }

  engine::Color Color() const { return _color; }
  engine::Color Colour() const { return _color; }
  void SetColor(const engine::Color& color) { _color = color; }
  engine::Color TextureColor() const { return _textureColor; }
  void SetTextureColor(const engine::Color& color) { _textureColor = color; }
  float TextureColorTransition() const { return _textureColorTransition; }
  void SetTextureColorTransition(float part) { _textureColorTransition = part; }
  float GrayscaleFactor() const { return _grayscaleFactor; }
  void SetGrayscaleFactor(float amount) { _grayscaleFactor = amount; }

  /// Shows the stored values.
  void Apply();

 protected:
  void OnCreate() override { Apply(); }

 private:
  engine::Color _color;
  engine::Color _textureColor;
  float _textureColorTransition = 0;  // 0: the drawing's own colours
  float _grayscaleFactor = 0;
};

}  // namespace App
