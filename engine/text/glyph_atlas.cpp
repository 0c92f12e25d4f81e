/*
 * Gives each glyph a place in one shared picture and draws it there on first request. For a new
 * glyph, Find() has MakeRoom() settle `_next` before it copies the rows in. Glyphs stand side by
 * side on shelves, each shelf as high as its highest glyph.
 */
#include "engine/text/glyph_atlas.h"

#include <algorithm>

namespace engine {

GlyphAtlas& GlyphAtlas::Shared() {
  static GlyphAtlas atlas;
  return atlas;
}

const GlyphAtlas::Region& GlyphAtlas::Find(const FontFace& face, std::uint32_t glyph) {
  const auto key = std::pair(&face, glyph);
  const auto known = _regions.find(key);
  if (known != _regions.end()) return known->second;

  const GlyphDistanceField picture = face.Draw(glyph);
  // A glyph without a picture is remembered too, but takes no room and leaves the revision alone.
  if (picture.size.x == 0) return _regions[key] = {};
  MakeRoom(picture.size);
  for (int row = 0; row < picture.size.y; ++row) {
    const auto from = picture.pixels.begin() + row * picture.size.x;
    std::copy(from, from + picture.size.x, _pixels.begin() + (_next.y + row) * _size.x + _next.x);
  }
  const Region region{_next, picture.size, picture.corner};
  _next.x += picture.size.x;
  _rowHeight = std::max(_rowHeight, picture.size.y);
  ++_revision;
  return _regions[key] = region;
}

void GlyphAtlas::MakeRoom(ivec2 size) {
  if (_next.x + size.x > _size.x) {
    _next = {0, _next.y + _rowHeight};
    _rowHeight = 0;
  }
  if (_next.y + size.y <= _size.y) return;
  if (_size.y < kGreatestHeight) {
    _size.y *= 2;
  } else {
    // Full after many languages: start over with the letters that are still in use.
    ++_arrangement;
    // This ends the references that Find() gave out.
    _regions.clear();
    _next = ivec2(0);
    _rowHeight = 0;
    std::fill(_pixels.begin(), _pixels.end(), std::uint8_t{0});
  }
  // The width stays the same, so rows already drawn keep their places as the height grows.
  _pixels.resize(static_cast<std::size_t>(_size.x) * static_cast<std::size_t>(_size.y));
}

}  // namespace engine
