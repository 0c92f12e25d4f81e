/*
 * Finds installed fonts through fontconfig, opens them with FreeType and lays out runs of text
 * with HarfBuzz. Find() and FindFor() both end in Open(), which shares one face among those who
 * ask for the same file, index and look. Shape() turns characters into glyph numbers with
 * positions in ems, and Draw() makes a distance field from a glyph's outline. Both work in storage
 * that belongs to the face and is overwritten by the next call, so two threads must not use one
 * face at once.
 */
#include "engine/text/font_face.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include <hb-ft.h>
#include <hb.h>

#include <map>
#include <tuple>

#include "engine/core/log.h"
#include "engine/text/glyph_distance_field.h"

#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace engine {

namespace {

/// FreeType keeps its memory until the end of the process, as the faces do that were opened with it.
FT_Library Library() {
  // Made at the first call. If that throws, the static stays unset and the next call tries again.
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made) != 0) throw std::runtime_error("FreeType doesn't start");
    return made;
  }();
  return library;
}

int ToFontconfigWeight(int weight) {
  // Fontconfig counts on a scale of its own: 700 becomes 200, its bold.
  return FcWeightFromOpenType(weight);
}

struct PatternDeleter {
  void operator()(FcPattern* pattern) const { FcPatternDestroy(pattern); }
};
using Pattern = std::unique_ptr<FcPattern, PatternDeleter>;

Pattern Match(FcPattern* wanted) {
  // FcFontMatch expects both substitutions to have been made; they change the caller's pattern.
  FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
  FcDefaultSubstitute(wanted);
  FcResult result;
  return Pattern(FcFontMatch(nullptr, wanted, &result));
}

/// In these scripts the letters come already joined and in their order (arabic_shaper.h); HarfBuzz would undo that.
bool StaysAsGiven(hb_script_t script) {
  return script == HB_SCRIPT_ARABIC || script == HB_SCRIPT_HEBREW;
}

}  // namespace

struct FontFace::Handles {
  FT_Face face = nullptr;
  hb_font_t* font = nullptr;
  hb_buffer_t* buffer = hb_buffer_create();

  ~Handles() {
    hb_buffer_destroy(buffer);
    // The font holds a reference of its own to the face. It is given back here, and the one from
    // opening the file in the next line.
    hb_font_destroy(font);
    FT_Done_Face(face);
  }
};

FontFace::~FontFace() = default;

std::shared_ptr<const FontFace> FontFace::Find(const std::string& family, int weight, FaceAdjustment look) {
  const Pattern wanted(FcPatternCreate());
  FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(family.c_str()));
  FcPatternAddInteger(wanted.get(), FC_WEIGHT, ToFontconfigWeight(weight));
  FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
  const Pattern found = Match(wanted.get());
  if (!found) return nullptr;

  // Asked for an unknown family, the system names its nearest guess.
  bool known = false;
  FcChar8* name = nullptr;
  // A font may carry several names, for instance in other languages; one that matches is enough,
  // whatever its case.
  for (int i = 0; FcPatternGetString(found.get(), FC_FAMILY, i, &name) == FcResultMatch; ++i) {
    known |= FcStrCmpIgnoreCase(name, reinterpret_cast<const FcChar8*>(family.c_str())) == 0;
  }
  FcChar8* file = nullptr;
  int index = 0;
  if (!known || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch) return nullptr;
  // `file` belongs to `found`, which therefore has to live until Open() is called. The index picks
  // a face in a collection and stays 0 if none is given.
  FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);
  return Open(reinterpret_cast<const char*>(file), index, look);
}

std::shared_ptr<const FontFace> FontFace::FindFor(char32_t character, int weight) {
  const Pattern wanted(FcPatternCreate());
  FcCharSet* characters = FcCharSetCreate();
  FcCharSetAddChar(characters, character);
  FcPatternAddCharSet(wanted.get(), FC_CHARSET, characters);
  FcCharSetDestroy(characters);
  FcPatternAddInteger(wanted.get(), FC_WEIGHT, ToFontconfigWeight(weight));
  FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
  const Pattern found = Match(wanted.get());
  FcChar8* file = nullptr;
  int index = 0;
  if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch) return nullptr;
  FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);
  const std::shared_ptr<const FontFace> face = Open(reinterpret_cast<const char*>(file), index, {});
  // Fontconfig gives its best match even if that lacks the character.
  return face && face->Has(character) ? face : nullptr;
}

