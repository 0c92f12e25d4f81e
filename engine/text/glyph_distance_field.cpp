// FreeType has signed distance fields of its own (FT_RENDER_MODE_SDF). They look the same, but at our size and spread
// FreeType 2.12 takes 11 to 13 ms for a glyph from its outline and 3 to 5 ms from its bitmap, where this takes 0.2 to
// 0.4 ms. Glyphs are drawn in the frame that first shows them, and the list of languages brings a hundred at once.

#include "engine/text/glyph_distance_field.h"

#include <ft2build.h>

#include <algorithm>
#include <cmath>

#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace engine {

namespace {

struct Segment {
  vec2 from, to;
};

/// Flattens an outline into line segments, in pixels.
class Flattener {
 public:
  explicit Flattener(FT_Outline& outline) {
    FT_Outline_Funcs steps{};
    steps.move_to = [](const FT_Vector* to, void* self) { return Self(self)._pen = Point(to), 0; };
    steps.line_to = [](const FT_Vector* to, void* self) {
      return Self(self).Curve([a = Self(self)._pen, b = Point(to)](float t) { return glm::mix(a, b, t); }, Point(to));
    };
    steps.conic_to = [](const FT_Vector* control, const FT_Vector* to, void* self) {
      return Self(self).Curve([a = Self(self)._pen, b = Point(control),
                               c = Point(to)](float t) { return glm::mix(glm::mix(a, b, t), glm::mix(b, c, t), t); },
                              Point(to));
    };
    steps.cubic_to = [](const FT_Vector* control1, const FT_Vector* control2, const FT_Vector* to, void* self) {
      return Self(self).Curve(
          [a = Self(self)._pen, b = Point(control1), c = Point(control2), d = Point(to)](float t) {
            const vec2 middle = glm::mix(b, c, t);
            return glm::mix(glm::mix(glm::mix(a, b, t), middle, t), glm::mix(middle, glm::mix(c, d, t), t), t);
          },
          Point(to));
    };
    FT_Outline_Decompose(&outline, &steps, this);
  }

  const std::vector<Segment>& Segments() const { return _segments; }

 private:
  static Flattener& Self(void* self) { return *static_cast<Flattener*>(self); }
  static vec2 Point(const FT_Vector* point) { return vec2(point->x, point->y) / 64.0f; }

  template <class At>
  int Curve(const At& at, vec2 to) {
    // Segments of two pixels are smooth at any size that fits a screen.
    const int pieces = std::max(1, static_cast<int>(std::ceil(glm::distance(_pen, to) / 2 + 1)));
    for (int i = 1; i <= pieces; ++i) {
      const vec2 next = at(static_cast<float>(i) / static_cast<float>(pieces));
      if (next != _pen) _segments.push_back({_pen, next});
      _pen = next;
    }
    return 0;
  }

  vec2 _pen{0};
  std::vector<Segment> _segments;
};

float DistanceSquared(vec2 point, const Segment& segment) {
  const vec2 along = segment.to - segment.from;
  const float fraction = std::clamp(glm::dot(point - segment.from, along) / glm::dot(along, along), 0.0f, 1.0f);
  const vec2 apart = point - segment.from - fraction * along;
  return glm::dot(apart, apart);
}

}  // namespace

GlyphDistanceField RenderDistanceField(FT_GlyphSlotRec_* slot) {
  constexpr int kSpread = FontFace::kSpread;
  if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return {};
  const Flattener outline(slot->outline);
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0 || slot->bitmap.width == 0) return {};

  GlyphDistanceField picture;
  picture.size = ivec2(slot->bitmap.width, slot->bitmap.rows) + 2 * kSpread;
  picture.corner = {slot->bitmap_left - kSpread, slot->bitmap_top + kSpread};

  // How much of a pixel of the picture the glyph covers.
  const auto covered = [&](ivec2 pixel) {
    const ivec2 inner = pixel - kSpread;
    if (inner.x < 0 || inner.y < 0 || inner.x >= static_cast<int>(slot->bitmap.width) ||
        inner.y >= static_cast<int>(slot->bitmap.rows)) {
      return 0;
    }
    return int(slot->bitmap.buffer[inner.y * slot->bitmap.pitch + inner.x]);
  };
  const auto toPicture = [&](vec2 point) {
    return vec2(point.x - static_cast<float>(picture.corner.x), static_cast<float>(picture.corner.y) - point.y);
  };

  std::vector<float> nearest(static_cast<std::size_t>(picture.size.x * picture.size.y), kSpread * kSpread);
  for (const Segment& raw : outline.Segments()) {
    const Segment segment{toPicture(raw.from), toPicture(raw.to)};
    // Where parts of a letter overlap, the edge of one runs inside the other and is no edge of the letter.
    const vec2 along = glm::normalize(segment.to - segment.from);
    const vec2 middle = (segment.from + segment.to) * 0.5f, aside = vec2(-along.y, along.x) * 0.8f;
    if (covered(ivec2(middle + aside)) == 255 && covered(ivec2(middle - aside)) == 255) continue;

    const vec2 reach(kSpread);
    const ivec2 low = glm::max(ivec2(glm::min(segment.from, segment.to) - reach), ivec2(0));
    const ivec2 high = glm::min(ivec2(glm::max(segment.from, segment.to) + reach), picture.size - 1);
    for (int y = low.y; y <= high.y; ++y) {
      float* row = nearest.data() + y * picture.size.x;
      for (int x = low.x; x <= high.x; ++x) {
        row[x] = std::min(row[x], DistanceSquared(vec2(x, y) + 0.5f, segment));
      }
    }
  }

  picture.pixels.reserve(nearest.size());
  for (int y = 0; y < picture.size.y; ++y) {
    for (int x = 0; x < picture.size.x; ++x) {
      const float distance = std::sqrt(nearest[static_cast<std::size_t>(y * picture.size.x + x)]);
      const float inside = covered({x, y}) >= 128 ? distance : -distance;
      picture.pixels.push_back(
          static_cast<std::uint8_t>(std::clamp(128 + inside * 127 / kSpread, 0.0f, 255.0f) + 0.5f));
    }
  }
  return picture;
}

}  // namespace engine
