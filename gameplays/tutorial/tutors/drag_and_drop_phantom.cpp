/*
 * Gathers the sprites of a scene object so that they can be faded together. The constructor moves
 * the object to the tutorial layer, lists its sprites of both kinds and hides them at once.
 * SetAlpha works on those lists alone, so a sprite added to the object later is not faded.
 */
#include "gameplays/tutorial/tutors/drag_and_drop_phantom.h"

#include "app/helpers/fades.h"
#include "app/helpers/vector_sprite_renderer_color.h"
#include "gameplays/tutorial/scheduler/tutorial_controller.h"

namespace Gameplays::Tutorial {

DragAndDropPhantom::DragAndDropPhantom(engine::SceneObject& instance) : _instance(&instance) {
  instance.SetLayerRecursively(TutorialController::TutorialLayerName);
  for (auto* sprite : instance.GetAllInChildren<engine::SpriteRenderer>(true)) _spriteRenderers.emplace_back(sprite);
  for (auto* sprite : instance.GetAllInChildren<App::VectorSpriteRendererColor>(true)) {
    _vectorSpriteRenderers.emplace_back(sprite);
  }
  SetAlpha(0, 0);
}

void DragAndDropPhantom::SetAlpha(float alpha, float time) {
  for (const auto& sprite : _spriteRenderers) App::SpriteRendererExtensions::SetAlpha(sprite, alpha, time);
  for (const auto& sprite : _vectorSpriteRenderers) {
    // This helper takes the sprite itself, not the reference, so the reference is tested before it
    // is followed.
    if (sprite) App::VectorSpriteRendererColorExtensions::SetAlpha(*sprite, alpha, time);
  }
}

}  // namespace Gameplays::Tutorial
