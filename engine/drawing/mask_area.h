#pragma once

#include "engine/drawing/drawing.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

namespace engine {

/// The area that masked renderers are seen in: the opening of a bowl, the frame of a list. It shows nothing itself.
class MaskArea final : public Component {
  REFLECTED(MaskArea)
 public:
  /// Null while it is switched off: then nothing is masked.
  const Mask* GetMask() const;
  void SetSprite(Ref<Sprite> sprite) { _sprite = sprite; }
  void SetMesh(Ref<Mesh> mesh) { _mesh = mesh; }

 private:
  Ref<Mesh> _mesh;      // its shape: a mesh,
  Ref<Sprite> _sprite;  // or the opaque part of a sprite,
  vec2 _size{0};        // which keeps its corners at a size of its own: the frame of a list

  mutable Mask _mask;
  mutable Mesh _stretched;
};

}  // namespace engine
