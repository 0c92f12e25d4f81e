/*
 * Changes colours, opacity and material values of sprites, texts and lines over time. The public
 * functions check their target or its shader and then mostly build on Fade, which sets the value
 * at once or starts a linear tween from a getter and a setter. Sprite fades also pass through
 * EndsWith, which ties them to their sprite. VectorSpriteRendererColor stores its values itself
 * and hands them to the renderer in Apply, which its fades call at each step.
 */
#include "app/helpers/fades.h"

#include <climits>

#include "app/helpers/vector_sprite_renderer_color.h"
#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace App {

using engine::Action;
using engine::Color;
using engine::Ease;
using engine::Ref;
using engine::SpriteRenderer;
using engine::Tween;

namespace {

// Get and set usually hold the drawable by reference, so they are valid only while it lives.
template <class Get, class Set, class T>
Tween Fade(const engine::Tracked* owner, Get get, Set set, const T& value, float time, Action<> callback) {
  // Without time there is no tween, and the callback is not called. Callers that need it even then
  // have to call it themselves, as those in RichTextExtensions do.
  if (time <= 0) {
    set(value);
    return {};
  }
  return Tween::Value(owner, std::move(get), std::move(set), value, time)
      .SetEase(Ease::Linear)
      .OnComplete(std::move(callback));
}

/// Fades of plain sprites end when all tweens of the sprite are killed; those of texts and of the 2D layer go on.
Tween EndsWith(const engine::Tracked& sprite, const Tween& fade) {
  // Also gets the empty tween of a fade that took no time.
  return fade.SetTarget(&sprite);
}

Color WithAlpha(Color color, float alpha) {
  color.a = alpha;
  return color;
}

// Keeps shader factors between 0 and 1: 1.5 becomes 1, and -0.2 becomes 0.
float Part(float value) {
  return std::clamp(value, 0.0f, 1.0f);
}

template <class Drawable>
Tween FadeAlpha(Drawable& drawable, float alpha, float time, Action<> callback) {
  // The colour is read anew at each step and only its alpha replaced, so red, green and blue may
  // change meanwhile.
  return Fade(
      &drawable, [&drawable] { return drawable.GetColor().a; },
      [&drawable](float a) { drawable.SetColor(WithAlpha(drawable.GetColor(), a)); }, alpha, time, std::move(callback));
}

template <class Drawable>
Tween FadeColor(Drawable& drawable, const Color& color, float time, Action<> callback) {
  return Fade(
      &drawable, [&drawable] { return drawable.GetColor(); }, [&drawable](const Color& c) { drawable.SetColor(c); },
      color, time, std::move(callback));
}

/// Whether the sprite's material can do it; if not, the developer is told.
bool HasShader(const SpriteRenderer& sprite, const char* member, const char* shader) {
  // Compares whole names: "SpriteOutline" fits "Custom/Sprite/SpriteOutline". The universal shader
  // passes for every effect.
  const std::string& name = sprite.SharedMaterial().ShaderName();
  if (name == std::string("Custom/Sprite/") + shader || name == "Custom/Sprite/SpriteUniversal") return true;
  // "... on the SpriteRenderer of ...: it lacks the material ... or SpriteUniversal"
  engine::LogError("При попытке использования ", member, " на компоненте SpriteRenderer объекта \"",
                   sprite.Owner()->Name(), "\" не найден нужный материал ", shader, " или SpriteUniversal");
  return false;
}

// The lambdas keep the pointer `value`, not a copy of the text, so it has to outlive the tween.
// The callers here pass literals.
Tween FadeMaterialFloat(SpriteRenderer& sprite, const char* value, float to, float time, Action<> callback) {
  return EndsWith(sprite, Fade(
                              &sprite, [&sprite, value] { return sprite.OwnMaterial().GetFloat(value); },
                              [&sprite, value](float v) { sprite.OwnMaterial().SetFloat(value, v); }, to, time,
                              std::move(callback)));
}

Tween FadeMaterialColor(SpriteRenderer& sprite, const char* value, const Color& to, float time, Action<> callback) {
  return EndsWith(sprite, Fade(
                              &sprite, [&sprite, value] { return sprite.OwnMaterial().GetColor(value); },
                              [&sprite, value](const Color& c) { sprite.OwnMaterial().SetColor(value, c); }, to, time,
                              std::move(callback)));
}

}  // namespace

