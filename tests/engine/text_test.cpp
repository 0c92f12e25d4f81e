/*
 * Follows text from its bytes to the screen: decoding, tags, line breaks, layout into quads, the
 * atlas of glyphs, and the Text component that draws them. The layout checks share a fixture with
 * one font and a format, which a test narrows by a rectangle, an alignment or a language before it
 * calls LayOut. Where the font decides a size, a word is often measured first and the result
 * compared with that. The last checks run a Text in a game, one of them with a hidden window whose
 * pixels are counted.
 */
#include "engine/text/text.h"

#include <gtest/gtest.h>

#include <array>
#include <set>

#include "engine/platform/window.h"
#include "engine/text/glyph_atlas.h"
#include "engine/text/line_breaks.h"
#include "engine/text/rich_text.h"
#include "tests/kit/test_game.h"

namespace engine {
namespace {

std::string Codes(const RichText& text) {
  std::string codes;
  for (const RichCharacter& character : text.characters) {
    // Sprites become a star, and other codes are cut down to one byte, so this is right only for
    // ASCII text.
    codes += character.sprite >= 0 ? '*' : static_cast<char>(character.code);
  }
  return codes;
}

TEST(RichText, TagsChangeTheirLetters) {
  const RichText text = ReadRichText(
      "a<color=#FF0000>b<color=#00FF0080>c</color>d</color><size=2>e</size>"
      "<voffset=-0.5>f</voffset><nobr>g h</nobr><br><sprite name=\"star\">");
  EXPECT_EQ(Codes(text), "abcdefg h\n*");
  EXPECT_FALSE(text.characters[0].color);
  EXPECT_EQ(text.characters[1].color, (Color{1, 0, 0, 1}));
  // 0x80 of 255 is 0.502.
  EXPECT_NEAR(text.characters[2].color->a, 0.5f, 0.01f);
  // The end of the inner colour brings back the outer one, not the colour of the whole text.
  EXPECT_EQ(text.characters[3].color, (Color{1, 0, 0, 1}));
  EXPECT_EQ(text.characters[4].size, 2);
  EXPECT_EQ(text.characters[5].size, 0);
  EXPECT_EQ(text.characters[5].raise, -0.5f);
  // Character 7 is the space between g and h, the one place where this stretch could have been
  // broken.
  EXPECT_TRUE(text.characters[7].together);
  EXPECT_EQ(text.sprites, std::vector<std::string>{"star"});
}

TEST(RichText, WhatIsNoWholeTagIsShown) {
  for (const std::string text :
       {"<color=#FF0000>a", "a</color>", "<color=#FF>a</color>", "1 < 2 > 0", "<size=big>a</size>", "<size=0>a</size>",
        "<sprite name=\"\">", "<unknown>", "<color=#FF0000", "<>", "<"}) {
    const std::string shown = Codes(ReadRichText(text));
    // A text with a faulty tag must appear as it was written. The one liberty is a final closing
    // colour tag, which may be swallowed even though its opening tag was not accepted.
    EXPECT_TRUE(shown == text || shown + "</color>" == text) << text << " shows as " << shown;
  }
  // Crossed tags still have their partners.
  EXPECT_EQ(Codes(ReadRichText("<size=2>a<nobr>b</size>c</nobr>")), "abc");
}

TEST(RichText, BrokenBytesBecomeOneSignEach) {
  // Letters of two, three and four bytes.
  EXPECT_EQ(FromUtf8("\xD0\x96\xE0\xA4\xB9\xF0\x9F\x8D\x94"), U"Жह🍔");
  // The first broken byte promises a second one, but z is none. Only the broken byte is replaced,
  // and z must not be lost with it.
  EXPECT_EQ(FromUtf8("a\xD0z\xFF"), U"a\xFFFDz\xFFFD");
  // An overlong "/" of three and of four bytes, a surrogate, one beyond the last code point, and a letter cut off.
  for (const char* broken : {"\xE0\x80\xAF", "\xF0\x80\x80\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xE0\xA4"}) {
    // The whole broken sequence gives one sign, whether it has two, three or four bytes.
    EXPECT_EQ(FromUtf8(std::string("a") + broken), U"a\xFFFD");
  }
}

TEST(LineBreaks, FollowTheRulesOfEachScript) {
  // The bars mark where a line may start. A hyphen allows a break in "well-done" but not within
  // the address, the French sign stays with its word in spite of the space, Chinese punctuation
  // never begins a line, and Thai is parted into words though it has no spaces.
  const std::pair<const char*, std::u32string> cases[] = {{"en", U"a |well-|done |🍔 |to-me@my-house.example"},
                                                          {"fr", U"On |joue !"},
                                                          {"th", U"เด็ก|ทุก|คน"},
                                                          {"zh", U"欢|迎，|你|好！"},
                                                          {"ja", U"ゲームを|始めると"},
                                                          {"ko", U"버거를 |골라요!"}};
  for (const auto& [language, marked] : cases) {
    std::u32string text = marked, found;
    std::erase(text, U'|');
    const std::vector<bool> mayStart = FindLineStarts(text, language);
    // Puts the bars back where the result allows a start, so that a failure shows the marked texts
    // side by side.
    for (std::size_t i = 0; i < text.size(); ++i) found += (mayStart[i] ? U"|" : U"") + text.substr(i, 1);
    EXPECT_EQ(ToUtf8(found), ToUtf8(marked));
  }
}

class Layout : public testing::Test {
 protected:
  // The format only points to the font, so the two live together in the fixture.
  Layout() { _format.font = &_font; }

