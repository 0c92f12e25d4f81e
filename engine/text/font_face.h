#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace engine {

/// One glyph of a shaped text. Lengths are shares of the font size.
struct ShapedGlyph {
  std::uint32_t glyph = 0;
  int character = 0;  // the first character that it stands for, counted from the start of the shaped run
  float advance = 0;
  vec2 offset{0};
};

/// A glyph's signed distance field: 128 on the outline, more inside.
struct GlyphDistanceField {
  ivec2 size{0};
  ivec2 corner{0};  // its upper left pixel, seen from the pen on the base line, y up
  std::vector<std::uint8_t> pixels;
};

/// Makes the letters of one family match those of another.
struct FaceAdjustment {
  float scale = 1;
  float embolden = 0;  // synthetic bold: what a stroke gains in width, as a share of the font size
};

/// One font file: it shapes text and draws glyphs.
class FontFace {
 public:
  static constexpr int kPixelsPerEm = 64;  // big enough that round letters stay round when they fill the screen
  static constexpr int kSpread = 10;       // pixels around an outline that hold its distance: room for a thick border

  /// The face of a family and weight (400 regular, 700 bold) as the system knows it, shared by all that ask for it.
  /// Null when the family is not installed.
  static std::shared_ptr<const FontFace> Find(const std::string& family, int weight, FaceAdjustment look = {});
  /// Any installed face that has this character, or null.
  static std::shared_ptr<const FontFace> FindFor(char32_t character, int weight);

  ~FontFace();

  // Shares of the font size, the lower end negative.
  float Ascender() const { return _ascender; }
  float Descender() const { return _descender; }
  float LineHeight() const { return _lineHeight; }

  bool Has(char32_t character) const;
  /// The glyphs of a run in one script, from left to right. Arabic and Hebrew letters stay as they are given: the game
  /// joins them itself.
  void Shape(std::span<const char32_t> run, std::vector<ShapedGlyph>& glyphs) const;
  GlyphDistanceField Draw(std::uint32_t glyph) const;

 private:
  struct Handles;

  FontFace() = default;
  static std::shared_ptr<const FontFace> Open(const std::string& file, int index, FaceAdjustment look);

  std::unique_ptr<Handles> _handles;
  float _ascender = 0, _descender = 0, _lineHeight = 1;
  float _embolden = 0;
};

}  // namespace engine
