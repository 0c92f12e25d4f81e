#pragma once

#include "engine/drawing/drawing.h"
#include "engine/drawing/material.h"

namespace engine {

/// How effects are drawn whose corners are worked out in the world, covered by one picture: they cast no shadow, and
/// look like a plain sprite unless they have a material of their own.
inline DrawItem AsFlatPicture(DrawItem item, bool ownMaterial, const Texture* picture) {
  static const Material plain("Sprite");
  if (!ownMaterial) item.material = &plain;
  item.picture = picture;
  item.world = mat4(1);
  item.shadow = 0;
  return item;
}

}  // namespace engine
