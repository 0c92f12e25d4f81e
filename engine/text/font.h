#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "engine/text/font_face.h"

namespace engine {

/// A font as a label asks for it: a family of the system's fonts, its weight, and the families that help out with the
/// letters it lacks.
///
///     {"_family": "Comfortaa", "_weight": 700, "_fallbacks": ["Noto Sans Arabic", "Noto Sans Devanagari"]}
class Font final : public Asset {
  REFLECTED(Font)
 public:
  static constexpr bool kKept = true;

  Font() = default;
  Font(std::string family, int weight, std::vector<std::string> fallbacks = {})
      : _family(std::move(family)), _weight(weight), _fallbacks(std::move(fallbacks)) {}

  /// For labels that name no font.
  static Font& Default();

  /// The face that sets the lines' height and has most letters.
  const FontFace& MainFace(bool bold) const { return *Get(bold).families.front(); }
  /// The face that has this character: of the family, a fall-back, or any installed font; at last the main face, which
  /// shows a box.
  const FontFace& FaceFor(char32_t character, bool bold) const;

 private:
  struct Faces {
    std::vector<std::shared_ptr<const FontFace>> families;
    std::map<char32_t, std::shared_ptr<const FontFace>> others;
  };

  Faces& Get(bool bold) const;

  std::string _family = "Comfortaa";
  int _weight = 400;  // 400 regular, 700 bold
  std::vector<std::string> _fallbacks;
  mutable Faces _faces[2];  // as it is, and bold
};

}  // namespace engine
