/*
 * Tests the helpers that fade sprites, vector sprites, texts and lines. Each helper gets a target,
 * a value, a time and in most calls a callback; with no time the value is set at once, otherwise a
 * tween brings it there while the game runs. The tests open a small scene, let game time pass with
 * Run, and look at the value on the way and after the end, and at how often the callback came.
 */
#include "app/helpers/fades.h"

#include <gtest/gtest.h>

#include "app/helpers/vector_sprite_renderer_color.h"
#include "engine/tween/tweens.h"
#include "tests/kit/test_game.h"

namespace App {
namespace {

using engine::Color;

TEST(Fades, SetAtOnceOrOverTime) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Star", "components": [{"type": "engine.SpriteRenderer"}]},
      {"name": "Word", "components": [{"type": "engine.Text"}]}]})");
  auto* star = game.Get<engine::SpriteRenderer>("Star");
  auto* word = game.Get<engine::Text>("Word");
  int called = 0;
  const engine::Action<> count{star, [&] { ++called; }};

  // Set at once, a sprite gives back no tween and doesn't call back. The text below does call back
  // even without a time.
  EXPECT_FALSE(SpriteRendererExtensions::SetAlpha(star, 0.5f, 0, count));
  EXPECT_EQ(star->Alpha(), 0.5f);
  EXPECT_EQ(called, 0);
  RichTextExtensions::SetAlpha(*word, 0, 0, count);
  EXPECT_EQ(called, 1);

  // The target has alpha 0, but the sprite has to keep the 0.5 from above. Green goes from 1 to 0
  // and is halfway after half a second.
  SpriteRendererExtensions::SetColorIgnoreAlpha(star, Color{1, 0, 0, 0}, 1, count);
  game.Run(0.5f);
  EXPECT_NEAR(star->GetColor().g, 0.5f, 0.05f);
  // Together 1.1 seconds, a little more than the fade, so that the last step is surely done.
  game.Run(0.6f);
  EXPECT_EQ(star->GetColor(), (Color{1, 0, 0, 0.5f}));
  EXPECT_EQ(called, 2);

  // A null sprite is allowed and gives no tween.
  EXPECT_FALSE(SpriteRendererExtensions::SetAlpha(nullptr, 1, 1, count));
  // The sprite lacks a material that can turn grey, so nothing is started and the log names the
  // object.
  EXPECT_FALSE(SpriteRendererExtensions::SetGrayscale(*star, 1, 0));
  EXPECT_TRUE(game.log.Saw("объекта \"Star\" не найден нужный материал SpriteGrayscale или SpriteUniversal"));
}

TEST(Fades, KillingASpritesTweensEndsItsFadesButNotThoseOfTexts) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Star", "components": [{"type": "engine.SpriteRenderer"}]},
      {"name": "Word", "components": [{"type": "engine.Text"}]}]})");
  auto* star = game.Get<engine::SpriteRenderer>("Star");
  auto* word = game.Get<engine::Text>("Word");
  SpriteRendererExtensions::SetAlpha(star, 0, 0.5f);
  RichTextExtensions::SetAlpha(*word, 0, 0.5f);
  // The fade of a sprite can be killed through the sprite, which therefore stays at alpha 1. That
  // of a text isn't found through the text and runs on to 0.
  engine::Tweens::Kill(star);
  engine::Tweens::Kill(word);
  game.Run(0.6f);
  EXPECT_EQ(star->Alpha(), 1);
  EXPECT_EQ(word->GetColor().a, 0);
}

TEST(Fades, ATextRunsThroughTheColoursOfAGradient) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Word", "components": [{"type": "engine.Text"}]}]})");
  auto* word = game.Get<engine::Text>("Word");
  bool done = false;
  const Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
  // Positions are shares of the 2 seconds: green at 0.5 is reached after 1 second, blue at the
  // end.
  RichTextExtensions::SetGradientColor(*word, {{{red, 0}, {green, 0.5f}, {blue, 1}}, {}}, 2,
                                       {word, [&] { done = true; }});
  // The first colour shows before any frame has passed.
  EXPECT_EQ(word->GetColor(), red);
  game.Run(1);
  EXPECT_NEAR(word->GetColor().g, 1, 0.05f);
  // At 1.95 seconds the callback must not have come yet; at 2.05 it must.
  game.Run(0.95f);
  EXPECT_FALSE(done);
  game.Run(0.1f);
  EXPECT_TRUE(done);
  EXPECT_EQ(word->GetColor(), blue);
}