std::shared_ptr<const FontFace> FontFace::Open(const std::string& file, int index, FaceAdjustment look) {
  static std::map<std::tuple<std::string, int, float, float>, std::shared_ptr<const FontFace>> opened;
  // The look is part of the key because the size is set on the FreeType face itself. A file that
  // can't be used leaves null here, so it isn't tried again for the same key.
  const auto [place, isNew] = opened.try_emplace({file, index, look.scale, look.embolden});
  if (!isNew) return place->second;

  FT_Face handle = nullptr;
  if (FT_New_Face(Library(), file.c_str(), index, &handle) != 0 || !FT_IS_SCALABLE(handle)) {
    LogWarning(file, ": this font can't be used; install its package again");
    if (handle) FT_Done_Face(handle);
    return nullptr;
  }
  // Must come before the HarfBuzz font is made, which takes its scale from the face's size at that
  // moment.
  FT_Set_Pixel_Sizes(handle, 0, static_cast<FT_UInt>(kPixelsPerEm * look.scale));

  const std::shared_ptr<FontFace> face(new FontFace);
  face->_handles = std::make_unique<Handles>();
  face->_handles->face = handle;
  face->_embolden = look.embolden;
  face->_handles->font = hb_ft_font_create_referenced(handle);
  hb_ft_font_set_load_flags(face->_handles->font, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
  const float em = handle->units_per_EM;
  // From font units to ems: 1536 of 2048 gives 0.75. The look's scale is not in these, while the
  // advances from Shape() contain it.
  face->_ascender = static_cast<float>(handle->ascender) / em;
  face->_descender = static_cast<float>(handle->descender) / em;
  face->_lineHeight = static_cast<float>(handle->height) / em;
  return place->second = face;
}

bool FontFace::Has(char32_t character) const {
  return FT_Get_Char_Index(_handles->face, character) != 0;
}

void FontFace::Shape(std::span<const char32_t> run, std::vector<ShapedGlyph>& glyphs) const {
  // Positions come in 64ths of a pixel, so 32 * kPixelsPerEm of them are half an em.
  constexpr float kUnit = 1.0f / (64 * kPixelsPerEm);
  hb_buffer_t* buffer = _handles->buffer;
  hb_buffer_clear_contents(buffer);
  const auto* text = reinterpret_cast<const std::uint32_t*>(run.data());
  const int length = static_cast<int>(run.size());
  hb_buffer_add_utf32(buffer, text, length, 0, length);
  hb_buffer_guess_segment_properties(buffer);
  // Set after the guess, which may choose right to left and would then turn the glyphs round.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);

  if (StaysAsGiven(hb_buffer_get_script(buffer))) {
    for (int i = 0; i < length; ++i) {
      const hb_codepoint_t glyph = FT_Get_Char_Index(_handles->face, run[static_cast<std::size_t>(i)]);
      const auto advance = static_cast<float>(hb_font_get_glyph_h_advance(_handles->font, glyph));
      glyphs.push_back({glyph, i, advance * kUnit, vec2(0)});
    }
    return;
  }

  // No ligatures such as "fi": each letter keeps its own colour and appears in its turn.
  hb_feature_t features[2];
  hb_feature_from_string("-liga", -1, &features[0]);
  hb_feature_from_string("-clig", -1, &features[1]);
  hb_shape(_handles->font, buffer, features, 2);

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
  for (unsigned i = 0; i < count; ++i) {
    const vec2 offset(positions[i].x_offset, positions[i].y_offset);
    // After shaping, `codepoint` holds a glyph number, and `cluster` the index in the run of the
    // character that it came from.
    glyphs.push_back({infos[i].codepoint, static_cast<int>(infos[i].cluster),
                      static_cast<float>(positions[i].x_advance) * kUnit, offset * kUnit});
  }
}

GlyphDistanceField FontFace::Draw(std::uint32_t glyph) const {
  const FT_Face face = _handles->face;
  if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
  // Loading gave a fresh outline, so the thickening doesn't add up from call to call. A value of
  // 0.02 stands for a fiftieth of an em; the advances from Shape() don't grow with it.
  if (_embolden > 0) FT_Outline_Embolden(&face->glyph->outline, static_cast<FT_Pos>(_embolden * kPixelsPerEm * 64));
  return RenderDistanceField(face->glyph);
}

}  // namespace engine