namespace SpriteRendererExtensions {

Tween SetAlpha(Ref<SpriteRenderer> sprite, float alpha, float time, Action<> callback) {
  // A missing sprite gives an empty tween, and the callback is dropped.
  return sprite ? EndsWith(*sprite, FadeAlpha(*sprite, alpha, time, std::move(callback))) : Tween();
}

Tween SetAlphaOfAll(const engine::Tracked* owner, const std::vector<Ref<SpriteRenderer>>& sprites, float alpha,
                    float time) {
  // One tween drives all sprites, and it starts from the alpha of the first. With sprites at 1 and
  // 0.5 fading to 0, both stand at the same value from the first step on.
  const Ref<SpriteRenderer> first = sprites.empty() ? nullptr : sprites.front();
  const auto set = [sprites](float now) {
    for (const Ref<SpriteRenderer>& sprite : sprites) sprite->SetAlpha(now);
  };
  // Bypasses Fade, so neither its linear easing nor its shortcut for a time of 0 applies here.
  return Tween::Value(
      owner, [first] { return first ? first->Alpha() : 0.0f; }, set, alpha, time);
}

Tween SetColor(Ref<SpriteRenderer> sprite, const Color& color, float time, Action<> callback) {
  return sprite ? EndsWith(*sprite, FadeColor(*sprite, color, time, std::move(callback))) : Tween();
}

Tween SetColorIgnoreAlpha(Ref<SpriteRenderer> ref, const Color& color, float time, Action<> callback) {
  SpriteRenderer* sprite = ref.Get();
  if (!sprite) return {};
  // The tween runs over the whole colour, but each step puts the sprite's present alpha back in. A
  // fade of the alpha can therefore run at the same time.
  return EndsWith(*sprite, Fade(
                               sprite, [sprite] { return sprite->GetColor(); },
                               [sprite](const Color& c) { sprite->SetColor(WithAlpha(c, sprite->Alpha())); }, color,
                               time, std::move(callback)));
}

Tween SetGrayscale(SpriteRenderer& sprite, float amount, float time, Action<> callback) {
  // With the wrong material nothing changes and the callback is not called; the other material
  // fades below do the same.
  if (!HasShader(sprite, "SetGrayscale", "SpriteGrayscale")) return {};
  return FadeMaterialFloat(sprite, "_GrayscaleFactor", Part(amount), time, std::move(callback));
}

Tween SetOutlineThickness(SpriteRenderer& sprite, float thickness, float time, Action<> callback) {
  if (!HasShader(sprite, "SetOutlineThickness", "SpriteOutline")) return {};
  return FadeMaterialFloat(sprite, "_OutlineThickness", Part(thickness), time, std::move(callback));
}

Tween SetOutlineColor(SpriteRenderer& sprite, const Color& color, float time, Action<> callback) {
  if (!HasShader(sprite, "SetOutlineColor", "SpriteOutline")) return {};
  return FadeMaterialColor(sprite, "_OutlineColor", color, time, std::move(callback));
}

Tween SetOutlineAlpha(SpriteRenderer& sprite, float alpha, float time, Action<> callback) {
  if (!HasShader(sprite, "SetOutlineAlpha", "SpriteOutline")) return {};
  // The colour is read once, at the call, and each step writes it back with a new alpha. Don't run
  // this together with SetOutlineColor, whose steps it would overwrite.
  const Color color = sprite.OwnMaterial().GetColor("_OutlineColor");
  return EndsWith(
      sprite, Fade(
                  &sprite, [color] { return color.a; },
                  [&sprite, color](float a) { sprite.OwnMaterial().SetColor("_OutlineColor", WithAlpha(color, a)); },
                  Part(alpha), time, std::move(callback)));
}

Tween SetTextureColor(SpriteRenderer& sprite, const Color& color, float time, Action<> callback) {
  if (!HasShader(sprite, "SetTextureColor", "SpriteColoring")) return {};
  return FadeMaterialColor(sprite, "_TextureColor", color, time, std::move(callback));
}

Tween SetTextureColorTransition(SpriteRenderer& sprite, float part, float time, Action<> callback) {
  if (!HasShader(sprite, "SetTextureColorTransition", "SpriteColoring")) return {};
  // The part is limited to 0 to 1 before the fade starts, so the tween never aims beyond the
  // range.
  return FadeMaterialFloat(sprite, "_TextureColorTransition", Part(part), time, std::move(callback));
}

}  // namespace SpriteRendererExtensions

