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

  EXPECT_FALSE(SpriteRendererExtensions::SetAlpha(star, 0.5f, 0, count));
  EXPECT_EQ(star->Alpha(), 0.5f);
  EXPECT_EQ(called, 0);
  RichTextExtensions::SetAlpha(*word, 0, 0, count);
  EXPECT_EQ(called, 1);

  SpriteRendererExtensions::SetColorIgnoreAlpha(star, Color{1, 0, 0, 0}, 1, count);
  game.Run(0.5f);
  EXPECT_NEAR(star->GetColor().g, 0.5f, 0.05f);
  game.Run(0.6f);
  EXPECT_EQ(star->GetColor(), (Color{1, 0, 0, 0.5f}));
  EXPECT_EQ(called, 2);

  EXPECT_FALSE(SpriteRendererExtensions::SetAlpha(nullptr, 1, 1, count));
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
  RichTextExtensions::SetGradientColor(*word, {{{red, 0}, {green, 0.5f}, {blue, 1}}, {}}, 2,
                                       {word, [&] { done = true; }});
  EXPECT_EQ(word->GetColor(), red);
  game.Run(1);
  EXPECT_NEAR(word->GetColor().g, 1, 0.05f);
  game.Run(0.95f);
  EXPECT_FALSE(done);
  game.Run(0.1f);
  EXPECT_TRUE(done);
  EXPECT_EQ(word->GetColor(), blue);
}

TEST(Fades, AVectorSpriteKeepsWhatItShows) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Leaf", "components": [{"type": "App.VectorSpriteRendererColor"},
      {"type": "engine.SpriteRenderer", "_materials": [{"shader": "Custom/Sprite/VectorSpriteColor"}]}]}]})");
  auto* leaf = game.Get<VectorSpriteRendererColor>("Leaf");
  VectorSpriteRendererColorExtensions::SetAlpha(*leaf, 0.25f, 0);
  VectorSpriteRendererColorExtensions::SetGrayscale(*leaf, 1.7f, 0);
  EXPECT_EQ(leaf->SpriteRenderer()->Values().GetColor("_Tint").a, 0.25f);
  EXPECT_EQ(leaf->GrayscaleFactor(), 1);
  leaf->SetColor(Color{0, 0, 0});
  EXPECT_EQ(leaf->SpriteRenderer()->Values().GetColor("_Tint").r, 1);  // stored, not shown yet
}

}  // namespace
}  // namespace App
