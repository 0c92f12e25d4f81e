/*
 * Joins the letters of a line and brings it into visual order with FriBidi, then turns the whole
 * round for a label that starts at the right. Types, levels and joins are arrays beside the
 * characters, index for index, so nothing may change the line's length between filling them and
 * reordering.
 */
#include "engine/text/arabic_shaper.h"

#include <fribidi.h>

#include <algorithm>
#include <new>
#include <vector>

#include "engine/text/rich_text.h"

namespace engine {
namespace {

bool IsVowelMark(char32_t code) {
  return code >= 0x590 && code < 0x900 && fribidi_get_bidi_type(code) == FRIBIDI_TYPE_NSM;
}

/// Where the tag or placeholder ends that begins here; `begin` itself when none does.
std::size_t EndOfMarkup(const std::u32string& line, std::size_t begin) {
  if (line[begin] != U'<' && line[begin] != U'{') return begin;
  const std::size_t end = line.find_first_of(U"<>{}", begin + 1);
  const char32_t closing = line[begin] == U'<' ? U'>' : U'}';
  // In "{0}" the end is 3. "{}" counts as plain text, and so does a bracket that meets another one
  // before its closing partner.
  return end != std::u32string::npos && line[end] == closing && end > begin + 1 ? end + 1 : begin;
}

}  // namespace

std::string ShapeArabicLine(std::string_view utf8) {
  std::u32string line = FromUtf8(utf8);
  std::erase_if(line, IsVowelMark);
  if (line.empty()) return {};
  const auto length = static_cast<FriBidiStrIndex>(line.size());
  auto* const characters = reinterpret_cast<FriBidiChar*>(line.data());

  // Markup counts as written from the right, character by character: so it keeps its order.
  std::vector<FriBidiCharType> types(line.size());
  fribidi_get_bidi_types(characters, length, types.data());
  std::vector<bool> isMarkup(line.size());
  for (std::size_t i = 0, end = 0; i < line.size(); ++i) {
    if (i >= end) end = EndOfMarkup(line, i);
    if (i >= end) continue;
    types[i] = FRIBIDI_TYPE_RTL;
    isMarkup[i] = true;
  }
  FriBidiParType direction = FRIBIDI_PAR_RTL;
  std::vector<FriBidiLevel> levels(line.size());
  if (!fribidi_get_par_embedding_levels_ex(types.data(), nullptr, length, &direction, levels.data())) {
    throw std::bad_alloc();
  }

  std::vector<FriBidiArabicProp> joins(line.size());
  fribidi_get_joining_types(characters, length, joins.data());
  fribidi_join_arabic(types.data(), length, levels.data(), joins.data());
  fribidi_shape_arabic(FRIBIDI_FLAGS_ARABIC, levels.data(), length, joins.data(), characters);
  for (std::size_t i = 0; i < line.size(); ++i) {
    // Odd levels run from the right; there a parenthesis must show its mirror image. Markup keeps
    // its brackets, or "{0}" would become "}0{".
    const bool isBracket = levels[i] % 2 && !isMarkup[i] && line[i] != U'<' && line[i] != U'>';
    if (isBracket) fribidi_get_mirror_char(characters[i], &characters[i]);
  }

  if (!fribidi_reorder_line(0, types.data(), length, 0, direction, levels.data(), characters, nullptr)) {
    throw std::bad_alloc();
  }
  // Joining lam and alef leaves a filler in the place of one of them; it goes here with the
  // direction marks, so the line may shrink.
  line.resize(static_cast<std::size_t>(fribidi_remove_bidi_marks(characters, length, nullptr, nullptr, nullptr)));
  // Reordering made "}0{" of "{0}" and left "abc" alone; this restores the placeholder and makes
  // "cba" of the word.
  std::reverse(line.begin(), line.end());
  return ToUtf8(line);
}

bool HasRightToLeftLetters(std::string_view utf8) {
  return std::ranges::any_of(FromUtf8(utf8), [](char32_t c) { return FRIBIDI_IS_RTL(fribidi_get_bidi_type(c)) != 0; });
}

}  // namespace engine
