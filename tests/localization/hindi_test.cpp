/*
 * Checks how Hindi text is turned into the glyph codes of the game's font and back again. Convert
 * puts the letters into the shapes and the order in which they are drawn, and ReadRichText with
 * SpellHindiPlainly must restore the letters from that. The other tests cover odd input, the log
 * and the component that converts a label.
 */
#include <gtest/gtest.h>

#include "engine/text/rich_text.h"
#include "engine/text/text.h"
#include "localization/shaping/hindi_converter.h"
#include "localization/shaping/hindi_speller.h"
#include "tests/kit/test_game.h"

namespace Localization {
namespace {

TEST(Hindi, GlyphsCanBeListedInOneLineOfTheLog) {
  std::vector<std::string> lines;
  const int listener =
      engine::AddLogListener([&](engine::LogLevel, const std::string& line) { lines.push_back(line); });
  HindiConverter::PrintCollection(std::vector{0x915, 0x9B1});
  engine::RemoveLogListener(listener);
  EXPECT_EQ(lines, std::vector<std::string>{"2325; 2481; "});
}

TEST(Hindi, WordsAreSpelledInTheGlyphsOfTheFont) {
  // Glyphs borrow the code points of other scripts: क्ष becomes U+09AF. In कि the sign i is typed
  // after its consonant but drawn before it, so U+0A52 comes ahead of U+0915.
  const struct {
    const char* text;
    const char* glyphs;
  } cases[] = {
      {"", ""},
      {"Burger 25!", "Burger 25!"},
      {"क्ष", "\u09AF"},
      {"ज्ञ", "\u09B0"},
      {"स्त", "\u09D3\u0924"},         // a half consonant
      {"ङ्क", "ङ्क"},                   // the font has no half of this one
      {"प्र", "\u0A0E"},               // a ra below
      {"र्क", "\u0915\u09B1"},         // a ra on top, drawn last
      {"र्कं", "\u0915\u0A70"},         // with a dot
      {"कि", "\u0A52\u0915"},         // the sign i goes first, as wide as its cluster
      {"स्ति", "\u0A5D\u09D3\u0924"},  //
      {"\u0958", "\u0958"},           // a dot below, in one code point or two
      {"\u0915\u093C", "\u0958"},     //
      {"नमस्ते", "\u0928\u092E\u09D3\u0924\u0947"},
      {"मिर्ची", "\u0A53\u092E\u091A\u0A75"},
      {"मूर्ति", "\u092E\u0942\u0A53\u0924\u09B1"},
      {"राष्ट्रीय", "\u0930\u093E\u09D2\u0A04\u0940\u092F"},
      {"खिलाड़ी", "\u0A59\u0916\u0932\u093E\u095C\u0940"},
      {" कि  कि\n\nकि", " \u0A52\u0915  \u0A52\u0915\n\n\u0A52\u0915"},
  };
  for (const auto& one : cases) EXPECT_EQ(HindiConverter().Convert(one.text), one.glyphs) << one.text;
}

TEST(Hindi, AnyMixOfLettersAndGlyphsIsTaken) {
  std::u32string letters = U" \n\u200C\u200D\u2060a";
  for (char32_t c = 0x900; c < 0x970; ++c) letters += c;
  for (char32_t c = 0x9A5; c < 0xA9A; c += 3) letters += c;
  // A range loop over a string literal also visits its closing zero, so twelve zero characters
  // join the mix.
  for (const char32_t common : U"\u094D\u094D\u093C\u093F\u0930\u09B1\u0915\u0937\u09AF") letters.append(12, common);
  for (unsigned seed = 0; seed < 20000; ++seed) {
    std::u32string text;
    // The seed fixes the text, so a failure can be repeated. Lengths run from 2 to 10, and the
    // division takes the upper bits, as the low ones of such a generator repeat quickly.
    unsigned number = seed * 2654435761u;
    for (unsigned i = 0; i < 2 + seed % 9; ++i)
      text += letters[(number = number * 1664525u + 1013904223u) / 65536 % letters.size()];
    // Nothing is compared: the test passes when no text makes Convert throw or crash.
    HindiConverter().Convert(engine::ToUtf8(text));
  }
}

TEST(Hindi, LabelsSpellTheGlyphsSoThatAnyFontShowsThem) {
  for (const std::string word :
       {"नमस्ते", "मिर्ची", "मूर्ति", "राष्ट्रीय", "खिलाड़ी", "क्षत्रिय", "र्कं", "स्ति", "ङ्कि", "विद्यार्थी", "बर्गर!"}) {
    const engine::RichText label =
        engine::ReadRichText("a " + HindiConverter().Convert(word) + " b", SpellHindiPlainly);
    std::u32string shown;
    for (const engine::RichCharacter& character : label.characters) shown += character.code;
    EXPECT_EQ(engine::ToUtf8(shown), "a " + word + " b");
    EXPECT_EQ(label.characters.back().number + 1, label.characterCount);
  }
}

// The first letter here, U+09AF, is also the glyph for क्ष. Without SpellHindiPlainly the reader
// must leave it alone.
TEST(Hindi, BengaliKeepsItsOwnLetters) {
  std::u32string shown;
  for (const engine::RichCharacter& character : engine::ReadRichText("যশোর").characters) shown += character.code;
  EXPECT_EQ(shown, U"যশোর");
}

TEST(Hindi, ALabelIsConvertedWhenItIsSwitchedOn) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Title", "components": [
      {"type": "engine.Text", "_text": "कि"}, {"type": "Localization.HindiTransform"}]}]})");
  EXPECT_EQ(game.Get<engine::Text>("Title")->GetText(), "\u0A52\u0915");
}

}  // namespace
}  // namespace Localization
