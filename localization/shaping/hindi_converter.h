#pragma once

#include <string>
#include <string_view>

#include "engine/core/log.h"

namespace Localization {

/// Spells Hindi in the glyphs of the game's Hindi font, in the order in which they are drawn: joined consonants become
/// one glyph, the sign i goes before its cluster and spans it, the hook of a ra goes behind it. Other texts stay as
/// they are.
class HindiConverter {
 public:
  std::string Convert(std::string_view text) const;

  /// One line in the log, to see what became of a word.
  template <class Collection>
  static void PrintCollection(const Collection& collection) {
    std::string line;
    for (const auto& element : collection) line += engine::Concat(element, "; ");
    engine::LogInfo(line);
  }
};

}  // namespace Localization
