/*
 * Collects captioned pictures and paints them into a grid of equal cells on a dark ground.
 * Pictures are kept as they come, and the layout is worked out anew in Compose, so more can be
 * added after a save. Captions are drawn pixel by pixel from the shared glyph atlas, without the
 * screen.
 */
#include "engine/capture/contact_sheet.h"

#include <algorithm>
#include <cmath>

#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/text/font.h"
#include "engine/text/glyph_atlas.h"
#include "engine/text/text_layout.h"

namespace engine {
namespace {

constexpr int kGap = 3;             // pixels between two pictures
constexpr int kCaptionHeight = 20;  // pixels, below each picture
constexpr float kLetterSize = 14;
constexpr Color kPaper{0.13f, 0.13f, 0.15f, 1};

// Mixes the three colour channels and leaves the fourth byte of the target alone. The 0.5 rounds
// to the nearest value.
void BlendPixel(std::uint8_t* into, const std::uint8_t* color, float alpha) {
  for (int i = 0; i < 3; ++i) into[i] = std::uint8_t(glm::mix(float(into[i]), float(color[i]), alpha) + 0.5f);
}

/// The signed distance field of the letters at a place in their atlas, filtered bilinearly: above 0.5 is inside.
float LetterDistance(vec2 place) {
  const GlyphAtlas& atlas = GlyphAtlas::Shared();
  // Pixel centres lie at halves: place 10.5 becomes 10.0 and reads pixel 10 alone, while 11.0
  // mixes 10 and 11 evenly.
  place -= 0.5f;
  const ivec2 first(glm::floor(place));
  const auto at = [&](int x, int y) {
    const ivec2 pixel = glm::clamp(first + ivec2(x, y), ivec2(0), atlas.Size() - 1);
    return float(atlas.Pixels()[std::size_t(pixel.y * atlas.Size().x + pixel.x)]) / 255;
  };
  const vec2 weight = glm::fract(place);
  return glm::mix(glm::mix(at(0, 0), at(1, 0), weight.x), glm::mix(at(0, 1), at(1, 1), weight.x), weight.y);
}

/// Writes one line in white into the strip that begins at `corner`; what is wider is cut off.
void WriteCaption(Picture& sheet, const std::string& caption, ivec2 corner, int width) {
  constexpr std::uint8_t kWhite[] = {255, 255, 255};
  // The field's range from 0 to 1 covers twice the spread in atlas pixels; scaled to the letter
  // size, this turns a field difference into pixels on the sheet.
  constexpr float kPixelsPerDistance = 2 * FontFace::kSpread * kLetterSize / FontFace::kPixelsPerEm;
  const TextLayout layout = LayOut(caption, {.font = &Font::Default(), .style = TextStyle::Bold, .size = kLetterSize});
  // Quads are placed around the text's middle, so this leaves 4 pixels at the left.
  const vec2 middle(4 + layout.rendered.x / 2, kCaptionHeight / 2);
  for (const TextQuad& quad : layout.quads) {
    // Layout has y pointing up, the sheet down; the flip makes `from` the upper left corner.
    const vec2 from = middle + quad.corners[1] * vec2(1, -1), to = middle + quad.corners[3] * vec2(1, -1);
    for (int y = std::max(int(from.y), 0); y < std::min(int(to.y), kCaptionHeight); ++y) {
      for (int x = std::max(int(from.x), 0); x < std::min(int(to.x), width); ++x) {
        const vec2 inQuad = glm::clamp((vec2(x, y) + 0.5f - from) / (to - from), 0.0f, 1.0f);
        const float inside = (LetterDistance(glm::mix(quad.from, quad.to, inQuad)) - 0.5f) * kPixelsPerDistance;
        // A pixel centred on the outline gets half the white, and the edge fades over one pixel.
        BlendPixel(sheet.At(corner.x + x, corner.y + y), kWhite, glm::clamp(inside + 0.5f, 0.0f, 1.0f));
      }
    }
  }
}

}  // namespace

void ContactSheet::Add(Picture picture, std::string caption) {
  _cells.push_back({std::move(picture), std::move(caption)});
}

void ContactSheet::AddScreen(std::string caption) {
  const bool unseen = Drawing::IsUnseen();
  // Drawing has to be on for this one picture; the former setting returns before the screen is
  // read.
  Drawing::SetUnseen(false);
  Camera::DrawAll();
  Drawing::SetUnseen(unseen);
  Add(Drawing::ReadScreen(), std::move(caption));
}

Picture ContactSheet::Compose() const {
  // An empty sheet counts as one cell, which keeps `columns` above zero for the divisions below.
  const int count = std::max(int(_cells.size()), 1);
  // Five pictures without a given number make ceil(2.24) = 3 columns, and (5 + 3 - 1) / 3 = 2
  // rows.
  const int columns = std::min(count, _columns > 0 ? _columns : int(std::ceil(std::sqrt(count))));
  ivec2 size(1);
  for (const Cell& cell : _cells) size = glm::max(size, ivec2(cell.picture.width, cell.picture.height));
  const ivec2 step = size + ivec2(kGap, kCaptionHeight);
  // No gap follows the last column.
  Picture sheet(columns * step.x - kGap, (count + columns - 1) / columns * step.y, kPaper);
  for (int i = 0; i < int(_cells.size()); ++i) {
    const auto& [picture, caption] = _cells[std::size_t(i)];
    const ivec2 corner = ivec2(i % columns, i / columns) * step;
    for (int y = 0; y < picture.height; ++y) {
      for (int x = 0; x < picture.width; ++x) {
        BlendPixel(sheet.At(corner.x + x, corner.y + y), picture.At(x, y), float(picture.At(x, y)[3]) / 255);
      }
    }
    // Right below its own picture, even if the cell is higher, and cut at the cell's width so that
    // it can't run into the next one.
    WriteCaption(sheet, caption, corner + ivec2(0, picture.height), size.x);
  }
  return sheet;
}

void ContactSheet::Save(const std::filesystem::path& file) const {
  // A bare file name has no folder to make.
  if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
  Compose().Save(file);
}

}  // namespace engine