namespace RichTextExtensions {

Tween SetAlpha(engine::Text& text, float alpha, float time, Action<> callback) {
  // The callback is copied, not moved, because it is needed again below. Fade ignores it when
  // there is no time, so it is called once either way.
  const Tween tween = FadeAlpha(text, alpha, time, callback);
  if (time <= 0) callback();
  return tween;
}

Tween SetColor(engine::Text& text, const Color& color, float time, Action<> callback) {
  const Tween tween = FadeColor(text, color, time, callback);
  if (time <= 0) callback();
  return tween;
}

Tween SetMaxVisibleCharacters(engine::Text& text, int count, float time, Action<> callback) {
  // The tween runs over the number of visible characters, so the text appears or vanishes
  // character by character.
  const Tween tween = Fade(
      &text, [&text] { return text.MaxVisibleCharacters(); },
      [&text](int visible) { text.SetMaxVisibleCharacters(visible); }, count, time, callback);
  if (time <= 0) callback();
  return tween;
}

// Chains one tween for each colour key; the other contents of the gradient are not used. With keys
// at 0, 0.25 and 1 and a time of 4, the first colour is set at once, the second is reached after 1
// and the third after 3 more.
engine::Sequence SetGradientColor(engine::Text& text, const engine::Gradient& gradient, float time, Action<> callback) {
  const engine::Sequence sequence = engine::Sequence::Create();
  const std::vector<engine::Gradient::ColorKey>& keys = gradient.colors;
  for (std::size_t i = 0; i < keys.size(); ++i) {
    // A first key at 0 has no stretch before it, so its colour is set right away. A first key
    // later than 0 gets a tween from the text's present colour.
    if (i == 0 && keys[0].time <= 0) {
      text.SetColor(keys[0].color);
      continue;
    }
    // The last colour takes what is left, so that the whole lasts exactly as long as asked.
    const float duration =
        i + 1 == keys.size() ? time - sequence.Length() : (keys[i].time - (i > 0 ? keys[i - 1].time : 0)) * time;
    // Unlike the other text fades, these steps have the text as their target.
    sequence.Append(Tween::Value(
                        &text, [&text] { return text.GetColor(); }, [&text](const Color& c) { text.SetColor(c); },
                        keys[i].color, duration)
                        .SetTarget(&text));
  }
  // Comes after the last tween, and is added even when the keys gave no tween at all.
  return sequence.AppendCallback(std::move(callback));
}

}  // namespace RichTextExtensions

namespace ToolkitSpriteExtensions {

Tween SetAlpha(engine::UiSprite& sprite, float alpha, float time, Action<> callback) {
  return FadeAlpha(sprite, alpha, time, std::move(callback));
}

Tween SetColor(engine::UiSprite& sprite, const Color& color, float time, Action<> callback) {
  return FadeColor(sprite, color, time, std::move(callback));
}

// Unlike its namesake in RichTextExtensions, it doesn't call the callback when the time is 0 or
// less.
Tween SetAlpha(engine::Text& text, float alpha, float time, Action<> callback) {
  return FadeAlpha(text, alpha, time, std::move(callback));
}

Tween SetColor(engine::Text& text, const Color& color, float time, Action<> callback) {
  return FadeColor(text, color, time, std::move(callback));
}

}  // namespace ToolkitSpriteExtensions

REFLECT(VectorSpriteRendererColor, Component, _color, _textureColor, _textureColorTransition, _grayscaleFactor)