  Font _font{"Comfortaa", 700};
  TextFormat _format;
};

TEST_F(Layout, WrapsAtSpacesInsideTheRectangle) {
  const float word = LayOut("burger", _format).rendered.x;
  // Wide enough for one word but not for two, whatever the font's measures are.
  _format.rectangle.x = word * 1.5f;
  EXPECT_EQ(LayOut("burger burger", _format).lineCount, 2);
  EXPECT_NEAR(LayOut("burger burger", _format).rendered.x, word, 0.01f);
  EXPECT_EQ(LayOut("burger\nburger burger", _format).lineCount, 3);
  // The words are kept together even though the line is then wider than the rectangle.
  EXPECT_EQ(LayOut("<nobr>burger burger</nobr>", _format).lineCount, 1);
  EXPECT_EQ(LayOut("burgerburger", _format).lineCount, 2) << "a word longer than the rectangle is cut";
  EXPECT_EQ(LayOut("", _format).rendered, vec2(0));
}

TEST_F(Layout, AlignmentMovesTheTextToTheSidesOfItsRectangle) {
  // The rectangle lies around the origin, so its sides are at -10 and 10 and its top and bottom at
  // 5 and -5.
  _format.rectangle = {20, 10};
  const vec2 size = LayOut("bun", _format).rendered;
  const struct {
    TextAlignment alignment;
    vec2 lowerLeft;
  } cases[] = {{TextAlignment::TopLeft, {-10, 5 - size.y}},
               {TextAlignment::Center, {-size.x / 2, -size.y / 2}},
               {TextAlignment::BottomRight, {10 - size.x, -5}},
               {TextAlignment::Justified, {-10, -size.y / 2}}};
  const auto place = [&](TextAlignment alignment) {
    _format.alignment = alignment;
    return LayOut("bun", _format).quads[0].corners[0];
  };
  // The corner of the first letter's quad isn't quite the corner of the text. The distance depends
  // on the font but not on the alignment, so it is measured once and added to the other cases.
  const vec2 bearing = place(TextAlignment::TopLeft) - cases[0].lowerLeft;
  for (const auto& one : cases) {
    EXPECT_LT(glm::distance(place(one.alignment), one.lowerLeft + bearing), 0.001f) << int(one.alignment);
  }
  // Justified leaves a single line at the left, as the cases above show, while Flush stretches it
  // too. The space has no quad, so quad 1 is the b of the last word.
  _format.alignment = TextAlignment::Flush;
  const TextLayout flush = LayOut("a bun", _format);
  EXPECT_GT(flush.quads[1].corners[0].x, 5) << "the last word goes to the right side";
}

TEST_F(Layout, AutoSizeTakesTheGreatestSizeThatFits) {
  _format.rectangle = {4, 1.5f};
  // The least and the greatest size allowed. A short word gets the greatest, and a text that fits
  // at neither gets the least, as at the end of this test.
  _format.autoSize = vec2(0.1f, 1);
  EXPECT_EQ(LayOut("bun", _format).size, 1);
  const TextLayout longer = LayOut("a bun with sesame and a cutlet", _format);
  EXPECT_LT(longer.size, 0.8f);
  EXPECT_GT(longer.size, 0.3f);
  EXPECT_LE(longer.rendered.x, 4.01f);
  EXPECT_LE(longer.rendered.y, 1.51f);
  _format.autoSize = vec2(0.5f, 0.8f);
  EXPECT_NEAR(LayOut("a bun with sesame, a cutlet, tomatoes, cheese, onions and sauce", _format).size, 0.5f, 0.01f);
}

TEST_F(Layout, TellsWhatDoesNotFit) {
  _format.rectangle = {4, 1.5f};
  EXPECT_FALSE(LayOut("bun", _format).overflows);
  EXPECT_TRUE(LayOut("bun bun bun", _format).overflows) << "too high";
  // A height of 0 sets no limit, so further lines are no overflow any more. A word that has to be
  // cut still is one.
  _format.rectangle.y = 0;
  EXPECT_FALSE(LayOut("bun bun bun", _format).overflows);
  EXPECT_TRUE(LayOut("cheeseburger", _format).overflows) << "cut in two";
}

TEST_F(Layout, ChineseCharactersComeFromTheFontOfTheirLanguage) {
  std::set<const FontFace*> faces;
  // The same code point is written differently in the three places, so the language has to choose
  // the face.
  for (const char* language : {"ja", "zh", "zh-tw"}) faces.insert(&_font.FaceFor(U'骨', false, language));
  EXPECT_EQ(faces.size(), 3u);
  _format.language = "ja";
  EXPECT_EQ(ToUtf8(LayOut("骨 汉 a", _format).missingLetters), "汉") << "Japan doesn't write this one";
}

TEST_F(Layout, CharactersAppearOneByOne) {
  _format.maxVisibleCharacters = 3;
  const TextLayout layout = LayOut("<color=#FF0000>a</color> bc", _format);
  // The tags don't count, but the space does: a, space, b and c. With three of them visible only a
  // and b have quads, and b keeps its number 2.
  EXPECT_EQ(layout.characterCount, 4);
  ASSERT_EQ(layout.quads.size(), 2u);  // the space has none
  EXPECT_EQ(layout.quads[1].character, 2);
}

TEST_F(Layout, RightToLeftPlacesCharactersFromTheRight) {
  _format.rightToLeft = true;
  const TextLayout layout = LayOut("ab\nc", _format);
  EXPECT_GT(layout.quads[0].corners[0].x, layout.quads[1].corners[0].x);
  // The second line still stands below the first; only the direction within a line is turned.
  EXPECT_GT(layout.quads[1].baseline, layout.quads[2].baseline);
}

TEST_F(Layout, ScriptsThatJoinTheirLettersAreShaped) {
  // Sa, virama, ta: the sa loses its bar and joins. The vowel sign i stands before the letter it follows.
  EXPECT_EQ(LayOut("स्त", _format).quads.size(), 2u);
  const float consonantAlone = LayOut("ह", _format).quads[0].corners[0].x;
  EXPECT_GT(LayOut("हि", _format).rendered.x, LayOut("ह", _format).rendered.x);
  EXPECT_LT(LayOut("हि", _format).quads[0].corners[0].x, consonantAlone);
  // Joined Arabic letters come from the game as they are to be shown.
  EXPECT_EQ(LayOut("\uFE91\uFEAE", _format).quads.size(), 2u);
}

TEST_F(Layout, SpritesStandInTheText) {
  // The width is given in proportion to the height, so the star's quad is twice as wide as high. A
  // width of 0 stands for an unknown sprite, which gets no quad.
  _format.spriteWidth = [](const std::string& name) { return name == "star" ? 2.0f : 0.0f; };
  const TextLayout layout = LayOut("<sprite name=\"star\">a<sprite name=\"none\">", _format);
  ASSERT_EQ(layout.quads.size(), 2u);
  EXPECT_EQ(layout.sprites[static_cast<std::size_t>(layout.quads[0].sprite)], "star");
  const vec2 size = layout.quads[0].corners[2] - layout.quads[0].corners[0];
  EXPECT_NEAR(size.x, 2 * size.y, 0.001f);
  EXPECT_LT(layout.quads[0].corners[3].x, layout.quads[1].corners[3].x);
}

TEST_F(Layout, AMissingFontIsReplaced) {
  const Font missing("No Such Family", 400);
  _format.font = &missing;
  EXPECT_EQ(LayOut("bun", _format).quads.size(), 3u);
}

TEST_F(Layout, LettersKeepTheirPlaceInThePictureAsItGrows) {
  // Reads the atlas at the middle of the first quad, with one byte for a pixel and the rows one
  // after another.
  const auto letter = [&](const TextLayout& layout) {
    const ivec2 size = GlyphAtlas::Shared().Size();
    const vec2 middle = glm::mix(layout.quads[0].from, layout.quads[0].to, 0.5f);
    return int(GlyphAtlas::Shared().Pixels()[static_cast<std::size_t>(int(middle.y) * size.x + int(middle.x))]);
  };
  const int before = letter(LayOut(".", _format));
  EXPECT_GT(before, 128) << "the middle of a dot is inside it";
  const int height = GlyphAtlas::Shared().Size().y;
  std::string many;
  // "<" is left out because it could begin a tag.
  for (char code = '!'; code < '~'; ++code) many += code == '<' ? ' ' : code;
  // The second bytes 0x90 to 0xbf after 0xD0 give 48 Cyrillic letters, enough new glyphs to put
  // the atlas under pressure.
  for (int code = 0x90; code < 0xc0; ++code) many += std::string("\xD0") + static_cast<char>(code);
  const TextLayout layout = LayOut(many, _format);
  EXPECT_GE(GlyphAtlas::Shared().Size().y, height);
  // The new letters may have changed the atlas during the layout, so the finished layout has to
  // belong to its latest arrangement.
  EXPECT_EQ(layout.arrangement, GlyphAtlas::Shared().Arrangement());
  // Laid out anew, the dot must still lead to the same pixel value, or its picture was lost or
  // moved wrongly.
  EXPECT_EQ(letter(LayOut(".", _format)), before);
}

TEST(Text, TellsItsMeasuresAndWhenItWasSetAnew) {
  TestGame game;
  game.Open(R"({"objects": [{"name": "Title", "components": [
      {"type": "engine.Text", "_text": "Menu", "_size": 2, "_alignment": "TopLeft", "_style": "Italic"}]}]})");
  Text& title = *game.Get<Text>("Title");
  struct Listener : Tracked {
    int heard = 0;
    void OnChanged(Text*) { ++heard; }
  } listener;
  Text::Changed() += {&listener, &Listener::OnChanged};

  const float width = title.Rendered().x;
  EXPECT_GT(width, 3);
  title.SetText("Menu menu");
  title.SetAlignment(TextAlignment::TopRight);
  EXPECT_GT(title.Rendered().x, width * 1.8f);
  title.Rendered();
  // The first measuring counts once. The new text and the new alignment are taken together by the
  // second, and the third finds nothing changed.
  EXPECT_EQ(listener.heard, 2);

  // Bending alters the finished quads directly, so it lasts only until the text is laid out again,
  // which MarkChanged brings about.
  title.Bend([](TextLayout& layout) { layout.quads[0].corners[0].y = 7; });
  title.SetColor({1, 0, 0, 0.5f});
  EXPECT_EQ(title.Layout().quads[0].corners[0].y, 7) << "a new colour leaves the letters where they are";
  title.MarkChanged();
  EXPECT_NE(title.Layout().quads[0].corners[0].y, 7);
}

