#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "engine/text/font_face.h"

namespace engine {

/// A font as a label asks for it: a family of the system's fonts, its weight, and the families that help out with the
/// letters it lacks. Unless it names its own helpers, it has those for all languages of the game.
///
///     {"_family": "Comfortaa", "_weight": 700, "_fallbacks": ["Noto Sans Arabic"],
///      "_byLanguage": {"ja": {"family": "MotoyaLMaru", "embolden": 0.02}}}
class Font final : public Asset {
  REFLECTED(Font)
 public:
  static constexpr bool kKept = true;

  /// See FaceAdjustment.
  struct LanguageFamily {
    REFLECTED_RECORD(LanguageFamily)

    std::string family;
    float scale = 1;
    float embolden = 0;
  };

  Font() = default;
  Font(std::string family, int weight) : _family(std::move(family)), _weight(weight) {}

  /// For labels that name no font.
  static Font& Default();

  /// The face that sets the lines' height and has most letters.
  const FontFace& MainFace(bool bold) const;
  /// The face that has this character: of the family, the language's one or a fall-back; else null.
  const FontFace* OwnFaceFor(char32_t character, bool bold, const std::string& language) const;
  /// That one, or any installed font that has it; at last the main face, which shows a box.
  const FontFace& FaceFor(char32_t character, bool bold, const std::string& language) const;

 private:
  /// Opened when they are first needed; null where there is none.
  struct Faces {
    std::shared_ptr<const FontFace> main;
    std::map<std::string, std::shared_ptr<const FontFace>> families;
    std::map<char32_t, std::shared_ptr<const FontFace>> others;
  };

  static std::map<std::string, LanguageFamily> UsualLanguageFamilies();
  int Weight(bool bold) const;
  const std::shared_ptr<const FontFace>& Family(const std::string& family, bool bold, FaceAdjustment look = {}) const;

  std::string _family = "Comfortaa";
  int _weight = 400;  // 400 regular, 700 bold
  std::vector<std::string> _fallbacks{"Noto Sans Arabic", "Noto Sans Devanagari", "Noto Sans Hebrew", "Noto Sans Thai"};
  // The same Chinese character is written differently in Japan, China and Taiwan (Han unification).
  std::map<std::string, LanguageFamily> _byLanguage = UsualLanguageFamilies();
  mutable Faces _faces[2];  // as it is, and bold
};

}  // namespace engine