TEST(Fades, EachOneGoesEvenlyToItsValueAndCallsBackOnce) {
  TestGame game;
  game.Open(R"({"objects": [
      {"name": "Star", "components": [{"type": "engine.SpriteRenderer", "_materials": [{"shader": "Custom/Sprite/SpriteUniversal"}]}]},
      {"name": "Leaf", "components": [{"type": "App.VectorSpriteRendererColor"},
        {"type": "engine.SpriteRenderer", "_materials": [{"shader": "Custom/Sprite/VectorGradientSpriteColor"}]}]},
      {"name": "Word", "components": [{"type": "engine.Text"}]},
      {"name": "Line", "components": [{"type": "engine.LineRenderer"}]}]})");
  auto& star = *game.Get<engine::SpriteRenderer>("Star");
  auto& leaf = *game.Get<VectorSpriteRendererColor>("Leaf");
  auto& word = *game.Get<engine::Text>("Word");
  auto& line = *game.Get<engine::LineRenderer>("Line");
  namespace Sprite = SpriteRendererExtensions;
  namespace Vector = VectorSpriteRendererColorExtensions;
  int called = 0;
  const engine::Action<> done{&star, [&] { ++called; }};
  // All three channels are equal, so the rows need to read only green.
  const auto gray = [](float value) { return Color{value, value, value, 1}; };
  // The vector sprite is read from the values of its renderer, the plain sprite from its own
  // material below.
  const auto& shown = leaf.SpriteRenderer()->Values();
  const auto& own = star.OwnMaterial();
  // One row per helper: how to start the fade and how to read back what it has changed. `clamped`
  // marks those that hold their value between 0 and 1.
  const struct {
    std::function<void(float value, float time)> fade;
    std::function<float()> read;
    bool clamped = false;
  } cases[] = {
      {[&](float v, float t) { Sprite::SetGrayscale(star, v, t, done); },
       [&] { return own.GetFloat("_GrayscaleFactor"); }, true},
      {[&](float v, float t) { Sprite::SetOutlineThickness(star, v, t, done); },
       [&] { return own.GetFloat("_OutlineThickness"); }, true},
      {[&](float v, float t) { Sprite::SetOutlineColor(star, gray(v), t, done); },
       [&] { return own.GetColor("_OutlineColor").g; }},
      {[&](float v, float t) { Sprite::SetOutlineAlpha(star, v, t, done); },
       [&] { return own.GetColor("_OutlineColor").a; }, true},
      {[&](float v, float t) { Sprite::SetTextureColor(star, gray(v), t, done); },
       [&] { return own.GetColor("_TextureColor").g; }},
      {[&](float v, float t) { Sprite::SetTextureColorTransition(star, v, t, done); },
       [&] { return own.GetFloat("_TextureColorTransition"); }, true},
      {[&](float v, float t) { Vector::SetColor(leaf, gray(v), t, done); }, [&] { return shown.GetColor("_Tint").g; }},
      {[&](float v, float t) {
         // Alpha 0 is passed on purpose. The row reads green times alpha, which could never reach
         // 1 if that alpha were taken over. It builds on the row above, which has left alpha at 1.
         Vector::SetColorIgnoreAlpha(leaf, {v, v, v, 0}, t, done);
       },
       [&] { return leaf.Colour().g * leaf.Colour().a; }},
      {[&](float v, float t) { Vector::SetTextureColor(leaf, gray(v), t, done); },
       [&] { return shown.GetColor("_TextureColor").g; }},
      {[&](float v, float t) { Vector::SetTextureColorTransition(leaf, v, t, done); },
       [&] { return shown.GetFloat("_TextureColorTransition"); }, true},
      {[&](float v, float t) { ToolkitSpriteExtensions::SetColor(word, gray(v), t, done); },
       [&] { return word.GetColor().g; }},
      {[&](float v, float t) { ToolkitSpriteExtensions::SetAlpha(word, v, t, done); },
       [&] { return word.GetColor().a; }},
      {[&](float v, float t) { ColoringExtensions::SetAlpha(line, v, t, done); }, [&] { return line.EndColor().a; }}};
  for (const auto& each : cases) {
    // Names the row by its index when a check fails.
    SCOPED_TRACE(&each - cases);
    called = 0;
    // Clamped helpers get values outside the range, and -0.2 must end up as 0.
    each.fade(each.clamped ? -0.2f : 0, 0);
    EXPECT_EQ(each.read(), 0);
    // 1.7 has to be cut to 1 before the fade starts. Cut only at the end, the value would be about
    // 0.85 halfway and miss the 0.5 below.
    each.fade(each.clamped ? 1.7f : 1, 1);
    game.Run(0.5f);
    EXPECT_NEAR(each.read(), 0.5f, 0.04f);
    game.Run(0.6f);
    EXPECT_EQ(each.read(), 1);
    // Only the timed fade has called back; the value set at once before it has not.
    EXPECT_EQ(called, 1);
  }

  // The loop leaves the count at 1. This call has no time but still calls back, which makes 2, and
  // the timed one below is only halfway when the count is read.
  RichTextExtensions::SetMaxVisibleCharacters(word, 0, 0, done);
  RichTextExtensions::SetMaxVisibleCharacters(word, 10, 1, done);
  game.Run(0.5f);
  EXPECT_NEAR(word.MaxVisibleCharacters(), 5, 1);
  EXPECT_EQ(called, 2);

  // The component is added to a sprite whose material isn't one for vector sprites, so no tween
  // starts and the log says so.
  EXPECT_FALSE(Vector::SetAlpha(*star.Owner()->Add<VectorSpriteRendererColor>(), 0, 1));
  EXPECT_TRUE(game.log.Saw("объекта \"Star\" не найден нужный материал VectorSpriteColor"));
}

TEST(Fades, AVectorSpriteKeepsWhatItShows) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Leaf", "components": [{"type": "App.VectorSpriteRendererColor"},
      {"type": "engine.SpriteRenderer", "_materials": [{"shader": "Custom/Sprite/VectorSpriteColor"}]}]}]})");
  auto* leaf = game.Get<VectorSpriteRendererColor>("Leaf");
  // The helpers pass what they set on to the renderer at once, as the tint read below shows.
  VectorSpriteRendererColorExtensions::SetAlpha(*leaf, 0.25f, 0);
  // 1.7 is cut to 1 when it is set without a time, too.
  VectorSpriteRendererColorExtensions::SetGrayscale(*leaf, 1.7f, 0);
  EXPECT_EQ(leaf->SpriteRenderer()->Values().GetColor("_Tint").a, 0.25f);
  EXPECT_EQ(leaf->GrayscaleFactor(), 1);
  leaf->SetColor(Color{0, 0, 0});
  EXPECT_EQ(leaf->SpriteRenderer()->Values().GetColor("_Tint").r, 1);  // stored, not shown yet
}

}  // namespace
}  // namespace App