TEST(Text, IsDrawnWithItsColoursAndOutline) {
  // Declared before the game, the window is there first and is destroyed last.
  Window window({.size = {200, 100}, .visible = false});
  TestGame game;
  game.Open(R"({"objects": [{"name": "Dots", "components": [
      {"type": "engine.Text", "_text": ".<color=#00FF00>.</color>", "_size": 8, "_color": "#FF0000",
       "_outlineWidth": 0.1, "_outlineColor": "#0000FF"}]}]})");
  View view;
  view.position = {0, -2, -10};
  view.orthographic = true;
  // 4 units fill the 100 pixels of height, so one unit is 25 pixels.
  view.halfHeight = 2;
  view.background = {1, 1, 1, 1};
  Drawing::Draw(view);
  const Picture screen = Drawing::ReadScreen();
  const auto count = [&](std::array<std::uint8_t, 3> color) {
    int found = 0;
    for (std::size_t i = 0; i < screen.pixels.size(); i += 4) {
      // Compares red, green and blue and skips the fourth byte. Only exact matches count, so
      // blended pixels at the edges are left out.
      found += std::equal(color.begin(), color.end(), screen.pixels.begin() + static_cast<std::ptrdiff_t>(i));
    }
    return found;
  };
  EXPECT_GT(count({255, 0, 0}), 100);
  // Both dots have the same shape and so nearly the same area; the allowance is for how they fall
  // on the pixels.
  EXPECT_NEAR(count({255, 0, 0}), count({0, 255, 0}), 40);
  EXPECT_GT(count({0, 0, 255}), 300);
  // The picture has 200 * 100 = 20000 pixels, and over a quarter of them must still show the
  // background.
  EXPECT_GT(count({255, 255, 255}), 5000);
}

}  // namespace
}  // namespace engine
