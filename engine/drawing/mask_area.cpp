/*
 * Picks the mask's shape anew at each call, a sprite's before a mesh's, into one member that the
 * next call overwrites.
 */
#include "engine/drawing/mask_area.h"

#include "engine/data/codecs.h"

namespace engine {

REFLECT(MaskArea, Component, _mesh, _sprite, _size)

const Mask* MaskArea::GetMask() const {
  if (!IsRunning()) return nullptr;
  const Sprite* sprite = _sprite.Get();
  _mask.mesh = sprite ? &sprite->GetMesh() : _mesh.Get();
  // At size zero the sprite keeps its own mesh.
  if (sprite && _size != vec2(0)) {
    if (_stretched.Data().positions.empty()) _stretched.SetData(sprite->NineSliced(_size));
    _mask.mesh = &_stretched;
  }
  _mask.picture = sprite ? sprite->GetTexture().Get() : nullptr;
  _mask.world = Owner()->WorldMatrix();
  return _mask.mesh ? &_mask : nullptr;
}

}  // namespace engine
