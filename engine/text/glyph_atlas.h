#pragma once

#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "engine/text/font_face.h"

namespace engine {

/// The one texture atlas that holds the signed distance field of every glyph drawn so far. It grows as letters are
/// used.
class GlyphAtlas {
 public:
  /// Where a glyph stands in the picture, in pixels from its upper left corner, and where it goes on a line.
  struct Region {
    ivec2 from{0};
    ivec2 size{0};
    ivec2 corner{0};  // see GlyphDistanceField
  };

  static GlyphAtlas& Shared();

  const Region& Find(const FontFace& face, std::uint32_t glyph);

  ivec2 Size() const { return _size; }
  /// One byte a pixel, the upper row first.
  const std::vector<std::uint8_t>& Pixels() const { return _pixels; }
  /// Rises with every new letter: time to send the picture to the graphics card again.
  int Revision() const { return _revision; }
  /// Rises when the picture was started over: time to lay out again.
  int Arrangement() const { return _arrangement; }

 private:
  void MakeRoom(ivec2 size);

  static constexpr int kWidth = 2048;
  static constexpr int kGreatestHeight = 4096;  // some 1300 letters; every graphics card takes it

  ivec2 _size{kWidth, 256};
  std::vector<std::uint8_t> _pixels = std::vector<std::uint8_t>(kWidth * 256);
  std::map<std::pair<const FontFace*, std::uint32_t>, Region> _regions;
  ivec2 _next{0};  // where the next glyph goes: shelf packing
  int _rowHeight = 0;
  int _revision = 1;
  int _arrangement = 1;
};

}  // namespace engine
