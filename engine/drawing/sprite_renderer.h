#pragma once

#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"

namespace engine {

/// Shows a sprite.
class SpriteRenderer : public Renderer {
  REFLECTED(SpriteRenderer)
 public:
  SpriteRenderer();

  Ref<Sprite> GetSprite() const { return _sprite; }
  void SetSprite(Ref<Sprite> sprite);

  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color) { _color = color; }
  float Alpha() const { return _color.a; }
  void SetAlpha(float alpha) { _color.a = alpha; }

  void SetFlip(bool x, bool y) { _flipX = x, _flipY = y; }
  /// Metres, for a sprite with a border: it keeps its corners. 0: the sprite's own size.
  vec2 Size() const;
  void SetSize(const vec2& size);

  Bounds GetBounds() const override;
  void Draw(std::vector<DrawItem>& items, const View& view) override;

 private:
  Ref<Sprite> _sprite;
  Color _color;
  vec2 _size{0};
  bool _flipX = false;
  bool _flipY = false;

  Mesh _stretched;  // only for a size of its own
  vec2 _stretchedSize{0};
};

}  // namespace engine
