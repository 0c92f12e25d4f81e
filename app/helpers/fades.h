#pragma once

#include "engine/core/gradient.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"
#include "engine/toolkit2d/ui_sprite.h"
#include "engine/tween/sequence.h"

// Visual properties of drawable things, changed at once or over time. Every call takes the new value, seconds and what
// to call at the end. With no time to take, the value is set at once and there is no tween; only the three single-value
// fades of texts call back then.

namespace App {

class VectorSpriteRendererColor;

namespace SpriteRendererExtensions {

engine::Tween SetAlpha(engine::Ref<engine::SpriteRenderer> sprite, float alpha, float time,
                       engine::Action<> callback = {});
/// Several sprites as one picture, from the alpha of the first. Always a tween, with the usual ease.
engine::Tween SetAlphaOfAll(const engine::Tracked* owner,
                            const std::vector<engine::Ref<engine::SpriteRenderer>>& sprites, float alpha, float time);
engine::Tween SetColor(engine::Ref<engine::SpriteRenderer> sprite, const engine::Color& color, float time,
                       engine::Action<> callback = {});
engine::Tween SetColorIgnoreAlpha(engine::Ref<engine::SpriteRenderer> sprite, const engine::Color& color, float time,
                                  engine::Action<> callback = {});

// These change the sprite's own material, which needs a shader that knows the value. From 0 to 1.
engine::Tween SetGrayscale(engine::SpriteRenderer& sprite, float amount, float time, engine::Action<> callback = {});
engine::Tween SetOutlineThickness(engine::SpriteRenderer& sprite, float thickness, float time,
                                  engine::Action<> callback = {});
engine::Tween SetOutlineColor(engine::SpriteRenderer& sprite, const engine::Color& color, float time,
                              engine::Action<> callback = {});
engine::Tween SetOutlineAlpha(engine::SpriteRenderer& sprite, float alpha, float time, engine::Action<> callback = {});
engine::Tween SetTextureColor(engine::SpriteRenderer& sprite, const engine::Color& color, float time,
                              engine::Action<> callback = {});
engine::Tween SetTextureColorTransition(engine::SpriteRenderer& sprite, float part, float time,
                                        engine::Action<> callback = {});

}  // namespace SpriteRendererExtensions

namespace RichTextExtensions {

engine::Tween SetAlpha(engine::Text& text, float alpha, float time, engine::Action<> callback = {});
engine::Tween SetColor(engine::Text& text, const engine::Color& color, float time, engine::Action<> callback = {});
engine::Tween SetMaxVisibleCharacters(engine::Text& text, int count, float time, engine::Action<> callback = {});
/// Runs through the gradient's colours; it always takes its time and always calls back.
engine::Sequence SetGradientColor(engine::Text& text, const engine::Gradient& gradient, float time,
                                  engine::Action<> callback = {});

}  // namespace RichTextExtensions

/// The same for sprites of the 2D layer; these fades go on when all tweens of the sprite are killed.
namespace ToolkitSpriteExtensions {

engine::Tween SetAlpha(engine::UiSprite& sprite, float alpha, float time, engine::Action<> callback = {});
engine::Tween SetColor(engine::UiSprite& sprite, const engine::Color& color, float time,
                       engine::Action<> callback = {});
// For its labels. Unlike those of rich texts they call back only when they take time.
engine::Tween SetAlpha(engine::Text& text, float alpha, float time, engine::Action<> callback = {});
engine::Tween SetColor(engine::Text& text, const engine::Color& color, float time, engine::Action<> callback = {});

}  // namespace ToolkitSpriteExtensions

/// For sprites from vector drawings, which have their colours in a VectorSpriteRendererColor.
namespace VectorSpriteRendererColorExtensions {

engine::Tween SetColor(VectorSpriteRendererColor& sprite, const engine::Color& color, float time,
                       engine::Action<> callback = {});
engine::Tween SetColorIgnoreAlpha(VectorSpriteRendererColor& sprite, const engine::Color& color, float time,
                                  engine::Action<> callback = {});
engine::Tween SetAlpha(VectorSpriteRendererColor& sprite, float alpha, float time, engine::Action<> callback = {});
engine::Tween SetTextureColor(VectorSpriteRendererColor& sprite, const engine::Color& color, float time,
                              engine::Action<> callback = {});
engine::Tween SetTextureColorTransition(VectorSpriteRendererColor& sprite, float part, float time,
                                        engine::Action<> callback = {});
engine::Tween SetGrayscale(VectorSpriteRendererColor& sprite, float amount, float time, engine::Action<> callback = {});
/// Tells the developer that the object's material can't show these colours.
void ShowMessageShaderMissing(const std::string& objectName);

}  // namespace VectorSpriteRendererColorExtensions

namespace ColoringExtensions {

/// Fades both ends of the line.
engine::Tween SetAlpha(engine::LineRenderer& line, float alpha, float time, engine::Action<> callback = {});

}  // namespace ColoringExtensions

}  // namespace App
