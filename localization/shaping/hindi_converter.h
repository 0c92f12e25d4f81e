#pragma once

#include <string>
#include <string_view>

namespace Localization {

/// Spells Hindi in the glyphs of the game's Hindi font, in the order in which they are drawn: joined consonants become
/// one glyph, the sign i goes before its cluster and spans it, the hook of a ra goes behind it. Other texts stay as
/// they are.
class HindiConverter {
 public:
  std::string Convert(std::string_view text) const;
};

}  // namespace Localization
