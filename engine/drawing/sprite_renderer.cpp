/*
 * Draws a sprite either with the sprite's own mesh or, when a size is set, with a nine-sliced mesh
 * kept here and rebuilt only when that size or the sprite changes.
 */
#include "engine/drawing/sprite_renderer.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(SpriteRenderer, Renderer, _sprite, _color, _size, _flipX, _flipY, SetAlpha)

namespace {

Material& SpriteMaterial() {
  static Material material("Sprite");
  return material;
}

}  // namespace

SpriteRenderer::SpriteRenderer() {
  SetMaterial(&SpriteMaterial());
}

void SpriteRenderer::SetSprite(Ref<Sprite> sprite) {
  _sprite = sprite;
  // Draw stretches only for a size other than 0, so 0 here never matches and forces a new mesh for
  // the new sprite.
  _stretchedSize = vec2(0);
}

vec2 SpriteRenderer::Size() const {
  return _size != vec2(0) ? _size : _sprite ? _sprite->Size() : vec2(0);
}

void SpriteRenderer::SetSize(const vec2& size) {
  _size = size;
}

Bounds SpriteRenderer::GetBounds() const {
  if (!_sprite) return {Owner()->Position(), Owner()->Position()};
  const vec2 size = Size(), corner = -_sprite->Pivot() * size;
  return Bounds{vec3(corner, 0), vec3(corner + size, 0)}.Transformed(Owner()->WorldMatrix());
}

void SpriteRenderer::Draw(std::vector<DrawItem>& items, const View&) {
  const Sprite* sprite = _sprite.Get();
  if (!sprite || _color.a <= 0) return;
  const Mesh* mesh = &sprite->GetMesh();
  if (_size != vec2(0)) {
    if (_stretchedSize != _size) _stretched.SetData(sprite->NineSliced(_size));
    _stretchedSize = _size;
    mesh = &_stretched;
  }
  DrawItem item = MakeItem(*mesh);
  item.color = _color;
  item.picture = sprite->GetTexture().Get();
  // Turning round the matrix's first column mirrors the picture about the object's origin, where
  // the pivot lies, and leaves the shared mesh alone.
  if (_flipX) item.world[0] = -item.world[0];
  if (_flipY) item.world[1] = -item.world[1];
  items.push_back(item);
}

}  // namespace engine
