/*
 * Fills, colours, packs and reorders texts, with no state kept between calls. Both unpacking
 * functions go through one decoder that throws on bad Base64, so callers get either a whole text
 * or an exception. Packing writes a length in front of the gzip stream, and unpacking checks the
 * result against it.
 */
#include "app/helpers/string_extensions.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <stdexcept>

#include "engine/platform/encoding.h"
#include "engine/text/arabic_shaper.h"
#include "engine/text/rich_text.h"

namespace App::StringExtensions {
namespace {

std::string Decoded(std::string_view base64) {
  std::optional<std::string> bytes = engine::FromBase64(base64);
  if (!bytes) throw std::invalid_argument("\"" + std::string(base64.substr(0, 40)) + "\" is no Base64 text");
  return *std::move(bytes);
}

}  // namespace

// One pass from left to right: inserted values aren't searched for places again. A brace that
// opens no valid place is copied as it is, so "{{0}}" with the value "a" gives "{a}".
std::string Format(std::string_view format, const std::vector<std::string>& values) {
  std::string text;
  for (std::size_t i = 0; i < format.size(); ++i) {
    const std::size_t end = format[i] == '{' ? format.find('}', i) : std::string_view::npos;
    std::size_t number = 0;
    if (end != std::string_view::npos) {
      const auto [last, error] = std::from_chars(format.data() + i + 1, format.data() + end, number);
      if (error == std::errc() && last == format.data() + end && number < values.size()) {
        text += values[number];
        i = end;
        continue;
      }
    }
    text += format[i];
  }
  return text;
}

std::string ColorCode(const engine::Color& color) {
  const auto channel = [](float value) {
    // Clamping keeps each channel at two digits, so the code fits the buffer. For example 0.5
    // gives 127.5, rounded to 128, written as 80.
    return static_cast<int>(std::nearbyint(std::clamp(value, 0.0f, 1.0f) * 255));
  };
  char code[8];
  std::snprintf(code, sizeof code, "%02X%02X%02X", channel(color.r), channel(color.g), channel(color.b));
  return code;
}

std::string Color(std::string_view text, const engine::Color& color) {
  return "<color=#" + ColorCode(color) + ">" + std::string(text) + "</color>";
}

std::string EncryptToBase64(std::string_view text) {
  return engine::ToBase64(text);
}

std::string DecryptFromBase64ToString(std::string_view text) {
  return Decoded(std::string(text) + (text.size() % 4 ? "==" : ""));
}

std::string CompressString(std::string_view text) {
  std::string bytes;
  // The length 300 is 0x012C and becomes the bytes 2C 01 00 00.
  for (std::uint32_t length = static_cast<std::uint32_t>(text.size()), i = 0; i < 4; ++i, length >>= 8) {
    bytes += static_cast<char>(length & 0xFF);
  }
  return engine::ToBase64(bytes + engine::Gzip(text));
}

std::string DecompressString(std::string_view text) {
  const std::string bytes = Decoded(text);
  std::uint32_t length = 0;
  // Goes from the highest byte down to undo that order; with fewer than four bytes it reads just
  // those there.
  for (std::size_t i = std::min<std::size_t>(bytes.size(), 4); i-- > 0;) {
    length = length << 8 | static_cast<unsigned char>(bytes[i]);
  }
  std::optional<std::string> unpacked;
  if (bytes.size() > 4) unpacked = engine::Gunzip(std::string_view(bytes).substr(4));
  if (!unpacked || unpacked->size() != length) throw std::invalid_argument("this is no compressed text");
  return *std::move(unpacked);
}

std::string ArabicReverseText(std::string_view text) {
  std::u32string reversed = engine::FromUtf8(text);
  std::reverse(reversed.begin(), reversed.end());
  return engine::ToUtf8(reversed);
}

std::string FixArabicString(std::string_view text) {
  std::string fixed;
  while (!text.empty()) {
    const std::size_t end = std::min(text.find('\n'), text.size());
    // The break goes in front of a later line, not after each, so none is left at the end.
    if (end > 0) fixed += (fixed.empty() ? "" : "\n") + engine::ShapeArabicLine(text.substr(0, end));
    // The last line has no break to skip, so the cut is held to what remains.
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return fixed;
}

}  // namespace App::StringExtensions
