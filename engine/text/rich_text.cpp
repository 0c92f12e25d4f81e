/*
 * Turns a label's tagged UTF-8 text into a flat list of characters that each carry their own
 * style. ReadRichText() goes over the text twice: first it collects the tags and pairs opening
 * with closing ones, then it walks the pieces between them and keeps a running style that the tags
 * change. FromUtf8() decodes each piece and replaces broken bytes instead of failing. The speller
 * comes last, when the characters have their numbers.
 */
#include "engine/text/rich_text.h"

#include <utf8.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <iterator>

namespace engine {

namespace {

constexpr char32_t kReplacementCharacter = 0xfffd;

// Kinds below kPaired have a closing tag and serve as indices into kNames, `open` and `before`; a
// new paired kind belongs before kPaired, at the same place as its name in kNames.
enum Kind { kColor, kSize, kRaise, kTogether, kPaired, kSprite = kPaired, kBreak };

struct Tag {
  Kind kind;
  bool closing = false;
  Color color;
  float number = 0;
  std::string name;
  std::size_t end = 0;  // behind its ">"
  int partner = -1;     // of an opening tag: the closing one's place in the text
};

// The whole text must be a number: "1.5x" is refused, because reading stops before the "x".
std::optional<float> ReadNumber(std::string_view text) {
  float number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

std::optional<Color> ReadColor(std::string_view text) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return std::nullopt;
  std::uint32_t bits = 0;
  const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  // Without an alpha the color is opaque: "#ff8000" becomes 0xff8000ff, which gives red 1, green
  // 128/255, blue 0 and alpha 1.
  if (text.size() == 7) bits = bits << 8 | 0xff;
  const auto channel = [&](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255.0f; };
  return Color{channel(24), channel(16), channel(8), channel(0)};
}

/// The tag that starts with the "<" at the beginning of the text, if it is one.
std::optional<Tag> ReadTag(std::string_view text) {
  // The nearest ">" ends the tag. In "a < b <br>" the first "<" yields " b <br", which is no tag,
  // and the caller goes on to the second.
  const std::size_t end = text.find('>');
  if (end == std::string_view::npos) return std::nullopt;
  const std::string_view inner = text.substr(1, end - 1);
  Tag tag;
  tag.end = end + 1;

  constexpr std::array<std::string_view, kPaired> kNames{"color", "size", "voffset", "nobr"};
  for (int kind = 0; kind < kPaired; ++kind) {
    const std::string_view name = kNames[static_cast<std::size_t>(kind)];
    tag.kind = static_cast<Kind>(kind);
    tag.closing = inner.size() == name.size() + 1 && inner[0] == '/' && inner.substr(1) == name;
    if (tag.closing || (kind == kTogether && inner == name)) return tag;
    // <nobr> takes no value; the others need "=" right behind the name, so "sizes=2" is not taken
    // for "size".
    if (kind == kTogether || inner.size() <= name.size() || !inner.starts_with(name) || inner[name.size()] != '=') {
      continue;
    }
    const std::string_view value = inner.substr(name.size() + 1);
    if (kind == kColor) {
      const std::optional<Color> color = ReadColor(value);
      if (color) tag.color = *color;
      return color ? std::optional(tag) : std::nullopt;
    }
    const std::optional<float> number = ReadNumber(value);
    if (number) tag.number = *number;
    // A size of 0 would mean the label's own, so it is refused like a negative one. <voffset> may
    // be negative.
    return number && (kind != kSize || *number > 0) ? std::optional(tag) : std::nullopt;
  }

  if (inner == "br") {
    tag.kind = kBreak;
    return tag;
  }
  constexpr std::string_view kSpriteStart = "sprite name=\"";
  // The length check refuses an empty name, and also a lone quote that would have to both open and
  // close it.
  if (inner.starts_with(kSpriteStart) && inner.size() > kSpriteStart.size() + 1 && inner.ends_with('"')) {
    tag.kind = kSprite;
    tag.name = inner.substr(kSpriteStart.size(), inner.size() - kSpriteStart.size() - 1);
    return tag;
  }
  return std::nullopt;
}

}  // namespace

// Copies the valid stretch up to the next broken place, puts one replacement character there and
// goes on behind it. Empty input gives an empty text.
std::u32string FromUtf8(std::string_view utf8) {
  std::u32string text;
  text.reserve(utf8.size());
  for (auto at = utf8.begin();;) {
    const auto broken = utf8::find_invalid(at, utf8.end());
    utf8::unchecked::utf8to32(at, broken, std::back_inserter(text));
    if (broken == utf8.end()) return text;
    // Not utf8::replace_invalid: that throws on a text that is cut off within its last letter.
    text.push_back(kReplacementCharacter);
    // Continuation bytes (10xxxxxx) behind the broken one belong to the same letter: E2 82
    // followed by "A" gives one replacement character and then "A".
    at = std::find_if_not(broken + 1, utf8.end(), [](char byte) { return (byte & 0xc0) == 0x80; });
  }
}

std::string ToUtf8(std::u32string_view text) {
  std::string utf8;
  for (const char32_t code : text) {
    const bool exists = code < 0xd800 || (code > 0xdfff && code <= 0x10ffff);
    // The unchecked append writes whatever it is given, so surrogates and codes above 0x10ffff are
    // replaced beforehand.
    utf8::unchecked::append(exists ? code : kReplacementCharacter, std::back_inserter(utf8));
  }
  return utf8;
}

RichText ReadRichText(std::string_view utf8, Speller speller) {
  // Find the tags and their partners first: a tag alone is part of the text.
  std::vector<std::pair<std::size_t, Tag>> tags;
  // Each kind has its own stack, so tags of different kinds may cross, as in
  // <color=#ff0000><size=2></color></size>.
  std::vector<std::size_t> open[kPaired];
  for (std::size_t at = utf8.find('<'); at != std::string_view::npos; at = utf8.find('<', at + 1)) {
    std::optional<Tag> tag = ReadTag(utf8.substr(at));
    if (!tag) continue;
    if (tag->kind < kPaired) {
      std::vector<std::size_t>& opened = open[tag->kind];
      if (!tag->closing) {
        opened.push_back(tags.size());
      } else if (!opened.empty()) {
        // A closing tag takes the latest open one of its kind. In "<size=2><size=3>a</size>" the
        // inner pair matches and "<size=2>" remains text.
        tags[opened.back()].second.partner = static_cast<int>(tags.size());
        tag->partner = static_cast<int>(opened.back());
        opened.pop_back();
      }
    }
    const std::size_t end = at + tag->end;
    tags.emplace_back(at, std::move(*tag));
    // The search resumes behind the ">", so nothing within a tag is read as another one.
    at = end - 1;
  }

  RichText rich;
  RichCharacter style;
  std::vector<RichCharacter> before[kPaired];  // what a closing tag brings back
  const auto show = [&](std::size_t from, std::size_t to) {
    for (const char32_t code : FromUtf8(utf8.substr(from, to - from))) {
      if (code == U'\r') continue;
      rich.characters.push_back(style);
      rich.characters.back().code = code;
    }
  };

  std::size_t shown = 0;
  for (const auto& [at, tag] : tags) {
    // `shown` stays where it is, so the next call of show() prints the tag together with the text
    // around it.
    if (tag.kind < kPaired && tag.partner < 0) continue;
    show(shown, at);
    shown = at + tag.end;
    if (tag.kind == kBreak) {
      // Line breaks and sprites are characters too: they take the current style and count in
      // characterCount.
      rich.characters.push_back(style);
      rich.characters.back().code = U'\n';
    } else if (tag.kind == kSprite) {
      rich.characters.push_back(style);
      rich.characters.back().sprite = static_cast<int>(rich.sprites.size());
      rich.sprites.push_back(tag.name);
    } else {
      if (!tag.closing) before[tag.kind].push_back(style);
      // For an opening tag this is the style just saved, for a closing one the style before its
      // partner. Only the field of the tag's own kind is brought back, so a crossing tag of
      // another kind keeps its effect. It is a reference into the stack, so the pop has to come
      // last.
      const RichCharacter& old = before[tag.kind].back();
      if (tag.kind == kColor) style.color = tag.closing ? old.color : tag.color;
      if (tag.kind == kSize) style.size = tag.closing ? old.size : tag.number;
      if (tag.kind == kRaise) style.raise = tag.closing ? old.raise : tag.number;
      if (tag.kind == kTogether) style.together = !tag.closing || old.together;
      if (tag.closing) before[tag.kind].pop_back();
    }
  }
  show(shown, utf8.size());
  // Numbers are given before the speller runs, so that what it spells out can share the number of
  // the character it replaces, and characterCount remains that of the given text.
  for (RichCharacter& character : rich.characters) character.number = rich.characterCount++;
  if (speller) speller(rich.characters);
  return rich;
}

}  // namespace engine
