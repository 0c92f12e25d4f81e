#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

/// One character of a label and what the tags around it say.
struct RichCharacter {
  char32_t code = 0;
  std::optional<Color> color;  // none: the label's own
  float size = 0;              // 0: the label's own
  float raise = 0;             // above the base line, in the label's units
  bool together = false;       // no line break after it
  int sprite = -1;             // a picture in the text: its place in RichText::sprites
  int number = 0;              // its place in the text as it was given, tags left out
};

struct RichText {
  std::vector<RichCharacter> characters;
  std::vector<std::string> sprites;  // names
  int characterCount = 0;            // as it was given, tags left out
};

/// A text may name ready-made glyphs by borrowed characters, which the installed fonts don't know. Its speller spells
/// them plainly; characters that share a number appear together.
using Speller = void (*)(std::vector<RichCharacter>& characters);

/// Reads a text with its tags: <color=#RRGGBB>, <color=#RRGGBBAA>, <size=1.5>, <voffset=0.1> and <nobr>, each with its
/// closing tag, <sprite name="star"> and <br>. What is no whole tag of these, or lacks its partner, is shown as it
/// stands.
RichText ReadRichText(std::string_view utf8, Speller speller = nullptr);

/// Broken bytes, overlong forms and surrogates become question marks on black squares (U+FFFD).
std::u32string FromUtf8(std::string_view utf8);
std::string ToUtf8(std::u32string_view text);

}  // namespace engine
