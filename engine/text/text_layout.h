#pragma once

#include <climits>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/enumeration.h"
#include "engine/text/rich_text.h"

namespace engine {

class Font;

/// Where a text stands in its rectangle. Justified lines fill the width but for a paragraph's last one, flush lines
/// always do. Labels that follow the reading direction swap "Left" and "Right" in these names.
// clang-format off
ENUM(TextAlignment,
     TopLeft, Top, TopRight, TopJustified, TopFlush,
     Left, Center, Right, Justified, Flush,
     BottomLeft, Bottom, BottomRight, BottomJustified, BottomFlush)
// clang-format on

ENUM(TextStyle, Normal, Bold, Italic, BoldItalic)

/// How a text is set. Lengths are in the label's own units; a size is the font size.
struct TextFormat {
  const Font* font = nullptr;
  TextStyle style = TextStyle::Normal;
  TextAlignment alignment = TextAlignment::Center;
  float size = 1;
  std::optional<vec2> autoSize;  // smallest and greatest: the greatest size that fits the rectangle is taken
  vec2 rectangle{0};             // around the label's place; 0 is open: no wrapping, or no limit to the height
  float lineSpacing = 0;         // added between lines, as a share of the size
  bool rightToLeft = false;      // characters go one by one from the right
  Speller speller = nullptr;
  std::string language;  // such as "ja": chooses the forms of Chinese characters, and where lines break
  int maxVisibleCharacters = INT_MAX;
  std::function<float(const std::string& sprite)> spriteWidth;  // for a height of 1; 0 for an unknown sprite
};

/// A letter or an inline sprite, ready to draw.
struct TextQuad {
  vec2 corners[4];             // lower left, upper left, upper right, lower right
  vec2 from{0}, to{0};         // pixels from the upper left corner of the letters' picture: see GlyphAtlas
  std::optional<Color> color;  // none: the label's own
  int character = 0;           // counted without tags
  float baseline = 0;
  int sprite = -1;  // instead of a letter: its place in TextLayout::sprites
};

struct TextLayout {
  std::vector<TextQuad> quads;
  std::vector<std::string> sprites;  // names
  vec2 rendered{0};                  // width and height of the set text
  float size = 0;                    // the font size that was taken
  int characterCount = 0;
  int lineCount = 0;
  bool overflows = false;         // it leaves its rectangle, or a word had to be cut
  std::u32string missingLetters;  // not in the font's families: they are boxes, or come from whatever is installed
  int arrangement = 0;            // of the letters' picture: when it changes, lay out again
};

TextLayout LayOut(std::string_view text, const TextFormat& format);

}  // namespace engine