void VectorSpriteRendererColor::Apply() {
  engine::SpriteRenderer* sprite = SpriteRenderer();
  if (!sprite) return;
  // All four values are written each time, so a step of one fade also shows what was stored in the
  // others.
  sprite->Values().SetColor("_Tint", _color);
  sprite->Values().SetColor("_TextureColor", _textureColor);
  sprite->Values().SetFloat("_TextureColorTransition", _textureColorTransition);
  sprite->Values().SetFloat("_GrayscaleFactor", _grayscaleFactor);
}

namespace VectorSpriteRendererColorExtensions {

void ShowMessageShaderMissing(const std::string& objectName) {
  // "SetColor on the VectorSpriteRendererColor of ...: it lacks the material VectorSpriteColor or
  // VectorGradientSpriteColor"
  engine::LogError("При попытке использования SetColor на компоненте VectorSpriteRendererColor объекта \"", objectName,
                   "\" не найден нужный материал VectorSpriteColor || VectorGradientSpriteColor");
}

namespace {

/// Fades one of the stored values and shows it at each step.
template <class Get, class Set, class T>
Tween FadeStored(VectorSpriteRendererColor& sprite, Get get, Set set, const T& to, float time, Action<> callback) {
  const SpriteRenderer* renderer = sprite.SpriteRenderer();
  // Without a renderer the name stays empty and fits neither shader, so that case ends in the same
  // message and an empty tween.
  const std::string shader = renderer ? renderer->SharedMaterial().ShaderName() : "";
  if (shader != "Custom/Sprite/VectorSpriteColor" && shader != "Custom/Sprite/VectorGradientSpriteColor") {
    ShowMessageShaderMissing(sprite.Owner()->Name());
    return {};
  }
  // The target is this component, not the SpriteRenderer that it colours.
  return EndsWith(sprite, Fade(
                              &sprite, get,
                              [&sprite, set](const T& value) {
                                set(value);
                                // Has to follow set, since it is what passes the stored value to
                                // the renderer.
                                sprite.Apply();
                              },
                              to, time, std::move(callback)));
}

}  // namespace

Tween SetColor(VectorSpriteRendererColor& sprite, const Color& color, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.Color(); }, [&sprite](const Color& c) { sprite.SetColor(c); }, color, time,
      std::move(callback));
}

Tween SetColorIgnoreAlpha(VectorSpriteRendererColor& sprite, const Color& color, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.Color(); },
      [&sprite](const Color& c) { sprite.SetColor(WithAlpha(c, sprite.Color().a)); }, color, time, std::move(callback));
}

Tween SetAlpha(VectorSpriteRendererColor& sprite, float alpha, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.Color().a; },
      [&sprite](float a) { sprite.SetColor(WithAlpha(sprite.Color(), a)); }, alpha, time, std::move(callback));
}

Tween SetTextureColor(VectorSpriteRendererColor& sprite, const Color& color, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.TextureColor(); }, [&sprite](const Color& c) { sprite.SetTextureColor(c); },
      color, time, std::move(callback));
}

Tween SetTextureColorTransition(VectorSpriteRendererColor& sprite, float part, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.TextureColorTransition(); },
      [&sprite](float p) { sprite.SetTextureColorTransition(p); }, Part(part), time, std::move(callback));
}

Tween SetGrayscale(VectorSpriteRendererColor& sprite, float amount, float time, Action<> callback) {
  return FadeStored(
      sprite, [&sprite] { return sprite.GrayscaleFactor(); }, [&sprite](float a) { sprite.SetGrayscaleFactor(a); },
      Part(amount), time, std::move(callback));
}

}  // namespace VectorSpriteRendererColorExtensions

namespace ColoringExtensions {

// The fade starts from the alpha of the line's start and gives both ends the same value. A line
// that went from 1 to 0 along its length becomes even at the first step.
Tween SetAlpha(engine::LineRenderer& line, float alpha, float time, Action<> callback) {
  return Fade(
      &line, [&line] { return line.StartColor().a; },
      [&line](float a) {
        // Each end keeps its own red, green and blue.
        line.SetStartColor(WithAlpha(line.StartColor(), a));
        line.SetEndColor(WithAlpha(line.EndColor(), a));
      },
      alpha, time, std::move(callback));
}

}  // namespace ColoringExtensions

}  // namespace App
