/*
 * Chooses a face for a character: first the main one, then the language's family, then the
 * fallbacks in their order, and at last whatever installed font has it. Faces are opened on demand
 * and kept in two sets, for normal and bold text, which const calls fill as well. Failed searches
 * for a family or a character are kept as null and not repeated.
 */
#include "engine/text/font.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/data/codecs.h"

namespace engine {

REFLECT(Font::LanguageFamily, void, family, scale, embolden)
REFLECT(Font, Asset, _family, _weight, _fallbacks, _byLanguage)

namespace {

constexpr int kBold = 700;

}  // namespace

Font& Font::Default() {
  static Font font("Comfortaa", kBold);
  return font;
}

// Only the Korean one comes in bold. Any thicker, and the gaps in dense characters would close.
std::map<std::string, Font::LanguageFamily> Font::UsualLanguageFamilies() {
  return {{"ja", {"MotoyaLMaru", 1, 0.02f}},
          {"ko", {"NanumSquareRound"}},
          {"zh", {"WenQuanYi Micro Hei", 1.05f, 0.022f}},
          {"zh-tw", {"cwTeXYen", 1.18f, 0.04f}}};
}

int Font::Weight(bool bold) const {
  // A font that is already heavier than 700 stays so: 800 gives 800 for bold text too.
  return bold ? std::max(kBold, _weight) : _weight;
}

const std::shared_ptr<const FontFace>& Font::Family(const std::string& family, bool bold, FaceAdjustment look) const {
  // The reference returned stays good while other families are added, as std::map doesn't move its
  // entries.
  const auto [place, isNew] = _faces[bold].families.try_emplace(family);
  if (!isNew) return place->second;
  place->second = FontFace::Find(family, Weight(bold), look);
  if (!place->second) LogWarning("The font \"", family, "\" is not installed; its letters come from another one");
  return place->second;
}

const FontFace& Font::MainFace(bool bold) const {
  std::shared_ptr<const FontFace>& main = _faces[bold].main;
  if (!main) main = Family(_family, bold);
  if (!main) main = FontFace::FindFor(U'a', Weight(bold));
  if (!main) throw std::runtime_error("No font is installed: no text can be shown");
  return *main;
}

const FontFace* Font::OwnFaceFor(char32_t character, bool bold, const std::string& language) const {
  // Asked before the language's family, so Latin letters within Japanese text keep the look of the
  // main face.
  if (MainFace(bold).Has(character)) return &MainFace(bold);
  const auto having = [&](const std::string& family, FaceAdjustment look = {}) {
    const FontFace* face = Family(family, bold, look).get();
    return face && face->Has(character) ? face : nullptr;
  };
  // The language must match in full: "zh-tw" doesn't fall back to "zh".
  if (const auto own = _byLanguage.find(language); own != _byLanguage.end()) {
    const LanguageFamily& local = own->second;
    if (const FontFace* face = having(local.family, {local.scale, local.embolden})) return face;
  }
  for (const std::string& family : _fallbacks) {
    if (const FontFace* face = having(family)) return face;
  }
  return nullptr;
}

const FontFace& Font::FaceFor(char32_t character, bool bold, const std::string& language) const {
  if (const FontFace* own = OwnFaceFor(character, bold, language)) return *own;
  // Reached for characters that no family of this font has. Null is stored too, so one that no
  // font has costs a single search in each set.
  const auto [place, isNew] = _faces[bold].others.try_emplace(character);
  if (isNew) place->second = FontFace::FindFor(character, Weight(bold));
  return place->second ? *place->second : MainFace(bold);
}

}  // namespace engine
