/*
 * Hands timed colour and alpha changes to the helpers for each kind of sprite, and finds a plain
 * sprite's new picture by name in its own list.
 */
#include "ui/sprites/universal_sprite.h"

#include "app/helpers/fades.h"
#include "engine/data/codecs.h"

namespace UI {

REFLECT(UniversalSprite, Component)
REFLECT(SpriteRendererUniversalSprite, UniversalSprite, _spriteRenderer, _switchableSprites)
REFLECT(ToolkitUniversalSprite, UniversalSprite, _toolkitSprite)

engine::Tween SpriteRendererUniversalSprite::SetColor(const engine::Color& color, float time) {
  return App::SpriteRendererExtensions::SetColor(_spriteRenderer, color, time);
}

engine::Tween SpriteRendererUniversalSprite::SetAlpha(float alpha, float time) {
  return App::SpriteRendererExtensions::SetAlpha(_spriteRenderer, alpha, time);
}

void SpriteRendererUniversalSprite::SetSprite(const std::string& name) {
  for (const engine::Ref<engine::Sprite>& sprite : _switchableSprites) {
    const std::string& file = sprite->AssetName();
    // Only the part after the last slash counts: "icons/star" answers to "star". Without a slash
    // rfind gives npos, and npos + 1 wraps to 0, so the whole name is compared.
    if (file.substr(file.rfind('/') + 1) != name) continue;
    _spriteRenderer->SetSprite(sprite);
    // Of two pictures with the same file name, the first in the list wins.
    return;
  }
}

engine::Tween ToolkitUniversalSprite::SetColor(const engine::Color& color, float time) {
  return App::ToolkitSpriteExtensions::SetColor(*_toolkitSprite, color, time);
}

engine::Tween ToolkitUniversalSprite::SetAlpha(float alpha, float time) {
  return App::ToolkitSpriteExtensions::SetAlpha(*_toolkitSprite, alpha, time);
}

}  // namespace UI
