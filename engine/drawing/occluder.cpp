/*
 * Looks for one running sprite that hides a view's whole picture by itself. Filling asks the
 * enabled occluders in turn and stops at the first whose sprite is opaque, on a layer the view
 * draws, and big enough.
 */
#include "engine/drawing/occluder.h"

#include <algorithm>

#include "engine/data/codecs.h"
#include "engine/drawing/sprite_renderer.h"

namespace engine {

REFLECT(Occluder, Component)

const Occluder* Occluder::Filling(const View& view) {
  const auto found = std::ranges::find_if(_running, [&](const Occluder* each) { return each->Fills(view); });
  return found == _running.end() ? nullptr : *found;
}

bool Occluder::Fills(const View& view) const {
  const SpriteRenderer* sprite = Get<SpriteRenderer>();
  if (!sprite || !sprite->IsRunning() || sprite->Alpha() < 1 || !(view.layers >> sprite->DrawLayer() & 1u))
    return false;
  // Only for what faces the camera upright does its bounding box tell what it covers.
  if (!view.orthographic || std::abs(glm::dot(Owner()->Rotation(), view.rotation)) < 0.99999f) return false;
  const Bounds seen = sprite->GetBounds().Transformed(view.Projection() * view.WorldToView());
  // The picture spans -1 to 1 in x and y here: a sprite that ends at 0.99 leaves a strip open and
  // doesn't count.
  return seen.min.x <= -1 && seen.min.y <= -1 && seen.max.x >= 1 && seen.max.y >= 1 && std::abs(seen.Center().z) < 1;
}

}  // namespace engine
