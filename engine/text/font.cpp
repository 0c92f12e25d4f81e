#include "engine/text/font.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(Font, Asset, _family, _weight, _fallbacks)

namespace {

constexpr int kBold = 700;

}  // namespace

Font& Font::Default() {
  static Font font("Comfortaa", kBold, {"Noto Sans Arabic", "Noto Sans Devanagari"});
  return font;
}

Font::Faces& Font::Get(bool bold) const {
  Faces& faces = _faces[bold];
  if (!faces.families.empty()) return faces;
  const int weight = bold ? std::max(kBold, _weight) : _weight;
  const auto add = [&](const std::string& family) {
    std::shared_ptr<const FontFace> face = FontFace::Find(family, weight);
    if (!face) {
      LogWarning("The font \"", family, "\" is not installed; its letters come from another one");
      return;
    }
    faces.families.push_back(std::move(face));
  };
  add(_family);
  for (const std::string& family : _fallbacks) add(family);
  if (faces.families.empty()) {
    std::shared_ptr<const FontFace> any = FontFace::FindFor(U'a', weight);
    if (!any) throw std::runtime_error("No font is installed: no text can be shown");
    faces.families.push_back(std::move(any));
  }
  return faces;
}

const FontFace& Font::FaceFor(char32_t character, bool bold) const {
  Faces& faces = Get(bold);
  for (const auto& face : faces.families) {
    if (face->Has(character)) return *face;
  }
  const auto [place, isNew] = faces.others.try_emplace(character);
  if (isNew) place->second = FontFace::FindFor(character, bold ? std::max(kBold, _weight) : _weight);
  return place->second ? *place->second : *faces.families.front();
}

}  // namespace engine
